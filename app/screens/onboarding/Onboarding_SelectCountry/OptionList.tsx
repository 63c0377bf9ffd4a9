import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldCaption } from '#app/design/fields/FieldCaption';
import { OptionRow } from '#app/design/pickers/OptionRow';
import { ScaledValue } from '#app/design/tokens';

type Option = { value: string; text: string; leading?: ReactNode };

type OptionListProps = {
  title?: string;
  options: readonly Option[];
  chosen: string | null;
  /** Null when the chosen row is pressed again. */
  onChoose: (value: string | null) => void;
};

/** All rows while nothing is chosen, then only the chosen one; pressing that one brings the others back. */
export function OptionList({ title, options, chosen, onChoose }: OptionListProps) {
  if (options.length === 0) return null;
  const shown = chosen === null ? options : options.filter(({ value }) => value === chosen);
  return (
    <View role="group" aria-label={title} style={styles.list}>
      <FieldCaption label={title} />
      {shown.map(({ value, text, leading }) => (
        <OptionRow
          key={value}
          text={text}
          leading={leading}
          highlighted={value === chosen}
          expanded={chosen === null}
          onPress={() => onChoose(chosen === null ? value : null)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ list: { marginBottom: ScaledValue(18) } });
