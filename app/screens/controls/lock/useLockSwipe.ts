import { useEffect, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { held, type LockTravel } from './lockTravel';

type LockSwipe = {
  travel: LockTravel;
  isLocked: boolean;
  isDisabled: boolean;
  /** Only for a state that the knob did not have before. */
  onSwipe: (locked: boolean) => void;
};

const SETTLE_MS = 180;

/** A knob that a finger drags to one of two ends; until it is let go it tells nobody. */
export function useLockSwipe({ travel, isLocked, isDisabled, onSwipe }: LockSwipe) {
  const restsAt = isLocked ? travel.lockedAt : travel.unlockedAt;
  const [offset] = useState(() => new Animated.Value(restsAt));
  const latest = useRef({ travel, isLocked, isDisabled, onSwipe, restsAt });
  latest.current = { travel, isLocked, isDisabled, onSwipe, restsAt };

  const moveTo = (place: number) =>
    Animated.timing(offset, { toValue: place, duration: SETTLE_MS, useNativeDriver: true }).start();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the knob follows its resting place.
  useEffect(() => moveTo(restsAt), [restsAt]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a drag outlives the renders that it causes.
  const panHandlers = useMemo(() => {
    const back = () => moveTo(latest.current.restsAt);
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        !latest.current.isDisabled && Math.abs(dx) > 3 && Math.abs(dx) > Math.abs(dy),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { dx }) =>
        offset.setValue(held(latest.current.restsAt + dx, latest.current.travel)),
      onPanResponderRelease: (_, { dx }) => {
        const { travel: ends, isLocked: wasLocked, restsAt: start } = latest.current;
        const locks = start + dx >= ends.locksFrom;
        if (locks !== wasLocked) latest.current.onSwipe(locks);
        // By then the host has said whether it takes the swipe.
        requestAnimationFrame(back);
      },
      onPanResponderTerminate: back,
    }).panHandlers;
  }, []);

  return { offset, panHandlers };
}
