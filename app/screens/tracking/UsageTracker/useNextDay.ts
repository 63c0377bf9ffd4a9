import moment, { type Moment } from 'moment';
import { useEffect, useRef } from 'react';

const MINUTE_MS = 60_000;

/** Tells when another day has begun, also one that the phone slept into. */
export function useNextDay(onNextDay: (today: Moment, before: Moment) => void): void {
  const latest = useRef(onNextDay);
  latest.current = onNextDay;
  useEffect(() => {
    let today = moment();
    const watch = setInterval(() => {
      const before = today;
      today = moment();
      if (!today.isSame(before, 'day')) latest.current(today, before);
    }, MINUTE_MS);
    return () => clearInterval(watch);
  }, []);
}
