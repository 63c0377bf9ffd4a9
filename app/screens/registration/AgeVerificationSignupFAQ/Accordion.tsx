/*
 * Renders a bordered box whose header row is the press target and whose texts are drawn below it
 * only while the box is open. The open state lives inside the component, so accordions on the same
 * screen open and close independently of each other. A press flips that state, and the next render
 * derives the chevron, aria-expanded and the texts from it.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';
import { looks } from '../verification/looks';

/**
 * Each string in data becomes its own Text and also serves as its React key, so the strings of one
 * accordion have to differ.
 */
type AccordionProps = { title: string; data: readonly string[]; onExpandSection?: () => void };

/** A title that shows and hides its texts. */
export function Accordion({ title, data, onExpandSection }: AccordionProps) {
  // Starts closed on each mount; the parent can't set or read this.
  const [isExpanded, setIsExpanded] = useState(false);

  const toggle = () => {
    setIsExpanded(!isExpanded);
    // Runs on every press, closing included, and is skipped when no callback was given.
    onExpandSection?.();
  };

  return (
    <View style={styles.box}>
      <TouchableOnce
        onPress={toggle}
        hitSlop={{
          top: ScaledValue(20),
          bottom: ScaledValue(20),
          left: ScaledValue(10),
          right: ScaledValue(10),
        }}
        style={styles.header}
        aria-expanded={isExpanded}
      >
        <Text style={[looks.body, looks.strong, styles.title]}>{title}</Text>
        <QORIcon
          name={isExpanded ? 'chevron-up' : 'chevron-down'}
          size={ScaledValue(18)}
          color={colors.white}
        />
      </TouchableOnce>
      {isExpanded &&
        data.map((text) => (
          <Text key={text} style={looks.muted}>
            {text}
          </Text>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    rowGap: ScaledValue(12),
    padding: ScaledValue(20),
    borderWidth: 1,
    borderColor: colors.darkGrey,
    borderRadius: ScaledValue(8),
  },
  header: { flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(16) },
  title: { flex: 1 },
});
