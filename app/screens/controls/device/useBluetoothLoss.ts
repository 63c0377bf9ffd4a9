import { useEffect, useRef } from 'react';
import { useAppSelector } from '#app/foundation/store/store';

/** Without Bluetooth nothing can be controlled. */
export function useBluetoothLoss(leave: () => void): void {
  const isOff = useAppSelector(({ app }) => app.bluetoothEnabled === false);
  const latest = useRef(leave);
  latest.current = leave;
  useEffect(() => {
    if (isOff) latest.current();
  }, [isOff]);
}
