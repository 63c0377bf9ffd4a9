/*
 * Lays out one block of the preferences: a titled section and, inside it, a box that pairs an
 * explanation with a switch. The box keeps no state of its own; isOn comes from the caller and
 * changes go back through onToggle. A ref to the switch can be passed in for callers that must
 * move it directly.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { Toggle, type ToggleHandle } from '#app/design/pickers/Toggle';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { bodyText, groupHeading } from '#app/design/texts/textLooks';
import { fontFamilies, ScaledValue } from '#app/design/tokens';

export const PreferenceSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text role="heading" aria-level={2} style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
);

type SwitchBoxProps = {
  label: string;
  text: string;
  /** Makes the text a link. */
  onTextPress?: () => void;
  /**
   * The caller's value, which may still be the old one while a change waits for confirmation.
   */
  isOn: boolean;
  onToggle: (isOn: boolean) => void;
  /** Dimmed and out of reach. */
  disabled: boolean;
  toggleRef?: Ref<ToggleHandle>;
};

/** What a feature does, and the switch for it. */
export function SwitchBox({ label, text, onTextPress, isOn, onToggle, disabled, toggleRef }: SwitchBoxProps) {
  // Dims the words only; the switch is told separately through its disable prop. When enabled, the
  // second entry is false, which React Native ignores in a style list.
  const words = [styles.words, disabled && styles.disabled];
  const content = (
    <HTMLParser id="preference" textStyle={styles.text} boldTextStyle={styles.link}>
      {text}
    </HTMLParser>
  );
  // Without onTextPress the words sit in a plain View, so assistive technology does not announce a
  // link that leads nowhere.
  return (
    <View style={styles.box}>
      {onTextPress ? (
        <TouchableOnce role="link" onPress={onTextPress} disabled={disabled} style={words}>
          {content}
        </TouchableOnce>
      ) : (
        <View style={words}>{content}</View>
      )}
      <Toggle ref={toggleRef} isOn={isOn} onToggle={onToggle} disable={disabled} accessibilityLabel={label} />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { rowGap: ScaledValue(12) },
  title: groupHeading,
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    padding: ScaledValue(16),
    borderRadius: ScaledValue(8),
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
  disabled: { opacity: 0.5 },
  words: { flex: 1 },
  text: bodyText,
  link: { fontFamily: fontFamilies.MontserratSemiBold, textDecorationLine: 'underline' },
});
