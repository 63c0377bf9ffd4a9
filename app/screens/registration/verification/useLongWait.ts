import { useEffect, useRef, useState } from 'react';

const PATIENCE_MS = 15_000;

/** Turns true once a wait has become long, if that is to be told, and ends with the wait. */
export function useLongWait(isWaiting: boolean, isTold: boolean, onLong?: () => void): boolean {
  const [isLong, setIsLong] = useState(false);
  const latest = useRef(onLong);
  latest.current = onLong;

  useEffect(() => {
    if (!isTold) return;
    const timer = setTimeout(() => {
      setIsLong(true);
      latest.current?.();
    }, PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isTold]);

  return isLong && isWaiting;
}
