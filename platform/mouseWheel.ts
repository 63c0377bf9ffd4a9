/**
 * Whether it comes from a wheel that turns by notches, and not from fingers on a track pad: those move by pixels, which
 * the older figure of the same event repeats threefold.
 */
function isNotch(event: WheelEvent): boolean {
  // Asked first, or Firefox tells pixels for every wheel.
  if (event.deltaMode === WheelEvent.DOM_DELTA_LINE) return true;
  const { wheelDeltaY = 0 } = event as { wheelDeltaY?: number };
  return wheelDeltaY !== 0 && wheelDeltaY % 120 === 0 && wheelDeltaY !== -3 * event.deltaY;
}

/** One notch turns a picker by one entry, as an arrow key does: it scrolls as far as three. */
export function connectMouseWheel(): () => void {
  const stop = new AbortController();
  const turn = (event: WheelEvent) => {
    const picker = event.target instanceof Element && event.target.closest('[role="spinbutton"]');
    if (!picker || event.ctrlKey || !isNotch(event) || event.deltaY === 0) return;
    event.preventDefault();
    const key = event.deltaY > 0 ? 'ArrowDown' : 'ArrowUp';
    picker.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
  };
  window.addEventListener('wheel', turn, { signal: stop.signal, passive: false });
  return () => stop.abort();
}
