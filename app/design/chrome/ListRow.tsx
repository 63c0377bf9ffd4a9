import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { TouchableOpacityEx } from '../buttons/TouchableOpacityEx';
import { QORIcon, type QORIconName } from '../icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, TOUCH_SIZE } from '../tokens';

type ListRowProps = {
  label?: string | null;
  /** A second, quieter line. */
  note?: string | null;
  /** Stands at the end of the line, such as a version or a name. */
  value?: string | null;
  icon?: QORIconName;
  /** In place of the icon, such as a picture. */
  leading?: ReactNode;
  /** In place of the value and the arrow, such as a toggle. */
  trailing?: ReactNode;
  /** Makes the whole row a button with an arrow. */
  onPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** One line of a list of settings or places to go; it stands in a `Card` or by itself. */
export function ListRow({
  label,
  note,
  value,
  icon,
  leading = icon && <QORIcon name={icon} size={ScaledValue(22)} color={colors.white} />,
  trailing,
  onPress,
  disabled,
  style,
}: ListRowProps) {
  const content = (
    <>
      {leading}
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        {note ? <Text style={styles.note}>{note}</Text> : null}
      </View>
      {trailing ?? (
        <>
          {value ? <Text style={styles.value}>{value}</Text> : null}
          {onPress && <QORIcon name="chevron-right" size={ScaledValue(18)} color={colors.grey} />}
        </>
      )}
    </>
  );
  const look = [styles.row, disabled && styles.disabled, style];
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <TouchableOpacityEx onPress={() => onPress()} disabled={disabled} style={look}>
      {content}
    </TouchableOpacityEx>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(14),
    minHeight: Math.max(TOUCH_SIZE, ScaledValue(56)),
    paddingVertical: ScaledValue(10),
    paddingHorizontal: ScaledValue(16),
  },
  disabled: { opacity: 0.4 },
  texts: { flex: 1, rowGap: ScaledValue(3) },
  label: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(19),
    color: colors.white,
  },
  note: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.grey,
  },
  value: {
    flexShrink: 1,
    maxWidth: '60%',
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(19),
    color: colors.veryLightPink,
    textAlign: 'right',
  },
});
