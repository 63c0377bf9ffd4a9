/*
 * Draws a switch whose knob slides between two ends, and a row that puts a label beside it. The
 * switch keeps its own state, which three things change: a press, a new isOn from the host and
 * setIsOn through the ref. Of these, the press alone calls onToggle.
 */
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import { LinearGradient } from '../gradients/LinearGradient';
import { glide } from '../motion/motion';
import { colors, fontFamilies, ScaledFont, ScaledValue, touchSlop } from '../tokens';

export type ToggleHandle = { setIsOn: (on: boolean) => void };

type ToggleProps<Item = undefined> = {
  isOn?: boolean;
  /** Handed back with every change. */
  item?: Item;
  disable?: boolean;
  style?: StyleProp<ViewStyle>;
  onToggle?: (isOn: boolean, item: Item | undefined) => void;
  accessibilityLabel?: string;
  ref?: Ref<ToggleHandle>;
};

const TRACK_WIDTH = ScaledValue(60);
/**
 * Before scaling the knob travels 60 - 27 = 33. It starts 4 from the left and is 20 wide, so it
 * ends at 57 and leaves 3 to the right edge.
 */
const TRAVEL = TRACK_WIDTH - ScaledValue(27);

/**
 * Both sets are spread as props into the gradient, so they must carry the same property names.
 */
const ON = { colors: ['#E48318', '#EEB300'], locations: [0.08, 0.86], useAngle: true, angle: 130 };
const OFF = { colors: ['#595959', '#6B6B6B'], locations: [0.12, 0.92], useAngle: true, angle: 92 };

/** Starts off and slides to the host's value; a press flips it at once, whether or not the host follows. */
export function Toggle<Item = undefined>({
  isOn = false,
  item,
  disable,
  style,
  onToggle,
  accessibilityLabel,
  ref,
}: ToggleProps<Item>) {
  const [on, setOn] = useState(false);
  // Runs after the first draw, which is why a switch that is on from the start slides there. Later
  // it runs when isOn changes: a host that keeps passing the same value doesn't undo a press.
  useEffect(() => setOn(isOn), [isOn]);
  useImperativeHandle(ref, () => ({ setIsOn: setOn }), []);

  const press = () => {
    // This check is what stops the press; aria-disabled just announces the state and the style
    // fades it.
    if (disable) return;
    setOn(!on);
    // Gets the new state, computed from the same on as the line above, because the state itself
    // changes with the next render.
    onToggle?.(!on, item);
  };

  return (
    <TouchableOpacityEx
      role="switch"
      aria-checked={on}
      aria-disabled={disable}
      aria-label={accessibilityLabel}
      onPress={press}
      activeOpacity={0.8}
      hitSlop={touchSlop(ScaledValue(24))}
      style={disable && styles.disabled}
    >
      <LinearGradient {...(on ? ON : OFF)} style={[styles.track, style]}>
        <View
          accessibilityLabel={String(on)}
          style={[styles.knob, glide('transform', 150), { transform: [{ translateX: on ? TRAVEL : 0 }] }]}
        />
      </LinearGradient>
    </TouchableOpacityEx>
  );
}

/**
 * The label is both drawn and used as the spoken name of the switch. No item is passed, so
 * onToggle gets the state alone to work with.
 */
type ToggleRowProps = {
  label: string;
  stateValue?: boolean;
  onToggle?: (isOn: boolean) => void;
  toggleRef?: Ref<ToggleHandle>;
  containerCustomStyle?: StyleProp<ViewStyle>;
};

export function ToggleRow({ label, stateValue, onToggle, toggleRef, containerCustomStyle }: ToggleRowProps) {
  return (
    <View style={[styles.row, containerCustomStyle]}>
      <View style={styles.labelArea}>
        <Text style={styles.label}>{label}</Text>
      </View>
      <Toggle ref={toggleRef} isOn={stateValue} onToggle={onToggle} accessibilityLabel={label} />
    </View>
  );
}

/**
 * The knob is placed absolutely and moved by its transform, so sliding it doesn't lay out the
 * track again.
 */
const styles = StyleSheet.create({
  disabled: { opacity: 0.4 },
  track: {
    width: TRACK_WIDTH,
    height: ScaledValue(24),
    borderRadius: ScaledValue(26),
    justifyContent: 'center',
  },
  knob: {
    position: 'absolute',
    left: ScaledValue(4),
    width: ScaledValue(20),
    height: ScaledValue(20),
    borderRadius: ScaledValue(10),
    backgroundColor: colors.white,
    boxShadow: '0 1px 2px rgba(0, 0, 0, 0.35)',
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  labelArea: { flex: 1, marginRight: ScaledValue(5) },
  label: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    letterSpacing: 1,
    color: colors.white,
    textTransform: 'uppercase',
  },
});
