import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { colors, fontFamilies } from '#app/design/tokens';

export const Page = ({ children }: { children: ReactNode }) => (
  <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
);

/** One widget or state with its name above it. */
export function Specimen({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.specimen}>
      <Text style={styles.name}>{name}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 27, paddingVertical: 20 },
  specimen: { marginBottom: 20 },
  name: { marginBottom: 8, fontFamily: fontFamilies.MontserratMedium, fontSize: 11, color: colors.grey },
});
