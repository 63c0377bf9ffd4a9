/*
 * Draws the top of the drawer: a handle, a row with connection and battery badges, and the
 * device's name below. Each of the three sits in its own touch wrapper, whose press sends one
 * analytics click and leaves the drawer as it is. The badges and the name get the device's address
 * and look up the rest themselves.
 */
import { StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { TouchableWithoutFeedbackEx } from '#app/design/buttons/TouchableOpacityEx';
import { ThemedGradient } from '#app/design/gradients/ThemedGradient';
import { colors, ScaledFont, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { DeviceConnectionStatusBadge } from '#app/screens/pairing/DeviceConnectionStatusBadge';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { DeviceBatteryLevelBadge } from '../devices/DeviceBatteryLevelBadge';
import { DeviceControlName } from './DeviceControlName';
import { SHEET_RADIUS } from './SnapSheet';

/**
 * Takes the target while rendering and returns the press handler, so nothing is logged until a
 * touch happens; calling the logger directly in onPress would count every render.
 */
const report = (target: string) => () => new AnalyticsHelper().logFirebaseEventClick(target);

/** The device's state and name; where people touch it is counted, nothing else happens. */
export function DrawerHeader({ deviceAddress, aemData }: { deviceAddress: string | null; aemData: AemData }) {
  // A theme without homeDrawer or header passes an undefined gradient on instead of throwing.
  const { homeDrawer } = useCurrentTheme();
  return (
    <ThemedGradient gradient={homeDrawer?.header?.background} style={styles.header}>
      <View style={styles.handle} />
      <View style={styles.states}>
        <TouchableWithoutFeedbackEx role="none" tabIndex={-1} onPress={report('connected_status')}>
          <DeviceConnectionStatusBadge
            deviceAddress={deviceAddress}
            aemData={aemData}
            textStyle={styles.state}
          />
        </TouchableWithoutFeedbackEx>
        <TouchableWithoutFeedbackEx role="none" tabIndex={-1} onPress={report('battery')}>
          <DeviceBatteryLevelBadge deviceAddress={deviceAddress} />
        </TouchableWithoutFeedbackEx>
      </View>
      <TouchableWithoutFeedbackEx role="none" tabIndex={-1} onPress={report(Events.DEVICE_SETTINGS_NAME)}>
        <DeviceControlName deviceAddress={deviceAddress} />
      </TouchableWithoutFeedbackEx>
    </ThemedGradient>
  );
}

/**
 * The header paints its own background over the sheet's top edge, so it has to share SHEET_RADIUS,
 * or its corners would not follow the sheet's.
 */
const styles = StyleSheet.create({
  header: {
    paddingHorizontal: 26,
    paddingTop: 8,
    paddingBottom: 12,
    borderTopLeftRadius: SHEET_RADIUS,
    borderTopRightRadius: SHEET_RADIUS,
  },
  handle: {
    width: 66,
    height: 3,
    borderRadius: 2,
    marginBottom: 10,
    alignSelf: 'center',
    backgroundColor: colors.darkGrey,
  },
  states: {
    height: ScaledValue(32),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  // Readable on low screens too.
  state: { fontSize: ScaledFont(10) },
});
