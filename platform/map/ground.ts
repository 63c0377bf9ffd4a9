import type { Camera, Size } from './projection';

export type GroundColors = { ground: string; line: string; point: string };

const SMALLEST_FIELD = 40;
const FULL_STRENGTH = 4 * SMALLEST_FIELD;

/**
 * A net that grows finer as one comes closer. It claims no streets that it doesn't know, but shows how the view
 * moves and where in it a place lies.
 */
export function drawGround(
  canvas: HTMLCanvasElement,
  { ground, line, point }: GroundColors,
  { x, y, scale }: Camera,
  { width, height }: Size,
): void {
  const density = globalThis.devicePixelRatio || 1;
  const [columns, rows] = [Math.round(width * density), Math.round(height * density)];
  if (canvas.width !== columns) canvas.width = columns;
  if (canvas.height !== rows) canvas.height = rows;
  const pen = canvas.getContext('2d');
  if (!pen) return;
  pen.setTransform(density, 0, 0, density, 0, 0);
  pen.globalAlpha = 1;
  pen.fillStyle = ground;
  pen.fillRect(0, 0, width, height);

  const finest = Math.floor(Math.log2(scale / SMALLEST_FIELD));
  for (const level of [finest, finest - 1, finest - 2]) {
    const size = scale / 2 ** level;
    const strength = Math.min(1, (size - SMALLEST_FIELD) / (FULL_STRENGTH - SMALLEST_FIELD));
    const xs = placesOf(width / 2 - x * scale, size, width);
    const ys = placesOf(height / 2 - y * scale, size, height);
    pen.globalAlpha = strength;
    pen.fillStyle = line;
    for (const left of xs) pen.fillRect(left - 0.5, 0, 1, height);
    for (const top of ys) pen.fillRect(0, top - 0.5, width, 1);
    pen.fillStyle = point;
    for (const left of xs) {
      for (const top of ys) {
        pen.beginPath();
        pen.arc(left, top, 1 + strength, 0, 2 * Math.PI);
        pen.fill();
      }
    }
  }
}

/** Where the lines of the net cross one edge of the view. */
function placesOf(origin: number, size: number, length: number): number[] {
  const first = origin + Math.ceil(-origin / size) * size;
  return Array.from(
    { length: Math.max(0, Math.floor((length - first) / size) + 1) },
    (_, i) => first + i * size,
  );
}
