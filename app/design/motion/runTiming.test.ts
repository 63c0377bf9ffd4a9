/*
 * Drives runTiming and playProgram with a clock moved by hand, so positions can be checked at
 * exact times.
 */
import { expect, test, vi } from 'vitest';
import { type AnimationClock, animatedNumber, playProgram, runTiming } from './runTiming';

function handClock() {
  const listeners = new Set<() => void>();
  // Must not start at 0, because runTiming reads a last time of 0 as "not started yet" and would
  // lose the first frame.
  let now = 1000;
  let isRunning = false;
  const clock: AnimationClock = {
    isRunning: () => isRunning,
    time: () => now,
    start: () => {
      isRunning = true;
    },
    stop: () => {
      isRunning = false;
    },
    subscribe: (onFrame) => {
      listeners.add(onFrame);
      return () => listeners.delete(onFrame);
    },
  };
  const frame = (ms: number) => {
    now += ms;
    // Time passes even while the clock is stopped, but listeners hear of it only while it runs.
    if (isRunning) for (const listener of [...listeners]) listener();
  };
  return { clock, frame };
}

test('a run ends at its old target; a new one then goes on from there', () => {
  const { clock, frame } = handClock();
  const value = animatedNumber(0);
  const target = animatedNumber(100);
  const onComplete = vi.fn();
  const program = runTiming(clock, value, target, true, { onComplete });
  playProgram(clock, program, value, [target]);
  frame(150);
  expect(value.get()).toBeCloseTo(50);
  // The running program keeps its target of 100, so this change has no effect on it.
  target.set(0);
  frame(150);
  expect(value.get()).toBe(100);
  expect(onComplete).toHaveBeenCalledExactlyOnceWith(100);
  expect(clock.isRunning()).toBe(false);

  // The clock has stopped, so this starts a new run from 100: 60 of 300 ms is a fifth of the way
  // to 200.
  target.set(200);
  frame(60);
  expect(value.get()).toBeCloseTo(120);
});

test('a closed gate holds the run still, and its time does not count', () => {
  const { clock, frame } = handClock();
  const value = animatedNumber(0);
  const gate = animatedNumber(1);
  playProgram(clock, runTiming(clock, value, 90, true, {}, gate), value, [gate]);
  frame(100);
  gate.set(0);
  // These 500 ms are skipped: the value stays at 30, and 100 ms after reopening it is at 60.
  frame(500);
  expect(value.get()).toBeCloseTo(30);
  gate.set(1);
  frame(100);
  expect(value.get()).toBeCloseTo(60);
  frame(100);
  expect(value.get()).toBe(90);
});
