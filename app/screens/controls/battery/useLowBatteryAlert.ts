import { useState } from 'react';
import type { DeviceRecord } from '#app/foundation/store/records';
import { type BatteryAlert, loadBatteryAlert, noAlert } from './lowBatteryAlert';

/** The alert as it is in force, and the ways to read and to change it. */
export function useLowBatteryAlert(device: DeviceRecord) {
  const [alert, setAlert] = useState(noAlert);
  return {
    alert,
    load: async () => {
      setAlert(await loadBatteryAlert(device));
      return true;
    },
    /** Completes with whether the change was made. */
    change: async (making: Promise<Partial<BatteryAlert> | null>) => {
      const changes = await making;
      if (changes) setAlert((before) => ({ ...before, ...changes }));
      return changes !== null;
    },
  };
}
