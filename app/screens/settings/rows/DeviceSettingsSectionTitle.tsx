/*
 * Draws the heading of a settings section and, when given a handler, a question mark button beside
 * it. It keeps no state: what a press opens or closes is up to the caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

type DeviceSettingsSectionTitleProps = {
  titleText: string;
  /** Gives the title a question mark. */
  onInfoClick?: () => void;
};

/**
 * The button is read out as the title with a question mark, so "Colour" gives "Colour?". `hitSlop`
 * adds 40 to the height and 20 to the width that react to a touch, without moving the layout.
 */
export const DeviceSettingsSectionTitle = ({ titleText, onInfoClick }: DeviceSettingsSectionTitleProps) => (
  <View style={[styles.row, onInfoClick && styles.withInfo]}>
    <Text role="heading" aria-level={2} style={styles.title}>
      {titleText}
    </Text>
    {onInfoClick && (
      <TouchableOpacityEx
        onPress={onInfoClick}
        aria-label={`${titleText}?`}
        hitSlop={{ top: 20, bottom: 20, left: 10, right: 10 }}
      >
        <QORIcon name="question-mark" size={ScaledValue(22)} color={colors.grey} />
      </TouchableOpacityEx>
    )}
  </View>
);

/**
 * The title's `flex: 1` pushes the button to the end of the row and makes a long title wrap
 * instead of running under it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(12) },
  withInfo: { minHeight: 30 },
  title: {
    flex: 1,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(18),
    letterSpacing: 0.6,
    color: colors.lightGrey,
    textTransform: 'uppercase',
  },
});
