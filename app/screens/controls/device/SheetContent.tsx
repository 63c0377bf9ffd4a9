/*
 * Lays out the inside of a sheet: a header with the title, the content, and the buttons below, on
 * a themed popup background. It holds no state and knows nothing of opening or closing, so the
 * sheet around it has to take care of that. The text styles are exported for the content that
 * callers pass in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { OverlayHeader, RectView } from '#app/design/catalogue';
import { imageFile } from '#app/design/images/imageFile';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';

const background = imageFile('bg_rect_panel.png');

type SheetContentProps = { title: string; children: ReactNode; buttons: ReactNode };

/** How the sheets of the device controls are built: title, content, and what can be done about it. */
export const SheetContent = ({ title, children, buttons }: SheetContentProps) => (
  <RectView src={background} dynamicTheme isPopupBg>
    <OverlayHeader label={title} />
    <View style={styles.content}>{children}</View>
    <CtaButtonsContainer transparentBackground customContainerStyle={styles.buttons}>
      {buttons}
    </CtaButtonsContainer>
  </RectView>
);

/**
 * The gap between the content's children comes from rowGap, so they need no margins of their own.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: 28, paddingTop: ScaledValue(26), rowGap: ScaledValue(16) },
  buttons: { paddingBottom: ScaledValue(32) },
});

/**
 * The bold style sets only the font family, so it is meant to be combined with lead or body for
 * size and colour.
 */
export const sheetTexts = StyleSheet.create({
  lead: { fontFamily: fontFamilies.MontserratBold, fontSize: 16, lineHeight: 23, color: colors.white },
  body: { fontFamily: fontFamilies.MontserratRegular, fontSize: 14, lineHeight: 21, color: colors.lightGrey },
  bold: { fontFamily: fontFamilies.MontserratSemiBold },
});
