/*
 * Shows the colours offered for a device as a group of radio swatches and stores the one that is
 * picked. The choices come from coloursFor. A pick goes to local state, which marks the swatch,
 * and to the device record in the store, then on to analytics and the user settings. Swatches
 * respond only while the device is reachable.
 */
import { type RefObject, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import type { CustomLoaderHandle } from '#app/design/feedback/CustomLoader';
import {
  getImageFromDeviceColor,
  IMAGE_MARKET_TYPE_CA_LIGHT,
  IMAGE_TYPE_COLOR_SELECTOR,
} from '#app/design/images/DeviceImageRegistry';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, ScaledValue } from '#app/design/tokens';
import { type DeviceSkinColor, DeviceSkinColors } from '#app/foundation/devices';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import type { Market } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { getHashedSerialNumber } from '#app/services/crm/deviceReports';
import { coloursFor } from './colourChoice';

type DeviceColoursProps = {
  tenant: Market;
  /**
   * Without a record the row is still drawn, but a pick does nothing.
   */
  device?: DeviceRecord | null;
  isReachable: boolean;
  loaderRef: RefObject<CustomLoaderHandle | null>;
  accessibilityLabel: string;
};

/**
 * How long the loader shows after a pick, in milliseconds. The time is fixed and does not depend
 * on reportColour.
 */
const LOADER_MS = 200;

/**
 * The serial number goes through getHashedSerialNumber first, and the value sent carries that
 * result instead of the stored number.
 */
async function reportColour(device: DeviceRecord, color: DeviceSkinColor): Promise<void> {
  const serialNumber = await getHashedSerialNumber(device.serialNumber);
  const value = { serialNumber, color };
  await setUserSettings({ settingName: CRMEnrichmentKeys.DEVICE_COLOUR_CHANGED, value }, true);
}

/** Only the app wears the colour; the device is not told. */
export function DeviceColours({
  tenant,
  device,
  isReachable,
  loaderRef,
  accessibilityLabel,
}: DeviceColoursProps) {
  const words = useSpokenWords();
  // The record is read for the first render only; from then on choose moves the mark. A record
  // without a colour starts as black.
  const [chosen, setChosen] = useState(device?.deviceColor ?? DeviceSkinColors.SKIN_COLOR_BLACK);

  const choose = (color: DeviceSkinColor) => {
    if (!device) return;
    loaderRef.current?.setLoading(true);
    // The ref is read again when the timer fires. If the loader has been unmounted in those 200
    // ms, the ref is null and the call is skipped.
    setTimeout(() => loaderRef.current?.setLoading(false), LOADER_MS);
    setChosen(color);
    // Stored before the report is sent and without waiting for it, so the colour changes in the
    // app however long the request takes.
    store.dispatch(devicesActions.updateDevice(device.deviceAddress, { deviceColor: color }));
    new AnalyticsHelper().logFirebaseEventFormChanged(Events.DEVICE_SETTINGS_DEVICE_COLOR, color);
    void reportColour(device, color);
  };

  // The lower opacity only looks disabled and blocks no touches, so the swatches also check
  // isReachable themselves.
  return (
    <View
      role="radiogroup"
      aria-label={accessibilityLabel}
      style={[styles.row, !isReachable && styles.faint]}
    >
      {coloursFor(tenant, device).map((color) => {
        // The chosen swatch is disabled too, which keeps a press on it from storing and reporting
        // the same colour again. Its picture is hidden from screen readers because the button
        // around it already speaks the colour.
        const isChosen = color === chosen;
        return (
          <TouchableOnce
            key={color}
            role="radio"
            aria-checked={isChosen}
            aria-label={words[color]}
            disabled={isChosen || !isReachable}
            onPress={() => choose(color)}
            style={[styles.swatch, isChosen && styles.chosen]}
          >
            <Image
              source={getImageFromDeviceColor(
                color,
                IMAGE_TYPE_COLOR_SELECTOR,
                isChosen,
                IMAGE_MARKET_TYPE_CA_LIGHT,
                device?.type,
              )}
              resizeMode="contain"
              style={styles.picture}
              aria-hidden
            />
          </TouchableOnce>
        );
      })}
    </View>
  );
}

/**
 * Swatches carry a transparent border as wide as the mint one, so choosing changes just the border
 * colour and the picture does not shift.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: ScaledValue(10), marginLeft: -ScaledValue(8) },
  faint: { opacity: 0.5 },
  swatch: {
    width: ScaledValue(72),
    height: ScaledValue(72),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: ScaledValue(12),
  },
  chosen: { borderColor: colors.mint },
  picture: { width: ScaledValue(60), height: ScaledValue(60) },
});
