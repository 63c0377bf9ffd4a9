/*
 * Paints a skin's background behind its children, choosing in order: the theme's gradient, the
 * skin's picture file, then the picture from `src` or the shipped one. The theme says what the
 * skin should have, and `useSkinFile` says what is really on the phone. Children are rendered in
 * each case, so a slow or missing picture never holds back the content; until then the box's plain
 * grey shows.
 */
import { type ReactNode, useEffect } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LinearGradient } from '../gradients/LinearGradient';
import { FirstPictures } from '../images/firstPictures';
import type { ImageSource } from '../images/imageFile';
import { useSkinFile } from '../images/useSkinFile';
import { useCurrentTheme } from '../useCurrentTheme';

type RectViewProps = {
  /** The picture shown when the skin has neither gradient nor picture. */
  src?: ImageSource;
  /**
   * Without it the theme's gradient is ignored and a picture is used.
   */
  dynamicTheme?: boolean;
  /** The skin's panel background in place of its screen background. */
  isPopupBg?: boolean;
  /**
   * Hides the picture only; a gradient is still drawn, and the host is still told about the
   * fallback.
   */
  imageVisible?: boolean;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Called after the first render and whenever the answer changes. It tells of the picture that
   * was chosen, even while a gradient is drawn instead.
   */
  setFallbackUsed?: (used: boolean) => void;
  children?: ReactNode;
};

/**
 * No source together with `isFallback: false` means that the search is still going on.
 */
type Picture = { source?: ImageSource; isFallback: boolean };

export function RectView({
  src,
  dynamicTheme,
  isPopupBg,
  imageVisible = true,
  style,
  imageStyle,
  contentContainerStyle,
  setFallbackUsed,
  children,
}: RectViewProps) {
  const theme = useCurrentTheme();
  // A theme may lack this background altogether; the empty object then leaves all three values
  // undefined.
  const { colors, gradientPercentage, backgroundUrl } =
    (isPopupBg ? theme.popupBackground : theme.masterBackground) ?? {};
  const hasGradient = dynamicTheme && colors && gradientPercentage;
  const fallback = src ?? FirstPictures.bg_rect;
  // Called even when a gradient wins, since a hook may not depend on a condition.
  const picture = useSkinPicture(isPopupBg, fallback, Boolean(backgroundUrl));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the host hears of the picture, not of its own renders.
  useEffect(() => {
    setFallbackUsed?.(picture.isFallback);
  }, [picture.isFallback]);

  const content = <View style={[styles.content, contentContainerStyle]}>{children}</View>;
  return (
    <View style={[styles.box, style]}>
      {hasGradient ? (
        <LinearGradient
          colors={colors}
          locations={gradientPercentage}
          useAngle
          angle={180}
          style={styles.gradient}
        >
          {content}
        </LinearGradient>
      ) : (
        <>
          {imageVisible && picture.source && (
            <Image
              source={picture.source}
              resizeMode="cover"
              style={[StyleSheet.absoluteFill, styles.picture, imageStyle]}
              aria-hidden
            />
          )}
          {content}
        </>
      )}
    </View>
  );
}

/** The skin's own picture or the shipped one; nothing while the phone looks for one that the skin should have. */
function useSkinPicture(isPopupBg?: boolean, fallback?: ImageSource, isExpected?: boolean): Picture {
  // The file name follows the same choice of panel or screen as the theme values above; the two
  // must agree, or a panel would wait for the wrong picture.
  const found = useSkinFile(`${isPopupBg ? 'popupBackground' : 'masterBackground'}_backgroundUrl.webp`);
  // Undefined means no answer yet. If the theme names a picture, waiting avoids a flash of the
  // fallback; if it names none, the fallback shows at once.
  if (found === undefined && isExpected) return { isFallback: false };
  return found ? { source: { uri: found }, isFallback: false } : { source: fallback, isFallback: true };
}

const styles = StyleSheet.create({
  box: { flex: 1, backgroundColor: '#282828' },
  gradient: { flex: 1 },
  picture: { width: '100%', height: '100%', zIndex: 0 },
  content: { flex: 1 },
});
