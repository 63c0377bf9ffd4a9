/*
 * Lays out a full-screen notice from what its caller passes in: a badge, a heading, a text and a
 * slot for the button. It keeps no state and reads no content, so wording and actions stay with
 * NewVersionOverlay and Offline, which both build on it.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

type GateNoticeProps = { badge: ReactNode; title: string; text: string; children: ReactNode };

/** Fills the screen where the app cannot go on by itself; it must do without the market's texts. */
export const GateNotice = ({ badge, title, text, children }: GateNoticeProps) => (
  <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
    {badge}
    <Text role="heading" aria-level={1} style={styles.title}>
      {title}
    </Text>
    <Text style={styles.text}>{text}</Text>
    <View style={styles.button}>{children}</View>
  </ScrollView>
);

/**
 * Callers size their badges with this and use half of it as the radius, which makes them circles
 * of equal size.
 */
export const BADGE_SIZE = ScaledValue(110);

/**
 * In content, flexGrow lets a short notice fill the screen and sit in its middle, while a longer
 * one can still grow and scroll.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: ScaledValue(24),
    padding: ScaledValue(28),
  },
  title: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(30),
    lineHeight: ScaledLine(36),
    color: colors.white,
    textAlign: 'center',
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(22),
    color: colors.white,
    textAlign: 'center',
  },
  button: { width: '100%', marginTop: ScaledValue(8) },
});
