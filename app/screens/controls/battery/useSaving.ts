/*
 * Connects the saving control to the store, the device and the backend, and gives a component the
 * state to show together with the control. The control is built once and outlives renders, so
 * whatever may change is reached through the store or a ref. Its show callback is the state
 * setter, which is how each reading reaches the screen. Changes in the device record start a new
 * reading after a short calm.
 */
import { useEffect, useRef, useState } from 'react';
import type { MarketCloudConfig } from '#app/device/cloudPresets';
import { getCloudInfo } from '#app/device/sdk/deviceReads';
import { setCloudInfo } from '#app/device/sdk/deviceSettings';
import { DeviceProfiles } from '#app/foundation/devices';
import { devicesActions } from '#app/foundation/store/actions';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { answerInTime } from '../device/answers';
import { thingOf } from '../device/thingOf';
import { type Saving, savingOf } from './saving';
import { createSavingControl } from './savingControl';

/**
 * A burst of record changes closer together than this leads to one reading, after the last of
 * them.
 */
const CALM_MS = 500;

async function mirrorSaver(deviceAddress: string, { isSaverOn, threshold }: Saving): Promise<void> {
  const thing = await thingOf({ deviceAddress });
  // The threshold is written only once the first update has completed; if that one throws, the
  // threshold is not sent.
  await thing.updateProperty('BATTERY_SAVER_ENABLED', isSaverOn);
  await thing.updateProperty('BATTERY_SAVER_THRESHOLD', String(threshold));
}

/** How the device saves its battery, read again whenever it reports a change. */
export function useSaving(
  device: DeviceRecord,
  config: MarketCloudConfig,
  askToEndSaver: () => Promise<boolean>,
) {
  const { deviceAddress, type = DeviceProfiles.ZARQ_2_PLUS } = device;
  const [saving, setSaving] = useState(() => savingOf(device));
  const ask = useRef(askToEndSaver);
  // Renewed at each render, so the control, built at the first, asks with the newest callback.
  ask.current = askToEndSaver;
  const [control] = useState(() =>
    createSavingControl({
      // Looked up at each call, because the control needs the record as it is after its own
      // updates; the first render's device serves only when the store has none.
      device: () => getStoreDeviceByAddress(store.getState(), deviceAddress) ?? device,
      config,
      getCloudInfo: () => answerInTime(() => getCloudInfo(type, deviceAddress)),
      setCloudInfo: (...command) => answerInTime(() => setCloudInfo(...command)),
      updateDevice: (changes) => store.dispatch(devicesActions.updateDevice(deviceAddress, changes)),
      mirrorSaver: (wanted) => mirrorSaver(deviceAddress, wanted),
      askToEndSaver: () => ask.current(),
      show: setSaving,
    }),
  );

  const { cloudLevel, level, batterySavingEnabled, batterySavingOn, batterySavingThresholdValue } = device;
  // biome-ignore lint/correctness/useExhaustiveDependencies: any of these can tell of another way to save.
  useEffect(() => {
    // Also runs after mounting, so the state taken from the record is soon replaced by the
    // device's own answer.
    const timer = setTimeout(control.refresh, CALM_MS);
    return () => clearTimeout(timer);
  }, [cloudLevel, level, batterySavingEnabled, batterySavingOn, batterySavingThresholdValue]);

  return [saving, control] as const;
}
