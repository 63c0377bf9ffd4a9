import { useState } from 'react';
import type { DeviceRecord } from '#app/foundation/store/records';
import { type BatteryAlert, loadBatteryAlert, noAlert } from './lowBatteryAlert';

/** The alert as it is in force, and the ways to read and to change it. */
export function useLowBatteryAlert(device: DeviceRecord) {
  const [alert, setAlert] = useState(noAlert);
  const [isKnown, setIsKnown] = useState(false);
  return {
    alert,
    isKnown,
    load: async () => {
      setIsKnown(false);
      try {
        setAlert(await loadBatteryAlert(device));
      } catch {
        // What was shown stays, and can be changed.
      }
      setIsKnown(true);
    },
    /** Completes with whether the change was made. */
    change: async (making: Promise<Partial<BatteryAlert> | null>) => {
      const changes = await making;
      if (changes) setAlert((before) => ({ ...before, ...changes }));
      return changes !== null;
    },
  };
}
