/*
 * Lays out a block of the account page: a heading, an optional line of explanation and whatever
 * control the caller passes as children. It keeps no state.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { groupHeading, quietText } from '#app/design/texts/textLooks';
import { colors, ScaledValue } from '#app/design/tokens';

type AccountSectionProps = { title: string; subtitle?: string; isBoxed?: boolean; children: ReactNode };

/** One thing that the account offers: what it is, and the button for it. */
export function AccountSection({ title, subtitle, isBoxed, children }: AccountSectionProps) {
  // The subtitle hangs on a ternary because an empty label combined with `&&` would leave a bare
  // string inside a View, which React Native does not allow. The null takes up no row gap either.
  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
      <View style={isBoxed ? styles.box : styles.content}>
        {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { rowGap: ScaledValue(10) },
  title: groupHeading,
  content: { rowGap: ScaledValue(16) },
  box: {
    rowGap: ScaledValue(16),
    padding: ScaledValue(16),
    borderRadius: 8,
    backgroundColor: colors.xoltBlack,
  },
  subtitle: quietText,
});
