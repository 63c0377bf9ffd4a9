/*
 * Turns pointer, wheel, double-click and key events on one element into camera changes. Each
 * change goes to the caller's `move` as a function of the current camera and view size, so no
 * camera is kept here. The handlers for press, drag and release share a map of finger positions; a
 * drag compares the fingers before and after the event and gets a pan and a zoom from them. The
 * returned function drops every listener through one abort signal.
 */
import { type Camera, panned, type Size, zoomed } from './projection';

type Finger = { x: number; y: number };
type Move = (change: (camera: Camera, size: Size) => Camera) => void;

const START = 4;
const KEY_STEP = 60;
/**
 * The steps shift the picture, not the view: ArrowLeft pushes it 60 pixels to the right, which
 * brings what lies further left into sight.
 */
const steps: Record<string, [number, number]> = {
  ArrowLeft: [KEY_STEP, 0],
  ArrowRight: [-KEY_STEP, 0],
  ArrowUp: [0, KEY_STEP],
  ArrowDown: [0, -KEY_STEP],
};

const middleOf = (fingers: Finger[]): Finger => ({
  x: fingers.reduce((sum, { x }) => sum + x, 0) / fingers.length,
  y: fingers.reduce((sum, { y }) => sum + y, 0) / fingers.length,
});

/**
 * At least 1, so that the ratio in `drag` never divides by zero; a single finger gives 1 before
 * and after, hence no zoom.
 */
const spreadOf = ([one, other]: Finger[]) =>
  one && other ? Math.max(1, Math.hypot(one.x - other.x, one.y - other.y)) : 1;

/** One finger moves the map, two zoom it; so do the wheel, a double press and the keys. */
export function connectGestures(element: HTMLElement, move: Move): () => void {
  const stop = new AbortController();
  const { signal } = stop;
  const fingers = new Map<number, Finger>();
  let isMoving = false;

  const at = ({ clientX, clientY }: MouseEvent): Finger => {
    const { left, top } = element.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  };

  const begin = (event: PointerEvent) => {
    if (event.pointerType === 'mouse' && event.button !== 0) return;
    // Reset only by the first finger: when one of two is lifted, the other goes on dragging
    // without a new threshold.
    if (fingers.size === 0) isMoving = false;
    if (fingers.size < 2) fingers.set(event.pointerId, at(event));
  };

  const drag = (event: PointerEvent) => {
    const last = fingers.get(event.pointerId);
    if (!last) return;
    const next = at(event);
    // Until then it may be a press on something that stands on the map.
    if (!isMoving && fingers.size === 1 && Math.hypot(next.x - last.x, next.y - last.y) < START) return;
    if (!isMoving) element.setPointerCapture(event.pointerId);
    isMoving = true;
    const before = [...fingers.values()];
    // The old positions had to be copied before this, as the map keeps only the latest.
    fingers.set(event.pointerId, next);
    const after = [...fingers.values()];
    const [from, to] = [middleOf(before), middleOf(after)];
    // Fingers that go from 100 to 150 pixels apart give 1.5.
    const factor = spreadOf(after) / spreadOf(before);
    // Panning first brings the place from the old middle to the new one; zooming about `to` then
    // holds it there.
    move((camera, size) => zoomed(panned(camera, to.x - from.x, to.y - from.y), factor, to, size));
  };

  const end = ({ pointerId }: PointerEvent) => fingers.delete(pointerId);

  const turnWheel = (event: WheelEvent) => {
    event.preventDefault();
    // Exponential, so equal turns multiply equally: a `deltaY` of 300 halves the scale, -300
    // doubles it.
    move((camera, size) => zoomed(camera, 2 ** (-event.deltaY / 300), at(event), size));
  };

  const pressKey = (event: KeyboardEvent) => {
    const step = steps[event.key];
    const factor = { '+': 2, '=': 2, '-': 0.5 }[event.key];
    // With another key they are the browser's own.
    if ((!step && !factor) || event.ctrlKey || event.metaKey || event.altKey) return;
    event.preventDefault();
    move((camera, size) =>
      step
        ? panned(camera, ...step)
        : zoomed(camera, factor ?? 1, { x: size.width / 2, y: size.height / 2 }, size),
    );
  };

  element.addEventListener('pointerdown', begin, { signal });
  element.addEventListener('pointermove', drag, { signal });
  // On the window, so that a finger lifted outside the element is forgotten too.
  for (const name of ['pointerup', 'pointercancel'] as const) window.addEventListener(name, end, { signal });
  element.addEventListener('wheel', turnWheel, { signal, passive: false });
  element.addEventListener(
    'dblclick',
    (event) => move((camera, size) => zoomed(camera, 2, at(event), size)),
    {
      signal,
    },
  );
  element.addEventListener('keydown', pressKey, { signal });
  return () => stop.abort();
}
