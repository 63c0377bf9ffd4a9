import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { QORIcon } from '../icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';

type PasswordRuleBadgeProps = {
  label?: string | null;
  matches?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
};

/** One rule of a password, met or not. */
export function PasswordRuleBadge({ label, matches = false, style, contentStyle }: PasswordRuleBadgeProps) {
  return (
    <View
      role="checkbox"
      aria-checked={matches}
      aria-readonly
      tabIndex={-1}
      aria-label={label ?? undefined}
      style={[styles.pill, matches && styles.met, style]}
    >
      <View style={[styles.content, contentStyle]}>
        <QORIcon
          name="check"
          size={ScaledValue(11)}
          color={matches ? colors.xoltBlack : colors.grey}
          style={styles.icon}
        />
        <Text style={[styles.label, matches && styles.labelOnMint]}>{label}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'center',
    marginBottom: ScaledValue(10),
    marginRight: ScaledValue(10),
    backgroundColor: colors.xoltBlack,
    borderWidth: ScaledValue(2),
    borderColor: colors.darkGrey,
    borderRadius: ScaledValue(90),
  },
  met: { backgroundColor: colors.mint, borderColor: colors.mint },
  content: { flexDirection: 'row', paddingVertical: ScaledValue(8), paddingHorizontal: ScaledValue(15) },
  icon: { alignSelf: 'center', marginRight: ScaledValue(8) },
  label: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(14),
    color: colors.white,
  },
  labelOnMint: { color: colors.xoltBlack },
});
