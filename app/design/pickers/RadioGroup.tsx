/*
 * Offers two lists of radio buttons that differ in who owns the choice. RadioGroup keeps the
 * chosen value in its own state and lets the host set it through a ref, while RadioButtonGroup
 * draws the index its host passes in. Both share the label style and the border of the chosen
 * ring.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, TOUCH_SIZE } from '../tokens';

/**
 * None of these types is a function, so the state setter stores each value as it is and never
 * calls it as an updater. The React key is built from the value as text: 1 and "1" in the same
 * list would collide.
 */
type Value = string | number | boolean;

type RadioOption<V extends Value> = { value: V; label: string };
/**
 * Marks an option without calling onSelect; a value that is not in data leaves no option marked.
 */
export type RadioGroupHandle<V extends Value> = { setValue: (value: V) => void };

type RadioGroupProps<V extends Value> = {
  data: readonly RadioOption<V>[];
  onSelect?: (value: V) => void;
  accessibilityLabel?: string;
  ref?: Ref<RadioGroupHandle<V>>;
};

export function RadioGroup<V extends Value>({ data, onSelect, accessibilityLabel, ref }: RadioGroupProps<V>) {
  // Undefined until the first press or setValue, so the group starts with nothing chosen.
  const [chosen, setChosen] = useState<V>();
  useImperativeHandle(ref, () => ({ setValue: setChosen }), []);

  const choose = (value: V) => {
    setChosen(value);
    onSelect?.(value);
  };

  return (
    <View role="radiogroup" aria-label={accessibilityLabel} style={styles.list}>
      {data.map(({ value, label }) => (
        <TouchableOpacityEx
          key={`radio-${value}`}
          role="radio"
          aria-checked={value === chosen}
          onPress={() => choose(value)}
          style={styles.row}
        >
          <View style={[styles.ring, value === chosen && styles.chosen]}>
            {value === chosen && <View style={styles.dot} />}
          </View>
          <Text style={styles.label}>{label}</Text>
        </TouchableOpacityEx>
      ))}
    </View>
  );
}

/**
 * The labels serve as React keys and must therefore differ from one another.
 */
type RadioButtonGroupProps = {
  options: readonly string[];
  /**
   * Counted from 0; without it no option is marked.
   */
  selectedOption?: number;
  /**
   * A press only reports the index. The mark moves once the host passes it back as selectedOption.
   */
  setSelectedOption?: (index: number) => void;
};

/** The host keeps the choice of this one. */
export function RadioButtonGroup({ options, selectedOption, setSelectedOption }: RadioButtonGroupProps) {
  return (
    <View role="radiogroup">
      {options.map((label, index) => (
        <TouchableOpacityEx
          key={label}
          role="radio"
          aria-checked={index === selectedOption}
          onPress={() => setSelectedOption?.(index)}
          hitSlop={{ top: 10, bottom: 10, left: 0, right: 0 }}
          style={styles.plainRow}
        >
          <View style={[styles.plainRing, index === selectedOption && styles.chosen]}>
            {index === selectedOption && <View style={styles.plainDot} />}
          </View>
          <Text style={styles.label}>{label}</Text>
        </TouchableOpacityEx>
      ))}
    </View>
  );
}

/**
 * The plain styles use fixed points where the others scale. Inside the 2 point border a 29 point
 * ring has 25 points left, so the 19 point plainDot keeps a gap of 3 on each side and the 17 point
 * dot, before scaling, one of 4.
 */
const styles = StyleSheet.create({
  list: { marginBottom: 15 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ScaledValue(20),
    minHeight: TOUCH_SIZE,
    paddingVertical: ScaledValue(10),
    paddingHorizontal: ScaledValue(12),
  },
  ring: {
    width: ScaledValue(29),
    height: ScaledValue(29),
    borderRadius: ScaledValue(14.5),
    borderWidth: ScaledValue(2),
    borderColor: colors.darkGrey,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: {
    width: ScaledValue(17),
    height: ScaledValue(17),
    borderRadius: ScaledValue(8.5),
    backgroundColor: colors.mint,
  },
  label: {
    flexShrink: 1,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(17),
    letterSpacing: ScaledValue(1),
    color: colors.white,
    textTransform: 'uppercase',
  },
  plainRow: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 25 },
  plainRing: {
    width: 29,
    height: 29,
    borderRadius: 14.5,
    borderWidth: 2,
    borderColor: colors.darkGrey,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: { borderColor: colors.mint },
  plainDot: { width: 19, height: 19, borderRadius: 9.5, backgroundColor: colors.mint },
});
