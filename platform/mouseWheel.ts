/**
 * By how many notches a wheel has turned, which a busy browser adds up; none for fingers on a track pad: those move by
 * pixels, which the older figure of the same event repeats threefold.
 */
function countNotches(event: WheelEvent): number {
  // Asked first, or Firefox tells pixels for every wheel.
  const isByLines = event.deltaMode === WheelEvent.DOM_DELTA_LINE;
  const { wheelDeltaY = 0 } = event as { wheelDeltaY?: number };
  const notches = Math.abs(wheelDeltaY) / 120;
  if (isByLines) return Math.max(1, Math.round(notches));
  return Number.isInteger(notches) && wheelDeltaY !== -3 * event.deltaY ? notches : 0;
}

/** One notch turns a picker by one entry, as an arrow key does: it scrolls as far as three. */
export function connectMouseWheel(): () => void {
  const stop = new AbortController();
  const turn = (event: WheelEvent) => {
    const picker = event.target instanceof Element && event.target.closest('[role="spinbutton"]');
    if (!picker || event.ctrlKey) return;
    const notches = countNotches(event);
    if (notches === 0 || event.deltaY === 0) return;
    event.preventDefault();
    const key = event.deltaY > 0 ? 'ArrowDown' : 'ArrowUp';
    for (let notch = 0; notch < notches; notch += 1)
      picker.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
  };
  window.addEventListener('wheel', turn, { signal: stop.signal, passive: false });
  return () => stop.abort();
}
