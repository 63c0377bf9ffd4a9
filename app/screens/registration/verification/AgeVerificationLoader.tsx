/*
 * Shows the progress of an age check: turning rings with a processing label, then a check mark
 * with the verified label. If the wait grows long, a text with support contacts takes the place of
 * the label. The caller owns the verified flag, and useLongWait decides when help is due.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import { looks } from './looks';
import { ScanDrawing } from './ScanDrawing';
import { SupportContacts } from './SupportContacts';
import { useLongWait } from './useLongWait';

export type VerificationLoaderProps = {
  aemData?: AemData;
  verified: boolean;
  /** Offers help once the wait has become long. */
  withInstructions?: boolean;
};

export function AgeVerificationLoader({
  aemData = {},
  verified,
  withInstructions = false,
}: VerificationLoaderProps) {
  // Help is tested before verified in the markup below, so the verified label appears only if this
  // is false by then. That is why the hook is told, through its first argument, whether the check
  // is still open.
  const isHelpShown = useLongWait(!verified, withInstructions);
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <View style={styles.box}>
      <ScanDrawing size={ScaledValue(297)} verified={verified}>
        {verified && <QORIcon name="check" size={ScaledValue(50)} color={colors.white} />}
      </ScanDrawing>
      {isHelpShown ? (
        <>
          <Text aria-live="polite" style={looks.title}>
            {textOf('YOTI_AV_WAITING_TIME_CONTENT')}
          </Text>
          <Text style={[looks.body, looks.centred]}>{textOf('YOTI_AV_FIRST_ERROR_SUPPORT_CONTENT')}</Text>
          <SupportContacts aemData={aemData} />
        </>
      ) : (
        <Text role="heading" aria-level={1} aria-live="polite" style={looks.title}>
          {textOf(verified ? 'YOTI_AV_VERIFIED_LABEL' : 'YOTI_AV_PROCESSING_LABEL')}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', rowGap: ScaledValue(24) },
});
