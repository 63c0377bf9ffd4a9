/*
 * Shows the progress of an age check with the heading above the drawing and an explanation below
 * it. It takes the same props as AgeVerificationLoader, but the heading stays in place and changes
 * its words when the wait grows long. A long wait also brings up the support contacts and is
 * reported to analytics.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawTextLabel } from '#app/content/labels';
import { ScaledValue } from '#app/design/tokens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import type { VerificationLoaderProps } from './AgeVerificationLoader';
import { looks } from './looks';
import { ScanDrawing } from './ScanDrawing';
import { SupportContacts } from './SupportContacts';
import { useLongWait } from './useLongWait';

/**
 * Kept outside the component so that the hook receives the same function on every render.
 */
const reportLongWait = () =>
  new AnalyticsHelper().logFirebaseEventScreenView('yoti_document_scan_processing_long');

/**
 * Verified wins over a long wait: with both flags true the heading is YOTI_SUCCESSFULLY_VERIFIED,
 * not YOTI_ALMOST_THERE.
 */
function headingKey(verified: boolean, isHelpShown: boolean) {
  if (verified) return 'YOTI_SUCCESSFULLY_VERIFIED';
  return isHelpShown ? 'YOTI_ALMOST_THERE' : 'YOTI_VERIFYING_AGE';
}

export function AgeVerificationLoaderCA({
  aemData = {},
  verified,
  withInstructions = false,
}: VerificationLoaderProps) {
  // The contacts below depend on this value alone, without a look at verified.
  const isHelpShown = useLongWait(!verified, withInstructions, reportLongWait);
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <View style={styles.box}>
      <Text role="heading" aria-level={1} aria-live="polite" style={looks.title}>
        {textOf(headingKey(verified, isHelpShown))}
      </Text>
      <ScanDrawing size={ScaledValue(75)} verified={verified} />
      {!verified && (
        <Text style={[looks.body, looks.centred]}>
          {textOf(isHelpShown ? 'YOTI_AV_WAITING_TIME_CONTENT' : 'YOTI_TAKE_MOMENT')}
        </Text>
      )}
      {isHelpShown && (
        <>
          <Text style={[looks.muted, looks.centred]}>{textOf('YOTI_REQUIRE_ASSISTANCE')}</Text>
          <SupportContacts aemData={aemData} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', rowGap: ScaledValue(28) },
});
