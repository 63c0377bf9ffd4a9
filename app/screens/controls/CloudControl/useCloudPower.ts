/*
 * Ties one device's power control to React. The control's `show` sets the rendered level, its
 * reads and commands go to the device through `answerInTime`, and a changed level or saver in the
 * record reaches it through `follow`.
 */
import { useEffect, useRef, useState } from 'react';
import { getCloudInfo } from '#app/device/sdk/deviceReads';
import { setCloudInfo } from '#app/device/sdk/deviceSettings';
import { DeviceProfiles } from '#app/foundation/devices';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { answerInTime } from '../device/answers';
import { createCloudPower, levelOf } from './cloudPower';
import { wattsOf } from './presets';

/** The level shown for the device, in tenths of a watt, and the ways to change it. */
export function useCloudPower(device: DeviceRecord, lowPowerLevel: number, onRefused: () => void) {
  const { deviceAddress, type = DeviceProfiles.ZARQ_2_PLUS, cloudLevel, batterySavingEnabled } = device;
  const [level, setLevel] = useState(levelOf(device));
  // The control outlives the render that made it; through the ref it reaches the latest callback.
  const refuse = useRef(onRefused);
  refuse.current = onRefused;
  // Made once: address, type and low power level stay those of the first render, so another device
  // needs a fresh mount.
  const [power] = useState(() =>
    createCloudPower({
      device: () => getStoreDeviceByAddress(store.getState(), deviceAddress) ?? device,
      lowPowerLevel,
      getCloudInfo: () => answerInTime(() => getCloudInfo(type, deviceAddress)),
      setCloudInfo: (...command) => answerInTime(() => setCloudInfo(...command)),
      show: setLevel,
      onTaken: (taken) =>
        new AnalyticsHelper().logFirebaseEventFormChanged('power_level', `${wattsOf(taken)}W`),
      onRefused: () => refuse.current(),
    }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: only these two can have been changed on the device.
  useEffect(power.follow, [cloudLevel, batterySavingEnabled]);

  // A count, not a flag, because calls may overlap: after two, the first to complete leaves 1 and
  // the waiting goes on.
  const [unanswered, setUnanswered] = useState(0);
  const finish = async (saver?: boolean) => {
    setUnanswered((count) => count + 1);
    await power.finish(saver);
    setUnanswered((count) => count - 1);
  };
  // `finish` must follow the spread to replace the control's own.
  return { level, isWaiting: unanswered > 0, ...power, finish };
}
