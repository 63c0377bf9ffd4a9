/*
 * Lays out a bottom sheet with a header, a content area and a row of buttons on a themed
 * background. The slider gets the caller's ref and both callbacks unchanged, so opening and
 * closing stay with the caller, and a press on the backdrop dismisses it too. The text styles are
 * exported for what callers put inside.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { RectView } from '#app/design/chrome/RectView';
import { imageFile } from '#app/design/images/imageFile';
import { BottomSlider, type BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { OverlayHeader } from '#app/design/sheets/OverlayHeader';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';

const background = imageFile('bg_rect_panel.png');

/**
 * The ref is an ordinary prop here and is required, since the component holds no open state of its
 * own.
 */
type ControlSheetProps = {
  title: string;
  children: ReactNode;
  buttons: ReactNode;
  onShown?: () => void;
  onDismissed?: () => void;
  ref: Ref<BottomSliderHandle>;
};

/** The sheet of the device controls: title, content, and what can be done about it. */
export function ControlSheet({ title, children, buttons, onShown, onDismissed, ref }: ControlSheetProps) {
  return (
    <BottomSlider ref={ref} dismissOnBackdropPress onShown={onShown} onDismissed={onDismissed}>
      <RectView src={background} dynamicTheme isPopupBg>
        <OverlayHeader label={title} />
        <View style={styles.content}>{children}</View>
        <CtaButtonsContainer transparentBackground customContainerStyle={styles.buttons}>
          {buttons}
        </CtaButtonsContainer>
      </RectView>
    </BottomSlider>
  );
}

/**
 * Vertical distances go through ScaledValue, while the side padding stays at 28.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: 28, paddingTop: ScaledValue(26), rowGap: ScaledValue(16) },
  buttons: { paddingBottom: ScaledValue(32) },
});

/**
 * The three font families are set by name, so bold can be laid over body to change the weight and
 * keep its size and colour.
 */
export const sheetTexts = StyleSheet.create({
  lead: { fontFamily: fontFamilies.MontserratBold, fontSize: 16, lineHeight: 23, color: colors.white },
  body: { fontFamily: fontFamilies.MontserratRegular, fontSize: 14, lineHeight: 21, color: colors.lightGrey },
  bold: { fontFamily: fontFamilies.MontserratSemiBold },
});
