/*
 * Shows a bottom slider that explains a failed verification and offers a retry. The owner drives
 * it through the ref: show stores the error code and opens the slider, hide closes it. The stored
 * code selects the texts and is also printed below the button. Pressing retry just calls onRetry,
 * so closing the slider is up to the owner.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { RectView } from '#app/design/chrome/RectView';
import { QORIcon } from '#app/design/icons/QORIcon';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { BottomSlider, type BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { OverlayHeader } from '#app/design/sheets/OverlayHeader';
import { colors, ScaledValue } from '#app/design/tokens';
import { looks } from './looks';

type ErrorCode = string | number;

export type AgeVerificationErrorOverlayHandle = { show: (code?: ErrorCode) => void; hide: () => void };

type AgeVerificationErrorOverlayProps = {
  aemData: AemData;
  onRetry: () => void;
  ref?: Ref<AgeVerificationErrorOverlayHandle>;
};

/**
 * Stands in for the code in the text keys, so the YOTI_ prefix is left out here and added where
 * the texts are looked up.
 */
const GENERAL_KEY = 'VERIFICATION_FAILED_CONTENT';

/** Says why a verification could not be carried out, and offers another try. */
export function AgeVerificationErrorOverlay({ aemData, onRetry, ref }: AgeVerificationErrorOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  const [errorCode, setErrorCode] = useState<ErrorCode>();
  // The cast admits keys put together at run time, so the compiler does not notice a key that the
  // content lacks.
  const textOf = (key: string) => getAemRawTextLabel(aemData[key as ContentKey]);
  // The title alone decides for both texts. Code 404 with a text under YOTI_404 shows that and
  // YOTI_404_DES, even if the latter is missing; without a YOTI_404 text, both come from
  // YOTI_VERIFICATION_FAILED_CONTENT and its _DES partner.
  const textKey = textOf(`YOTI_${errorCode}`) ? errorCode : GENERAL_KEY;

  useImperativeHandle(
    ref,
    () => ({
      // Calling this without a code clears an earlier one, so the line with the error code
      // disappears as well.
      show: (code) => {
        setErrorCode(code);
        slider.current?.show();
      },
      hide: () => slider.current?.hide(),
    }),
    [],
  );

  return (
    <BottomSlider ref={slider} onBackKey={null}>
      <RectView src={ImageAssets.bg_rect_panel} dynamicTheme isPopupBg>
        <OverlayHeader label={getAemRawHeaderLabel(aemData.YOTI_VERIFICATION_FAILED_HEADER)} />
        <View style={styles.words}>
          <QORIcon name="alert-triangle-outline" size={ScaledValue(55)} color={colors.white} />
          <Text style={looks.title}>{textOf(`YOTI_${textKey}`)}</Text>
          <Text style={[looks.body, looks.centred]}>{textOf(`YOTI_${textKey}_DES`)}</Text>
        </View>
        <CtaButtonsContainer transparentBackground>
          <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={onRetry}>
            {getAemRawCtaItemLabel(aemData.YOTI_VERIFICATION_FAILED_BTN_RETRY)}
          </QeloButton>
          {errorCode !== undefined && (
            <Text style={[looks.muted, looks.centred]}>
              {textOf('YOTI_VERIFICATION_FAILED_ERROR_CODE')} {errorCode}
            </Text>
          )}
        </CtaButtonsContainer>
      </RectView>
    </BottomSlider>
  );
}

const styles = StyleSheet.create({
  words: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: ScaledValue(20),
    padding: ScaledValue(28),
  },
});
