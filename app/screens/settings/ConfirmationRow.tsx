/*
 * Draws a checkbox and its label in one row without keeping any state: box and text both report
 * the wanted value through onChange, and the caller hands it back as isChecked. The text is hidden
 * from screen readers because the checkbox already carries the same label.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Checkbox } from '#app/design/pickers/Checkbox';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

type ConfirmationRowProps = { label: string; isChecked: boolean; onChange: (isChecked: boolean) => void };

/** A box to tick before the button below it can be pressed. */
export const ConfirmationRow = ({ label, isChecked, onChange }: ConfirmationRowProps) => (
  <View style={styles.row}>
    <Checkbox checked={isChecked} onChange={onChange} accessibilityLabel={label} />
    <Text onPress={() => onChange(!isChecked)} aria-hidden style={styles.label}>
      {label}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(14) },
  label: {
    flex: 1,
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
});
