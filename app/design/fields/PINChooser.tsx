import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, type StyleProp, StyleSheet, Text, TextInput, View, type ViewStyle } from 'react-native';
import { useFollowed } from '../motion/useFollowed';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, ERROR_LINE, fontFamilies, ScaledFont, ScaledValue } from '../tokens';
import { FieldCaption } from './FieldCaption';

/** One text a box, empty or one digit. */
export type PinInputValues = {
  input1Value: string;
  input2Value: string;
  input3Value: string;
  input4Value: string;
  [box: `input${number}Value`]: string;
};

export type PINChooserHandle = { focusFirstEmptyInput: () => void; reset: () => void };

type PINChooserProps = {
  pinLength?: number;
  label?: string | null;
  /** The host's verdict on the PIN: it empties the boxes and lasts until the next digit. */
  invalid?: boolean;
  /** Accepted from the screens that create a PIN; an empty box looks the same either way. */
  validateEmptyValues?: boolean;
  onChange?: (values: PinInputValues) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<PINChooserHandle>;
};

const USUAL_LENGTH = 4;

/**
 * Stands unseen before each digit. With it every press changes the text, Backspace in an empty box and the same
 * digit once more included: on-screen keyboards tell of nothing else.
 */
const MARK = '\u200b';

export function PINChooser({ pinLength, label, invalid = false, onChange, style, ref }: PINChooserProps) {
  const [digits, setDigits] = useState(() => Array<string>(pinLength || USUAL_LENGTH).fill(''));
  const [isWrong, setIsWrong] = useFollowed(invalid);
  const [focused, setFocused] = useState(-1);
  const inputs = useRef<(TextInput | null)[]>([]);
  // Keys may come faster than the screen is drawn.
  const typed = useRef(digits);
  const words = useSpokenWords();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new callback is no new PIN.
  useEffect(() => {
    // The host has judged the old digits; that they are gone is no news.
    if (isWrong) return;
    onChange?.(
      Object.fromEntries(digits.map((digit, box) => [`input${box + 1}Value`, digit])) as PinInputValues,
    );
  }, [digits]);

  useEffect(() => {
    if (!isWrong) return;
    typed.current = typed.current.map(() => '');
    setDigits(typed.current);
    inputs.current[0]?.focus();
  }, [isWrong]);

  const update = (next: string[]) => {
    typed.current = next;
    setDigits(next);
    setIsWrong(false);
  };

  useImperativeHandle(ref, () => ({
    focusFirstEmptyInput: () => inputs.current[typed.current.indexOf('')]?.focus(),
    reset: () => update(typed.current.map(() => '')),
  }));

  const change = (box: number, text: string) => {
    const before = typed.current[box] ?? '';
    if (text === '' && before === '') {
      eraseBefore(box);
      return;
    }
    const entered = text.replace(/[^0-9]/g, '');
    // The old digit is still there when it was not selected.
    const digit = (entered.length > 1 ? entered.replace(before, '') : entered).charAt(0);
    update(typed.current.with(box, digit));
    if (!digit) return;
    if (box < typed.current.length - 1) inputs.current[box + 1]?.focus();
    else Keyboard.dismiss();
  };

  const eraseBefore = (box: number) => {
    if (box === 0) return;
    update(typed.current.with(box - 1, ''));
    inputs.current[box - 1]?.focus();
  };

  return (
    <View role="group" aria-label={label ?? undefined} style={style}>
      <FieldCaption label={label} keepCase style={styles.caption} />
      <View style={styles.boxes}>
        {digits.map((digit, box) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a box is its place in the PIN.
            key={box}
            style={[
              styles.box,
              digit !== '' && styles.filled,
              isWrong && styles.wrong,
              focused === box && styles.focused,
            ]}
          >
            {digit === '' && (
              <Text aria-hidden style={styles.placeholder}>
                -
              </Text>
            )}
            <TextInput
              ref={(input) => {
                inputs.current[box] = input;
              }}
              aria-label={`${words.digit} ${box + 1}`}
              aria-invalid={isWrong}
              value={MARK + digit}
              keyboardType="number-pad"
              autoCapitalize="none"
              autoCorrect={false}
              autoComplete="off"
              selectTextOnFocus
              underlineColorAndroid="transparent"
              onFocus={() => setFocused(box)}
              onBlur={() => setFocused(-1)}
              onChangeText={(text) => change(box, text)}
              style={styles.input}
            />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  caption: { marginBottom: ScaledValue(25) },
  boxes: { flexDirection: 'row', justifyContent: 'space-between' },
  box: {
    width: ScaledValue(70),
    height: ScaledValue(87),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
    borderWidth: ScaledValue(2),
    borderColor: colors.darkGrey,
    borderRadius: ScaledValue(8),
  },
  filled: { borderColor: colors.mint },
  wrong: { borderColor: ERROR_LINE },
  focused: { outlineWidth: 2, outlineStyle: 'solid', outlineColor: colors.white, outlineOffset: 2 },
  placeholder: {
    pointerEvents: 'none',
    position: 'absolute',
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(30),
    color: 'rgba(255, 255, 255, 0.55)',
  },
  input: {
    width: '100%',
    height: '100%',
    padding: 0,
    fontFamily: fontFamilies.MontserratExtraBold,
    fontWeight: 'normal',
    fontSize: ScaledFont(30),
    color: colors.white,
    textAlign: 'center',
  },
});
