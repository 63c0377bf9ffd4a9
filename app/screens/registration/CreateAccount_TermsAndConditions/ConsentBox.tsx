/*
 * Draws a checkbox beside a label that may contain markup. The parent owns the ticked state and
 * hears of changes through a callback.
 */
import { StyleSheet, View } from 'react-native';
import { markupRuns } from '#app/content/markup';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { Checkbox } from '#app/design/pickers/Checkbox';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { ScaledValue, TOUCH_SIZE } from '#app/design/tokens';
import { formLooks } from '../signup/formLooks';

type ConsentBoxProps = {
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
  /** Opens what the label speaks of; otherwise the label belongs to the box. */
  onOpen?: () => void;
};

export function ConsentBox({ label, checked, onChange, onOpen }: ConsentBoxProps) {
  // The checkbox gets the label as plain words, joined from its markup runs, so that no tags end
  // up in its accessible name.
  const words = markupRuns(label)
    .map(({ text }) => text)
    .join('');
  // Without onOpen a press on the label toggles the box, and the label leaves the tab order
  // because the checkbox already does the same. With onOpen it becomes a link, and ticking is left
  // to the box.
  return (
    <View style={styles.row}>
      <Checkbox checked={checked} onChange={onChange} accessibilityLabel={words} />
      <TouchableOpacityEx
        role={onOpen ? 'link' : 'none'}
        tabIndex={onOpen ? 0 : -1}
        onPress={onOpen ?? (() => onChange(!checked))}
        style={styles.label}
      >
        <HTMLParser textStyle={formLooks.text} boldTextStyle={onOpen && styles.link}>
          {label}
        </HTMLParser>
      </TouchableOpacityEx>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(14) },
  label: { flex: 1, minHeight: TOUCH_SIZE, justifyContent: 'center' },
  link: { textDecorationLine: 'underline' },
});
