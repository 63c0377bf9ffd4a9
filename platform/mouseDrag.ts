/**
 * Lets the mouse drag scrollable content inside `.phone-body`, with listeners on the window. A
 * press only records where and when it happened; the first move beyond the threshold fixes the
 * axis and looks for a scroller, or gives the drag up. Later moves set the scroll offset from the
 * total distance and note the speed, which the release turns into a throw. All three handlers
 * share the one `drag` variable, null when nothing is being dragged.
 */
type Axis = 'x' | 'y';
/**
 * `x` and `y` are where the press began, and `from` is the scroll offset when the scroller was
 * found. `last` and `at` belong to the latest move; `speed` is in pixels per millisecond.
 */
type Drag = {
  id: number;
  x: number;
  y: number;
  scroller: HTMLElement | null;
  from: number;
  axis: Axis;
  speed: number;
  at: number;
  last: number;
};

const START = 5;
/** How far a throw goes on: the distance of so many milliseconds. */
const THROW_MS = 110;

const scrolls = (element: HTMLElement, axis: Axis) => {
  const { overflowX, overflowY } = getComputedStyle(element);
  return axis === 'x'
    ? /auto|scroll/.test(overflowX) && element.scrollWidth > element.clientWidth
    : /auto|scroll/.test(overflowY) && element.scrollHeight > element.clientHeight;
};

/** What a finger would scroll here; nothing where a control has the movement for itself. */
function findScroller(target: Element, axis: Axis): HTMLElement | null {
  // `pan-y` leaves only vertical movement to the browser, so an element with it handles horizontal
  // drags itself, and the other way round.
  const ownAxis = axis === 'x' ? 'pan-y' : 'pan-x';
  for (let element: Element | null = target; element; element = element.parentElement) {
    // Checked from the inside out and before scrolling, so a control stops the search before a
    // scroller around it is reached.
    if (element.role === 'spinbutton') return null;
    if (['none', ownAxis].includes(getComputedStyle(element).touchAction)) return null;
    if (element instanceof HTMLElement && scrolls(element, axis)) return element;
  }
  return null;
}

/** The mouse scrolls the phone's content as a finger does: by dragging it. */
export function connectMouseDrag(): () => void {
  const stop = new AbortController();
  const { signal } = stop;
  let drag: Drag | null = null;

  const begin = (event: PointerEvent) => {
    if (event.pointerType !== 'mouse' || event.button !== 0) return;
    const { clientX: x, clientY: y, pointerId: id, timeStamp: at } = event;
    drag = { id, x, y, scroller: null, from: 0, axis: 'y', speed: 0, at, last: 0 };
  };

  const move = (event: PointerEvent) => {
    if (!drag || event.pointerId !== drag.id) return;
    const dx = event.clientX - drag.x;
    const dy = event.clientY - drag.y;
    if (!drag.scroller) {
      if (Math.hypot(dx, dy) < START) return;
      const axis = Math.abs(dx) > Math.abs(dy) ? 'x' : 'y';
      // Looks under the place of the press, not under the mouse, which may already have left that
      // element.
      const target = document.elementFromPoint(drag.x, drag.y);
      const scroller = target?.closest('.phone-body') ? findScroller(target, axis) : null;
      if (!scroller) {
        drag = null;
        return;
      }
      // Snapping would pull against each small change of the offset; `end` hands it back to the
      // stylesheet.
      scroller.style.scrollSnapType = 'none';
      drag = { ...drag, axis, scroller, from: axis === 'x' ? scroller.scrollLeft : scroller.scrollTop };
    }
    const distance = drag.axis === 'x' ? dx : dy;
    const passed = event.timeStamp - drag.at;
    // Two events can bear the same time; the earlier speed then stays instead of a division by
    // zero.
    if (passed > 0) drag.speed = (distance - drag.last) / passed;
    drag.last = distance;
    drag.at = event.timeStamp;
    // Content follows the mouse: from offset 200, a drag of 30 pixels upwards gives 200 + 30 =
    // 230.
    if (drag.scroller) drag.scroller[drag.axis === 'x' ? 'scrollLeft' : 'scrollTop'] = drag.from - distance;
  };

  const end = (event: PointerEvent) => {
    const ended = drag;
    drag = null;
    if (!ended?.scroller || event.pointerId !== ended.id) return;
    // A mouse held still for 50 milliseconds or more before the release throws nothing. Otherwise
    // a speed of -0.5 scrolls 55 pixels further.
    const isThrown = event.timeStamp - ended.at < 50;
    const further = isThrown ? -ended.speed * THROW_MS : 0;
    ended.scroller.style.scrollSnapType = '';
    ended.scroller.scrollBy({ [ended.axis === 'x' ? 'left' : 'top']: further, behavior: 'smooth' });
    // The press that the drag began with presses nothing.
    const swallow = (click: Event) => click.stopPropagation();
    window.addEventListener('click', swallow, { capture: true, once: true });
    // If the release brings no click, the listener must go, or it would swallow the next real one.
    setTimeout(() => window.removeEventListener('click', swallow, { capture: true }));
  };

  window.addEventListener('pointerdown', begin, { signal });
  window.addEventListener('pointermove', move, { signal });
  window.addEventListener('pointerup', end, { signal });
  window.addEventListener('pointercancel', end, { signal });
  return () => stop.abort();
}
