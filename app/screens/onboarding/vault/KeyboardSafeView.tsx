import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';

type KeyboardSafeViewProps = { scrollViewProps?: ScrollViewProps; children?: ReactNode };

/** Shrinks by the height of the open keyboard; what no longer fits is scrolled to. */
export const KeyboardSafeView = ({ scrollViewProps, children }: KeyboardSafeViewProps) => (
  <KeyboardAvoidingView behavior="height" style={styles.grow}>
    <ScrollView contentContainerStyle={styles.content} {...scrollViewProps}>
      {children}
    </ScrollView>
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ grow: { flex: 1 }, content: { flexGrow: 1 } });
