import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';

type FieldCaptionProps = {
  label?: string | null;
  requiredLabel?: string | null;
  /** Shows the label as it is written. */
  keepCase?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
};

/** The line above a form control; nothing without a label. */
export function FieldCaption({ label, requiredLabel, keepCase, style, labelStyle }: FieldCaptionProps) {
  if (!label) return null;
  return (
    <View style={[styles.row, style]}>
      <Text style={[styles.label, !keepCase && styles.upperCase, labelStyle]}>{label}</Text>
      {requiredLabel ? <Text style={styles.required}>{requiredLabel}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', marginBottom: ScaledValue(12) },
  label: {
    flex: 1,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(14),
    letterSpacing: ScaledValue(1),
    color: colors.white,
  },
  upperCase: { textTransform: 'uppercase' },
  // The grey of borders is too dark to be read on these backgrounds.
  required: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(14),
    color: colors.grey,
  },
});
