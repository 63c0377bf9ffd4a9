/*
 * Gives the gallery pages their common frame: a scrolling column, a name above a widget and a
 * plain text style. For long names, breakable puts a zero-width space behind separators and
 * between a small and a capital letter, so "alertIcon_big" may wrap after "alert" and after
 * "Icon_".
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { colors, fontFamilies } from '#app/design/tokens';

/**
 * The padding belongs to the content, so it scrolls along and does not narrow the visible area.
 */
export const Page = ({ children }: { children: ReactNode }) => (
  <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
);

/** Lets a long name wrap between its words. */
export const breakable = (name: string) => name.replace(/([_/+-])|([a-z])(?=[A-Z])/g, '$&\u200b');

/** One widget or state with its name above it. */
export function Specimen({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.specimen}>
      <Text style={styles.name}>{name}</Text>
      {children}
    </View>
  );
}

export const Sample = ({ children }: { children: ReactNode }) => (
  <Text style={styles.sample}>{children}</Text>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: 27, paddingVertical: 20 },
  specimen: { marginBottom: 20 },
  sample: { fontFamily: fontFamilies.MontserratMedium, fontSize: 14, color: colors.white },
  name: { marginBottom: 8, fontFamily: fontFamilies.MontserratMedium, fontSize: 11, color: colors.grey },
});
