import { useEffect, useState } from 'react';
import { WHEEL_STOPPED, wheelSwipes } from '#app/design/pickers/wheelSwipes';

const CALM_MS = 300;

/** True from the moment that a wheel starts to turn until shortly after it has stopped. */
export function useWheelsMoving(): boolean {
  const [isMoving, setIsMoving] = useState(false);
  useEffect(() => {
    let calming: ReturnType<typeof setTimeout>;
    const stop = wheelSwipes.subscribe(({ what }) => {
      clearTimeout(calming);
      if (what === WHEEL_STOPPED) calming = setTimeout(() => setIsMoving(false), CALM_MS);
      else setIsMoving(true);
    });
    return () => {
      clearTimeout(calming);
      stop();
    };
  }, []);
  return isMoving;
}
