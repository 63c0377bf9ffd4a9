/*
 * Draws the building blocks of the battery panel: section titles and cards that pair a named
 * switch with an optional threshold and further content. A card has no state of its own, so what
 * it shows changes only when its owner passes new values.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { colors, fontFamilies } from '#app/design/tokens';
import { DeviceSwitch } from '../device/DeviceSwitch';

/**
 * The heading role and level let screen readers move from section to section.
 */
export const Title = ({ children }: { children: string }) => (
  <Text role="heading" aria-level={2} style={styles.title}>
    {children}
  </Text>
);

type SwitchCardProps = {
  icon?: QORIconName;
  title: string;
  isOn: boolean;
  /** What is in force is not known yet. */
  isDisabled?: boolean;
  /**
   * Resolves to whether the change took effect. On false the owner leaves isOn alone, and the card
   * goes on showing the old state.
   */
  onSwitch: (isOn: boolean) => Promise<boolean>;
  /** Below which battery level the feature sets in. */
  threshold?: { label: string; percent: number; onPress: () => void };
  /**
   * Placed below the threshold inside the same card; the panel puts the alert's preview and
   * settings buttons here.
   */
  children?: ReactNode;
};

/**
 * The threshold can be pressed only while the feature is on and its state is known. It is dimmed
 * by isOn alone, so a card that is on but disabled keeps a bright threshold that does not react.
 * Label and percentage are read out as one name, for example a label followed by 20%.
 */
export const SwitchCard = ({
  icon,
  title,
  isOn,
  isDisabled,
  onSwitch,
  threshold,
  children,
}: SwitchCardProps) => (
  <View style={styles.card}>
    <View style={styles.row}>
      {icon && <QORIcon name={icon} size={24} color={colors.white} />}
      <Text style={styles.name}>{title}</Text>
      <DeviceSwitch isOn={isOn} isDisabled={isDisabled} onSwitch={onSwitch} accessibilityLabel={title} />
    </View>
    {threshold && (
      <View style={styles.row}>
        <Text style={styles.label}>{threshold.label}</Text>
        <TouchableOnce
          onPress={threshold.onPress}
          disabled={!isOn || isDisabled}
          hitSlop={8}
          aria-label={`${threshold.label} ${threshold.percent}%`}
          style={[styles.percent, !isOn && styles.off]}
        >
          <Text style={styles.value}>{`${threshold.percent}%`}</Text>
          <QORIcon name="chevron-down" size={14} color={colors.white} />
        </TouchableOnce>
      </View>
    )}
    {children}
  </View>
);

/**
 * The flexible name and label take the spare width, which pushes the switch and the threshold to
 * the right edge.
 */
const styles = StyleSheet.create({
  title: {
    marginTop: 12,
    marginLeft: 4,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 12,
    lineHeight: 16,
    letterSpacing: 1,
    color: colors.lightGrey,
    textTransform: 'uppercase',
  },
  card: { rowGap: 14, padding: 18, borderRadius: 14, backgroundColor: 'rgba(29, 29, 27, 0.92)' },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: 14 },
  name: {
    flex: 1,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 15,
    lineHeight: 20,
    color: colors.white,
  },
  label: {
    flex: 1,
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: 13,
    lineHeight: 19,
    color: colors.lightGrey,
  },
  percent: {
    minWidth: 82,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 6,
    borderRadius: 10,
    backgroundColor: colors.charcoal,
  },
  off: { opacity: 0.25 },
  value: { fontFamily: fontFamilies.MontserratBold, fontSize: 16, color: colors.white },
});
