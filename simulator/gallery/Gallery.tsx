/*
 * Lists the gallery's sections and gives them a common frame. The index pushes a section's key as
 * the component name, and GallerySection pops back with the componentId of its own screen. Both
 * derive their titles from that key, so no separate labels are kept.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Header } from '#app/design/chrome/Header';
import { OptionRow } from '#app/design/pickers/OptionRow';
import { colors } from '#app/design/tokens';
import { Navigation } from '#platform/navigation';
import { sections } from './sections';

/**
 * Puts a space before each inner capital and lowers it: healthPage becomes 'Health page'.
 */
const titleOf = (name: string) =>
  name.charAt(0).toUpperCase() + name.slice(1).replace(/[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`);

export function GalleryIndex({ componentId }: { componentId: string }) {
  return (
    <View style={styles.page}>
      <Header title="Widgets" />
      <ScrollView contentContainerStyle={styles.content}>
        {Object.keys(sections).map((name) => (
          <OptionRow
            key={name}
            text={titleOf(name)}
            onPress={() => void Navigation.push(componentId, { component: { name } })}
          />
        ))}
      </ScrollView>
    </View>
  );
}

type GallerySectionProps = { name: string; componentId: string; children: ReactNode };

/**
 * Adds no scrolling or padding of its own around the children.
 */
export function GallerySection({ name, componentId, children }: GallerySectionProps) {
  return (
    <View style={styles.page}>
      <Header title={titleOf(name)} onPressLeft={() => void Navigation.pop(componentId)} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.charcoal },
  content: { paddingHorizontal: 27, paddingVertical: 20 },
});
