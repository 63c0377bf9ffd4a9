/*
 * Shows the battery level of a device as a ring with an icon and as a large percentage. Charging
 * and low power mode give it a special look, but only while the device can be reached.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getIconBatteryFromPercentage } from '#app/design/icons/levelIcons';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledValue } from '#app/design/tokens';
import type { DeviceRecord } from '#app/foundation/store/records';
import { CircularProgress } from '../battery/CircularProgress';

type BatteryHeadProps = { device: DeviceRecord; isReachable: boolean; isLowPower: boolean };

export function BatteryHead({ device, isReachable, isLowPower }: BatteryHeadProps) {
  // A record without a level is drawn as 0%.
  const { level = 0, isCharging } = device;
  // The strict comparison keeps a charging state that is missing from counting as charging.
  const isSpecial = isReachable && (isCharging === true || isLowPower);
  // Out of reach, the plain icon stands in for one that depends on the level, while ring and
  // number go on showing the recorded level. Only the number is rounded: 49.6 reads as 50.
  const icon = isReachable ? getIconBatteryFromPercentage(level, isSpecial) : 'battery';
  return (
    <View style={styles.head}>
      <CircularProgress
        size={ScaledValue(110)}
        strokeWidth={ScaledValue(5)}
        percentage={level}
        strokeColor={isSpecial ? colors.white : undefined}
      >
        <QORIcon name={icon} size={ScaledValue(48)} color={colors.white} />
      </CircularProgress>
      <Text style={styles.level}>
        {Math.round(level)}
        <Text style={styles.sign}>%</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 24,
    paddingTop: 22,
    paddingBottom: 10,
  },
  level: {
    fontFamily: fontFamilies.MontserratLight,
    fontSize: ScaledFont(66),
    letterSpacing: -2,
    color: colors.white,
    fontVariant: ['tabular-nums'],
  },
  sign: { fontSize: ScaledFont(30), color: 'rgba(255, 255, 255, 0.7)' },
});
