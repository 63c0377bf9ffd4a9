import { useRef } from 'react';
import type { CustomLoaderHandle } from '#app/design/feedback/CustomLoader';
import { maintenance } from '#app/services/http/maintenance';

/** Gives true when the work has succeeded. */
export type RunCovered = (work: () => Promise<unknown>) => Promise<boolean>;

const endOfMaintenance = () =>
  new Promise<void>((resolve) => {
    const stop = maintenance.onOver(() => {
      stop();
      resolve();
    });
  });

/**
 * Covers the screen with a loader while something is read or saved. A failure stays up until the user closes it, which
 * leads to `onClose`; work whose loader the user has closed has nothing more to say.
 */
export function useCoveredWork(onClose: () => void) {
  const ref = useRef<CustomLoaderHandle>(null);
  const latest = useRef(0);

  const runCovered: RunCovered = async (work) => {
    latest.current += 1;
    const run = latest.current;
    const isLatest = () => run === latest.current;
    ref.current?.setError(false);
    ref.current?.setLoading(true);
    try {
      await work();
      if (isLatest()) ref.current?.setLoading(false);
      return true;
    } catch {
      if (!isLatest()) return false;
      if (maintenance.isShown()) {
        // Its page has told why; the user finds the work done after it.
        await endOfMaintenance();
        return isLatest() && runCovered(work);
      }
      ref.current?.setError(true);
      return false;
    }
  };

  const close = () => {
    latest.current += 1;
    onClose();
  };
  return { loader: { ref, onClose: close }, runCovered };
}
