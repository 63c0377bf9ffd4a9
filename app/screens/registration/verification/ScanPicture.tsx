/*
 * Places a camera icon inside the turning rings, which never close here because verified is not
 * passed on.
 */
import { StyleSheet, View } from 'react-native';
import { NeedHelp } from '#app/design/buttons/TextLinks';
import { withPreventDoublePress } from '#app/design/buttons/withPreventDoublePress';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import { ScanDrawing } from './ScanDrawing';

/**
 * Wrapped once at module level: wrapping during render would create a new component type each
 * time, and React would mount the link anew.
 */
const TipsLink = withPreventDoublePress(NeedHelp);

/** The camera at work, with the way to the tips below it. */
export const ScanPicture = ({ tipsLabel, onTips }: { tipsLabel: string; onTips: () => void }) => (
  <View style={styles.box}>
    <ScanDrawing size={ScaledValue(150)}>
      <QORIcon name="camera" size={ScaledValue(44)} color={colors.white} />
    </ScanDrawing>
    <TipsLink onPress={onTips}>{tipsLabel}</TipsLink>
  </View>
);

const styles = StyleSheet.create({ box: { alignItems: 'center', rowGap: ScaledValue(16) } });
