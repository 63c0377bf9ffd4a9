/*
 * Draws the demo notice as a sheet with a header, two texts and one button. It keeps no state: the
 * parent opens and hides it through the BottomSlider handle it gets by ref, and is told about the
 * button, the showing and the dismissal through callbacks.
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

type DemoOverlayProps = {
  aemData: AemData;
  /**
   * The button does nothing but call this, so a parent that wants the sheet closed has to hide it
   * here.
   */
  onContinue: () => void;
  /**
   * This and onDismissed go straight to BottomSlider; a parent that needs neither can leave them
   * out.
   */
  onShown?: () => void;
  onDismissed?: () => void;
  /**
   * Taken as an ordinary prop and handed on to BottomSlider, so the parent holds the slider's own
   * handle.
   */
  ref?: Ref<BottomSliderHandle>;
};

/** Tells that this market only demonstrates the app. */
export const DemoOverlay = ({ aemData, onContinue, onShown, onDismissed, ref }: DemoOverlayProps) => (
  <BottomSlider ref={ref} dismissOnBackdropPress onShown={onShown} onDismissed={onDismissed}>
    <RectView src={ImageAssets.bg_rect_panel} dynamicTheme isPopupBg>
      <OverlayHeader label={getAemRawHeaderLabel(aemData.AV_DEMO_HEADER)} />
      <View style={styles.texts}>
        <Text style={styles.text}>{getAemRawTextLabel(aemData.AV_DEMO_CONTENT)}</Text>
        <Text style={styles.text}>{getAemRawTextLabel(aemData.AV_DEMO_CONFIDENTIAL_NOTICE)}</Text>
      </View>
      <CtaButtonsContainer transparentBackground>
        <QeloButton onPress={onContinue}>{getAemRawCtaItemLabel(aemData.AV_DEMO_BTN_CONTINUE)}</QeloButton>
      </CtaButtonsContainer>
    </RectView>
  </BottomSlider>
);

/**
 * The texts fill the height between header and button and are centred in it.
 */
const styles = StyleSheet.create({
  texts: {
    flex: 1,
    justifyContent: 'center',
    rowGap: ScaledValue(20),
    paddingTop: ScaledValue(32),
    paddingHorizontal: ScaledValue(36),
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(16),
    lineHeight: ScaledLine(24),
    color: colors.white,
    textAlign: 'center',
  },
});
