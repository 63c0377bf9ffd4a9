/*
 * Draws a checkbox that keeps its own state and reports each press to the host. useFollowed seeds
 * that state from `checked` and lets the host's value take over when it changes. A press flips the
 * state at once and passes the new value to onChange, so the box also works for a host that never
 * updates `checked`.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TouchableOnceWithoutFeedback } from '../buttons/TouchableOnce';
import { QORIcon } from '../icons/QORIcon';
import { useFollowed } from '../motion/useFollowed';
import { colors, ScaledValue, touchSlop } from '../tokens';

/** The touch area is measured from inside the border. */
const INSIDE = ScaledValue(29) - 2 * ScaledValue(2);

type CheckboxProps = {
  checked?: boolean;
  disabled?: boolean;
  /**
   * Colours the border only; the fill of a checked box stays mint.
   */
  activeBorderColor?: string;
  inactiveBorderColor?: string;
  style?: StyleProp<ViewStyle>;
  onChange?: (checked: boolean) => void;
  accessibilityLabel?: string;
};

/** A press turns it over, whether or not the host then changes `checked`. */
export function Checkbox({
  checked = false,
  disabled = false,
  activeBorderColor = colors.mint,
  inactiveBorderColor = colors.darkGrey,
  style,
  onChange,
  accessibilityLabel,
}: CheckboxProps) {
  // A host that wants to refuse a press cannot do so by leaving `checked` as it was, since an
  // unchanged value does not reset the box.
  const [isChecked, setIsChecked] = useFollowed(checked);

  const press = () => {
    setIsChecked(!isChecked);
    // `isChecked` still holds the value from this render, so the host hears the same new value
    // that was just set.
    onChange?.(!isChecked);
  };

  return (
    <View style={style}>
      <TouchableOnceWithoutFeedback
        role="checkbox"
        aria-checked={isChecked}
        aria-label={accessibilityLabel}
        disabled={disabled}
        onPress={press}
        hitSlop={touchSlop(INSIDE)}
        style={[
          styles.box,
          { borderColor: isChecked ? activeBorderColor : inactiveBorderColor },
          isChecked && styles.checked,
          disabled && styles.disabled,
        ]}
      >
        {isChecked && <QORIcon name="check" size={ScaledValue(18)} color={colors.xoltBlack} />}
      </TouchableOnceWithoutFeedback>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: ScaledValue(29),
    height: ScaledValue(29),
    borderWidth: ScaledValue(2),
    borderRadius: ScaledValue(6),
    alignItems: 'center',
    justifyContent: 'center',
  },
  checked: { backgroundColor: colors.mint },
  disabled: { opacity: 0.4 },
});
