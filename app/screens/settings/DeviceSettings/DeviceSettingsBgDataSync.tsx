/*
 * Shows a toggle for background sync and saves a change by writing it to the device and reading it
 * back. The displayed value comes from useSavedLevel, which is given writeSync as its way to save.
 * A value reaches the device record in the store only after the device has confirmed it.
 */
import type { RefObject } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import type { CustomLoaderHandle } from '#app/design/feedback/CustomLoader';
import { Toggle } from '#app/design/pickers/Toggle';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { isBackgroundSyncEnabled } from '#app/device/sdk/deviceReads';
import { setBackgroundSyncEnabled } from '#app/device/sdk/deviceSettings';
import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { HintedSection } from '../rows/HintedSection';
import { useSavedLevel } from './useSavedLevel';

type DeviceSettingsBgDataSyncProps = {
  aemData: AemData;
  device?: DeviceRecord | null;
  isReachable: boolean;
  loaderRef: RefObject<CustomLoaderHandle | null>;
};

/** The command itself is never answered, so the device is asked what it made of it. */
async function writeSync(deviceAddress: string, isOn: boolean): Promise<ResultPair<boolean>> {
  // This has to come before the read below, which would otherwise report the setting from before
  // the change.
  setBackgroundSyncEnabled(deviceAddress, isOn);
  const [isOnNow, error] = await isBackgroundSyncEnabled(deviceAddress);
  // A failed read and a differing answer both count as failure. Asked for true and told false, the
  // function ends here and the record keeps its old value.
  if (error || isOnNow !== isOn) return fail(error);
  // Only a confirmed value gets this far, so the record does not run ahead of the device.
  store.dispatch(devicesActions.updateDevice(deviceAddress, { backgroundSyncEnabled: isOn }));
  return ok(isOn);
}

/** Lets the device send its data while the app is not open. */
export function DeviceSettingsBgDataSync({
  aemData,
  device,
  isReachable,
  loaderRef,
}: DeviceSettingsBgDataSyncProps) {
  // The strict comparison turns a missing record or an unset field into off, so the toggle always
  // has a definite starting value.
  const [isOn, save] = useSavedLevel<boolean>(
    device?.backgroundSyncEnabled === true,
    'companion_app',
    loaderRef,
    (next) => writeSync(device?.deviceAddress ?? '', next),
  );
  // Used twice, as the visible text beside the toggle and as its spoken label, so the two cannot
  // drift apart.
  const label = getAemRawCtaItemLabel(aemData.COMPANION_BACKGROUND_DATA_BTN);

  return (
    <HintedSection
      titleText={getAemRawTextLabel(aemData.COMPANION_DATA_IN_BACKGROUND)}
      hintText={getAemRawTextLabel(aemData.COMPANION_DATA_UPDATING_CONTENT_TWO)}
    >
      <View style={styles.row}>
        <Text style={styles.label}>{label}</Text>
        <Toggle isOn={isOn} disable={!isReachable} onToggle={save} accessibilityLabel={label} />
      </View>
    </HintedSection>
  );
}

/**
 * The label takes the free width, which puts the toggle at the right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(16), minHeight: 44 },
  label: {
    flex: 1,
    fontFamily: fontFamilies.MontserratMedium,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
});
