/*
 * Gives a screen a number that starts at 0 and grows by one every 3 seconds once the running
 * interactions are over, until the screen unmounts.
 */
import { useEffect, useState } from 'react';
import { runAfterInteractions } from '#platform/interactions';

const TURN_MS = 3000;

/** Counts the turns since the screen has opened. */
export function useTakingTurns(): number {
  const [turn, setTurn] = useState(0);
  useEffect(() => {
    let timer: ReturnType<typeof setInterval>;
    const opening = runAfterInteractions(() => {
      timer = setInterval(() => setTurn((before) => before + 1), TURN_MS);
    });
    // If the unmount comes first, cancel keeps the interval from being started, and clearInterval
    // does nothing with the still undefined timer.
    return () => {
      opening.cancel();
      clearInterval(timer);
    };
  }, []);
  return turn;
}
