/*
 * Shows a section's title as a second-level heading, below the first-level one in `Header`. Three
 * nested boxes carry it: the outer one casts the shadow, the middle one is the coloured band and
 * the inner one is the heading with its padding. The text is read as markup or taken literally, in
 * the same style.
 */
import { type LayoutChangeEvent, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { HTMLParser } from '../texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledValue } from '../tokens';

type SectionTitleProps = {
  children?: string | null;
  /** Off for texts that are not markup, such as a user's own words. */
  parsed?: boolean;
  /**
   * Each of the three styles goes to one box, from the outside in; the text's own style cannot be
   * changed from here.
   */
  wrapperStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /**
   * Measures the outer box, so the height covers the whole band.
   */
  onLayout?: (event: LayoutChangeEvent) => void;
};

export function SectionTitle({
  children,
  parsed = true,
  wrapperStyle,
  style,
  contentStyle,
  onLayout,
}: SectionTitleProps) {
  return (
    <View style={[styles.wrapper, wrapperStyle]} onLayout={onLayout}>
      <View style={[styles.band, style]}>
        <View role="heading" aria-level={2} style={[styles.content, contentStyle]}>
          {parsed ? (
            <HTMLParser
              id="sec_title"
              textAlign="center"
              textStyle={styles.title}
              boldTextStyle={styles.bold}
            >
              {children}
            </HTMLParser>
          ) : (
            <Text style={styles.title}>{children}</Text>
          )}
        </View>
      </View>
    </View>
  );
}

/**
 * The raised `zIndex` lets the shadow fall over the content that follows. The band has a minimum
 * height, not a fixed one, so a title of several lines makes it grow.
 */
const styles = StyleSheet.create({
  wrapper: { zIndex: 1, boxShadow: '0 2px 6px rgba(0, 0, 0, 0.35)' },
  band: {
    minHeight: ScaledValue(70),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#272727',
  },
  content: { paddingVertical: ScaledValue(6), paddingHorizontal: ScaledValue(27) },
  title: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(18),
    letterSpacing: ScaledValue(-0.5),
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  bold: { fontWeight: 'bold' },
});
