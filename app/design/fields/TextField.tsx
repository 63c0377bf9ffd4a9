import { type Ref, type RefObject, useState } from 'react';
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import { QORIcon } from '../icons/QORIcon';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, ERROR_LINE, fontFamilies, ScaledFont, ScaledLine, ScaledValue, TOUCH_SIZE } from '../tokens';
import { FieldCaption } from './FieldCaption';

export type TextFieldProps = Omit<TextInputProps, 'style'> & {
  label?: string | null;
  showRequired?: boolean;
  requiredLabel?: string | null;
  /** Fixed text in front of the input, such as a country's dialling code. */
  prefix?: string | null;
  /** An eye uncovers a secure entry. */
  showHide?: boolean;
  hasError?: boolean;
  showActivityIndicator?: boolean;
  /** Receives the text input, whose operations the host may call. */
  innerRef?: RefObject<TextInput | null>;
  ref?: Ref<TextInput>;
  containerStyle?: StyleProp<ViewStyle>;
  labelContainerStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  inputContainerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** Names of hints that screens still use; the field always turns them off. */
  autoCompleteType?: string;
  /** What browsers and password managers may fill in here; nothing unless told. */
  autofill?: TextInputProps['autoComplete'];
};

/** The one-line text field of every form; the host decides what is valid. */
export function TextField({
  label,
  showRequired = true,
  requiredLabel,
  prefix,
  showHide = false,
  secureTextEntry = false,
  hasError = false,
  showActivityIndicator = false,
  innerRef,
  ref,
  containerStyle,
  labelContainerStyle,
  labelStyle,
  inputContainerStyle,
  inputStyle,
  autoCompleteType: _,
  autofill = 'off',
  onFocus,
  onBlur,
  ...input
}: TextFieldProps) {
  const [isRevealed, setIsRevealed] = useState(false);
  const [isFocused, setIsFocused] = useState(false);
  const words = useSpokenWords();

  return (
    <View style={[styles.block, containerStyle]}>
      <FieldCaption
        label={label}
        requiredLabel={showRequired ? requiredLabel : null}
        style={labelContainerStyle}
        labelStyle={labelStyle}
      />
      <View
        style={[
          styles.box,
          showHide && styles.withEye,
          inputContainerStyle,
          hasError && styles.wrong,
          isFocused && styles.focused,
        ]}
      >
        {prefix ? (
          <Pressable onPress={() => innerRef?.current?.focus()} tabIndex={-1} style={styles.prefix}>
            <Text style={styles.prefixText}>{prefix}</Text>
          </Pressable>
        ) : null}
        <TextInput
          aria-label={label || input.placeholder}
          aria-invalid={hasError}
          autoCapitalize="none"
          placeholderTextColor={colors.darkGrey}
          {...input}
          ref={innerRef ?? ref}
          autoCorrect={false}
          autoComplete={autofill}
          underlineColorAndroid="transparent"
          secureTextEntry={secureTextEntry && !isRevealed}
          onFocus={(event) => {
            setIsFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setIsFocused(false);
            onBlur?.(event);
          }}
          style={[styles.input, inputStyle]}
        />
        {showHide && (
          <TouchableOpacityEx
            onPress={() => requestAnimationFrame(() => setIsRevealed((revealed) => !revealed))}
            hitSlop={{ top: 10, bottom: 10, left: 10, right: 10 }}
            style={styles.eye}
            aria-label={isRevealed ? words.hidePassword : words.showPassword}
          >
            <QORIcon
              name={isRevealed ? 'eye-on' : 'eye-off'}
              size={ScaledValue(24)}
              color={colors.xoltBlack}
            />
          </TouchableOpacityEx>
        )}
        {showActivityIndicator && (
          <ActivityIndicator size="small" color={colors.xoltBlack} style={styles.spinner} aria-hidden />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginBottom: ScaledValue(10) },
  box: {
    flexDirection: 'row',
    backgroundColor: colors.white,
    borderWidth: ScaledValue(2),
    borderColor: colors.white,
    borderRadius: ScaledValue(8),
    paddingHorizontal: ScaledValue(15),
  },
  withEye: { paddingRight: ScaledValue(1) },
  wrong: { borderWidth: ScaledValue(2), borderColor: ERROR_LINE },
  focused: { outlineWidth: 2, outlineStyle: 'solid', outlineColor: colors.mint, outlineOffset: 1 },
  prefix: { justifyContent: 'center', paddingRight: ScaledValue(12) },
  prefixText: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.darkGrey,
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: Math.max(TOUCH_SIZE, ScaledValue(46)),
    padding: 0,
    fontFamily: fontFamilies.MontserratSemiBold,
    fontWeight: 'normal',
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.xoltBlack,
  },
  eye: { justifyContent: 'center', paddingHorizontal: ScaledValue(12) },
  spinner: { justifyContent: 'center', paddingLeft: ScaledValue(12) },
});
