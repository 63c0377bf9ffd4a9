/** Applies at most one value in each span of time: the first at once, the last of the others when it ends. */
export function throttle<Value>(apply: (value: Value) => void, spanMs: number) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiting: { value: Value } | null = null;

  const begin = (value: Value) => {
    apply(value);
    timer = setTimeout(() => {
      timer = undefined;
      const next = waiting;
      waiting = null;
      if (next) begin(next.value);
    }, spanMs);
  };

  return {
    set(value: Value) {
      if (timer) waiting = { value };
      else begin(value);
    },
    stop: () => clearTimeout(timer),
  };
}
