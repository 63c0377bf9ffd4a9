import { useEffect, useRef } from 'react';
import { useAppSelector } from '#app/foundation/store/store';

/** Leaves a screen that controls a device when Bluetooth is switched off. */
export function useBluetoothLoss(leave: () => void, { alsoAtOpening = false } = {}): void {
  const isOff = useAppSelector(({ app }) => app.bluetoothEnabled === false);
  const wasOff = useRef(isOff && !alsoAtOpening);
  const latest = useRef(leave);
  latest.current = leave;
  useEffect(() => {
    if (isOff && !wasOff.current) latest.current();
    wasOff.current = isOff;
  }, [isOff]);
}
