import type { Camera, Size } from './projection';

export type GroundColors = { ground: string; line: string; patch: string };

const SMALLEST_FIELD = 56;
const FULL_STRENGTH = 3 * SMALLEST_FIELD;
const LARGEST_FIELD = 1500;

/** The same shade for the same field, wherever the view is. */
function shadeOf(column: number, row: number): number {
  const mixed = Math.imul(column, 374761393) ^ Math.imul(row, 668265263);
  return ((Math.imul(mixed ^ (mixed >>> 13), 1274126177) >>> 0) % 1000) / 1000;
}

/**
 * A quilt of fields that divide as one comes closer. It claims no streets that it doesn't know, but shows how the
 * view moves and where in it a place lies.
 */
export function drawGround(
  canvas: HTMLCanvasElement,
  { ground, line, patch }: GroundColors,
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
  for (let level = finest; scale / 2 ** level < LARGEST_FIELD; level -= 1) {
    const size = scale / 2 ** level;
    const strength = Math.min(1, (size - SMALLEST_FIELD) / (FULL_STRENGTH - SMALLEST_FIELD));
    const left = width / 2 - x * scale;
    const top = height / 2 - y * scale;
    const [firstColumn, lastColumn] = [Math.floor(-left / size), Math.floor((width - left) / size)];
    const [firstRow, lastRow] = [Math.floor(-top / size), Math.floor((height - top) / size)];
    pen.fillStyle = patch;
    for (let row = firstRow; row <= lastRow; row += 1) {
      for (let column = firstColumn; column <= lastColumn; column += 1) {
        pen.globalAlpha = 0.22 * strength * shadeOf(column + level, row);
        pen.fillRect(left + column * size, top + row * size, size, size);
      }
    }
    pen.globalAlpha = 0.75 * strength;
    pen.fillStyle = line;
    for (let column = firstColumn; column <= lastColumn; column += 1)
      pen.fillRect(left + column * size - 0.5, 0, 1, height);
    for (let row = firstRow; row <= lastRow; row += 1) pen.fillRect(0, top + row * size - 0.5, width, 1);
  }
}
