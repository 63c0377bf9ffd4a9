import moment, { type Moment } from 'moment';
import { useEffect, useRef, useState } from 'react';

const MINUTE_MS = 60_000;

const nameOf = (day: Moment) => day.format('YYYY-MM-DD');

/** Tells when another day has begun, also one that the phone slept or flew into. */
export function useNextDay(onNextDay: (today: Moment, before: Moment) => void): void {
  const latest = useRef(onNextDay);
  latest.current = onNextDay;
  useEffect(() => {
    let today = moment();
    // After a flight the moment before lies on another day, too.
    let name = nameOf(today);
    const watch = setInterval(() => {
      const before = today;
      today = moment();
      if (name === nameOf(today)) return;
      name = nameOf(today);
      latest.current(today, before);
    }, MINUTE_MS);
    return () => clearInterval(watch);
  }, []);
}

/** A moment of the day under way, for what stays on the screen past midnight. */
export function useToday(): Moment {
  const [today, setToday] = useState(() => moment());
  useNextDay(setToday);
  return today;
}
