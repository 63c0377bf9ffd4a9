import { useEffect, useRef, useState } from 'react';
import type { CustomLoaderHandle } from '#app/design/feedback/CustomLoader';

const PATIENCE_MS = 700;

/** Keeps the controls still while the device works, and covers the screen once that takes a while. */
export function useCover() {
  const loader = useRef<CustomLoaderHandle>(null);
  const [running, setRunning] = useState(0);
  const isBusy = running > 0;

  useEffect(() => {
    if (!isBusy) return;
    const timer = setTimeout(() => loader.current?.setLoading(true), PATIENCE_MS);
    return () => {
      clearTimeout(timer);
      loader.current?.setLoading(false);
    };
  }, [isBusy]);

  const run = async (work: () => Promise<boolean>): Promise<boolean> => {
    setRunning((count) => count + 1);
    try {
      return await work();
    } catch {
      // Whatever went wrong, the change was not made.
      return false;
    } finally {
      setRunning((count) => count - 1);
    }
  };
  return { loader, isBusy, run };
}
