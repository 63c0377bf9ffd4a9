import { Animated } from 'react-native';

/** A number that views can follow, and that programs read and write. */
export type AnimatedNumber = {
  get(): number;
  set(value: number): void;
  subscribe(listener: () => void): () => void;
  /** For the styles of animated views. */
  readonly node: Animated.Value;
};

export function animatedNumber(initial: number): AnimatedNumber {
  const node = new Animated.Value(initial);
  const listeners = new Set<() => void>();
  let current = initial;
  return {
    node,
    get: () => current,
    set(value) {
      if (value === current) return;
      current = value;
      node.setValue(value);
      for (const listener of [...listeners]) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}

export type AnimationClock = {
  isRunning(): boolean;
  time(): number;
  start(): void;
  stop(): void;
  subscribe(onFrame: () => void): () => void;
};

/** Ticks with the screen's frames while it runs. */
export function animationClock(): AnimationClock {
  const listeners = new Set<() => void>();
  let frame: number | null = null;
  const tick = () => {
    frame = requestAnimationFrame(tick);
    for (const listener of [...listeners]) listener();
  };
  return {
    isRunning: () => frame !== null,
    time: () => performance.now(),
    start: () => {
      frame ??= requestAnimationFrame(tick);
    },
    stop: () => {
      if (frame !== null) cancelAnimationFrame(frame);
      frame = null;
    },
    subscribe(onFrame) {
      listeners.add(onFrame);
      return () => {
        listeners.delete(onFrame);
      };
    },
  };
}

export type TimingConfig = {
  duration?: number;
  easing?: (progress: number) => number;
  onComplete?: (position: number) => void;
};

export type AnimationProgram = { evaluate(): number };

/**
 * A program that moves a value to its target while the clock runs and stands still while the gate is closed.
 * Its caller writes the result back into `from`, so that every run starts where the one before it ended.
 */
export function runTiming(
  clock: AnimationClock,
  from: AnimatedNumber,
  to: number | AnimatedNumber,
  startsClock = true,
  { duration = 300, easing = (progress) => progress, onComplete }: TimingConfig = {},
  gate: AnimatedNumber = animatedNumber(1),
): AnimationProgram {
  let run = { target: 0, position: 0, elapsed: 0, lastTime: 0, isFinished: false };

  const step = () => {
    if (run.isFinished) return;
    const now = clock.time();
    const before = easing(run.elapsed / duration);
    run.elapsed += now - (run.lastTime || now);
    run.lastTime = now;
    if (run.elapsed >= duration) {
      run.position = run.target;
      run.isFinished = true;
      return;
    }
    const start = run.target - (run.target - run.position) / (1 - before || 1);
    run.position = start + (run.target - start) * easing(run.elapsed / duration);
  };

  return {
    evaluate() {
      if (!clock.isRunning()) {
        const target = typeof to === 'number' ? to : to.get();
        run = { target, position: from.get(), elapsed: 0, lastTime: 0, isFinished: false };
        if (startsClock) clock.start();
      } else if (gate.get() === 1) {
        run.position = from.get();
      } else {
        run.lastTime = clock.time();
      }
      step();
      if (run.isFinished) {
        if (startsClock) clock.stop();
        onComplete?.(run.position);
      }
      return run.position;
    },
  };
}

/** Keeps a value at the program's result: now, on every frame of the clock and when a value it reads changes. */
export function playProgram(
  clock: AnimationClock,
  program: AnimationProgram,
  value: AnimatedNumber,
  reads: readonly AnimatedNumber[] = [],
): () => void {
  const evaluate = () => value.set(program.evaluate());
  const stops = [clock.subscribe(evaluate), ...reads.map((read) => read.subscribe(evaluate))];
  evaluate();
  return () => {
    for (const stop of stops) stop();
    clock.stop();
  };
}
