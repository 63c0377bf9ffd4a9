/*
 * Draws a full screen with logo, title, subtitle, a list of entries and one button, all worded by
 * the caller. The button stands outside the scroller, so it stays in view when the list is longer
 * than the screen. No state is kept here, and what happens next is up to onPress.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { quietText } from '#app/design/texts/textLooks';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

type ChecklistProps = {
  title: string;
  subtitle: string;
  /** Those without words are left out. */
  entries: readonly string[];
  button: string;
  onPress: () => void;
};

/** A whole screen of things to check before the next try. */
export function Checklist({ title, subtitle, entries, button, onPress }: ChecklistProps) {
  // The words of an entry are also its React key, so two equal entries would clash. Entries go
  // through HTMLParser and may contain bold markup, whereas title and subtitle are shown as plain
  // text.
  return (
    <RectView dynamicTheme>
      <Header transparentBackground>
        <BrandLogo />
      </Header>
      <ScrollView tabIndex={0} style={styles.scroller} contentContainerStyle={styles.content}>
        <Text role="heading" aria-level={1} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.subtitle}>{subtitle}</Text>
        <View role="list">
          {entries.filter(Boolean).map((entry) => (
            <View key={entry} role="listitem" style={styles.entry}>
              <HTMLParser textStyle={styles.text} boldTextStyle={styles.bold}>
                {entry}
              </HTMLParser>
            </View>
          ))}
        </View>
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={onPress}>{button}</QeloButton>
      </CtaButtonsContainer>
    </RectView>
  );
}

/**
 * Each entry draws its own top border, so a line parts the first one from the subtitle and none
 * follows the last. The look of the text is shared with other places through quietText and is
 * better not altered there for this screen alone.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { paddingHorizontal: ScaledValue(27), paddingBottom: ScaledValue(27) },
  title: {
    marginTop: ScaledValue(12),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(25),
    lineHeight: ScaledLine(30),
    color: colors.white,
  },
  subtitle: {
    marginTop: ScaledValue(20),
    marginBottom: ScaledValue(16),
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
  entry: { paddingVertical: ScaledValue(14), borderTopWidth: 1, borderTopColor: colors.ultradarkGrey },
  text: quietText,
  bold: { fontFamily: fontFamilies.MontserratBold, color: colors.white },
});
