/*
 * Draws the sheet that explains the name rule: a header, the card drawing, two texts and one
 * button, all inside a BottomSlider. It holds no state. Whoever renders it opens and closes it
 * through the handle behind ref, and the button does no more than call onClose.
 */
import type { Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { RectView } from '#app/design/chrome/RectView';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { BottomSlider, type BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { OverlayHeader } from '#app/design/sheets/OverlayHeader';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { IdentityCardDrawing } from './IdentityCardDrawing';

type AgeVerificationModalProps = {
  /**
   * When left out, an empty object takes its place, so the lookups give undefined to the label
   * helpers instead of throwing.
   */
  aemData?: AemData;
  /**
   * Called by the button alone. BottomSlider does not receive it, so it is no signal that the
   * sheet has gone.
   */
  onClose: () => void;
  onShown?: () => void;
  /**
   * Goes on to BottomSlider, so that the owner can call show and hide.
   */
  ref?: Ref<BottomSliderHandle>;
};

/** Tells why the name has to be the one on the user's identity card. */
export const AgeVerificationModal = ({ aemData = {}, onClose, onShown, ref }: AgeVerificationModalProps) => (
  <BottomSlider ref={ref} onShown={onShown}>
    <RectView src={ImageAssets.bg_rect_panel} dynamicTheme isPopupBg>
      <OverlayHeader label={getAemRawHeaderLabel(aemData.REGISTRATION_AV_ALERT_HEADER)} />
      <View style={styles.content}>
        <IdentityCardDrawing />
        <Text style={[styles.text, styles.body]}>
          {getAemRawTextLabel(aemData.REGISTRATION_AV_ALERT_BODY)}
        </Text>
        <Text style={styles.text}>{getAemRawTextLabel(aemData.REGISTRATION_AV_ALERT_CONTENT)}</Text>
      </View>
      <CtaButtonsContainer>
        <QeloButton onPress={onClose}>
          {getAemRawCtaItemLabel(aemData.REGISTRATION_AV_BTN_CONTINUE)}
        </QeloButton>
      </CtaButtonsContainer>
    </RectView>
  </BottomSlider>
);

/**
 * In the first text, body comes after text in the style array, so its semi-bold font wins. Its
 * margin of 16 adds to the row gap of 20.
 */
const styles = StyleSheet.create({
  content: {
    alignItems: 'center',
    rowGap: ScaledValue(20),
    paddingHorizontal: ScaledValue(36),
    paddingVertical: ScaledValue(40),
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(16),
    lineHeight: ScaledLine(24),
    color: colors.white,
    textAlign: 'center',
  },
  body: { marginTop: ScaledValue(16), fontFamily: fontFamilies.MontserratSemiBold },
});
