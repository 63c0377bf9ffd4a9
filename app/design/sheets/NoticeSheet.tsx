/*
 * Lays out a bottom sheet from a title bar, a panel with scrolling children and, if there are any,
 * buttons at the foot that do not scroll away. onClose serves both the cross in the title bar and
 * the back key, and the remaining slider props go straight to BottomSlider. The exported text
 * styles are for what callers put inside; the sheet does not apply them itself.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CtaButtonsContainer } from '../buttons/CtaButtonsContainer';
import { RectView } from '../chrome/RectView';
import { ImageAssets } from '../images/ImageAssets';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';
import { BottomSlider, type BottomSliderProps } from './BottomSlider';
import { OverlayHeader } from './OverlayHeader';

type NoticeSheetProps = BottomSliderProps & {
  title?: string | null;
  /** Gives the title bar a close button. */
  onClose?: () => void;
  /** Stand below the text, the main one first. */
  buttons?: ReactNode;
};

/** A sheet with something to say: a title, a sign with a few sentences, and the answers. */
export function NoticeSheet({ title, onClose, buttons, children, ...slider }: NoticeSheetProps) {
  // The spread comes after onBackKey on purpose of order: a caller's own onBackKey replaces
  // onClose for the key, while the cross keeps onClose.
  return (
    <BottomSlider onBackKey={onClose} {...slider}>
      <OverlayHeader label={title} onClose={onClose} />
      <RectView src={ImageAssets.bg_rect_panel} dynamicTheme isPopupBg>
        <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
          {children}
        </ScrollView>
        {buttons && (
          <CtaButtonsContainer transparentBackground customContainerStyle={styles.buttons}>
            {buttons}
          </CtaButtonsContainer>
        )}
      </RectView>
    </BottomSlider>
  );
}

export const noticeTexts = StyleSheet.create({
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(20),
    lineHeight: ScaledLine(26),
    color: colors.white,
    textAlign: 'center',
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(15),
    lineHeight: ScaledLine(22),
    color: colors.white,
    textAlign: 'center',
  },
});

/**
 * flexGrow makes the content at least as high as the scroller, so a short notice is centred in it,
 * while a long one grows past it and scrolls.
 */
const styles = StyleSheet.create({
  buttons: { paddingTop: ScaledValue(6), paddingBottom: ScaledValue(40) },
  scroller: { flex: 1 },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: ScaledValue(22),
    padding: ScaledValue(30),
  },
});
