/*
 * Fills ScanOffer with the title from tooCloseTitle, a document icon and a transparent header, and
 * adds a row with an icon and a note as its children. No click name is passed here.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawTextLabel } from '#app/content/labels';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { looks } from '../verification/looks';
import { ScanOffer, tooCloseTitle } from '../verification/ScanOffer';

export const AgeVerificationTooClose = ({ componentId, aemData }: ScreenProps) => (
  <ScanOffer
    componentId={componentId}
    aemData={aemData}
    title={tooCloseTitle(aemData)}
    icon="document"
    body={getAemRawTextLabel(aemData.YOTI_LEGAL_AGE_VERIFICATION_PROCESS)}
    transparentHeader
  >
    <View style={styles.info}>
      <QORIcon name="alert-circle" size={ScaledValue(20)} color={colors.grey} />
      <Text style={[looks.muted, styles.text]}>{getAemRawTextLabel(aemData.YOTI_AV_FIRST_INFO)}</Text>
    </View>
  </ScanOffer>
);

/**
 * The grey on text comes after looks.muted in the style array, so it wins over a colour set there.
 */
const styles = StyleSheet.create({
  info: { flexDirection: 'row', columnGap: ScaledValue(12) },
  text: { flex: 1, color: colors.grey },
});
