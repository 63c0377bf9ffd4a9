/*
 * Checks the projection functions against one small region around Berlin in a view of 400 by 300
 * pixels. The shared camera is built once by `cameraFor`, and each test compares screen positions,
 * distances or tiles derived from it.
 */
import { describe, expect, it } from 'vitest';
import { cameraFor, panned, roundDistance, tilesFor, toPoint, toScreen, zoomed } from './projection';

const view = { width: 400, height: 300 };
const berlin = { latitude: 52.52, longitude: 13.405 };
const camera = cameraFor({ ...berlin, latitudeDelta: 0.001, longitudeDelta: 0.001 }, view);

describe('the view of the map', () => {
  it('holds the whole region, with its middle in the middle', () => {
    expect(toScreen(toPoint(berlin), camera, view)).toEqual({ x: 200, y: 150 });
    // The north-eastern corner, half of each delta away. Height is the tighter limit here, so the
    // corner touches the upper edge while x stays inside the right one.
    const corner = { latitude: 52.5205, longitude: 13.4055 };
    const { x, y } = toScreen(toPoint(corner), camera, view);
    expect(x).toBeLessThanOrEqual(400);
    expect(y).toBeCloseTo(0, 0);
  });

  it('keeps the place under the fingers while it moves and zooms', () => {
    const finger = { x: 90, y: 40 };
    // The reverse of `toScreen`: the place on the flat world that lies under the finger.
    const place = {
      x: camera.x + (finger.x - 200) / camera.scale,
      y: camera.y + (finger.y - 150) / camera.scale,
    };
    const closer = toScreen(place, zoomed(camera, 0.3, finger, view), view);
    expect(closer.x).toBeCloseTo(90, 3);
    expect(closer.y).toBeCloseTo(40, 3);
    const moved = toScreen(place, panned(camera, 15, -20), view);
    expect(moved.x).toBeCloseTo(105, 3);
    expect(moved.y).toBeCloseTo(20, 3);
  });

  it('measures true distances', () => {
    // 0.001 degrees of latitude are 111 metres anywhere, and fill the 300 pixels here.
    const { metres, width } = roundDistance(camera, 100);
    // 100 pixels span about 37 metres, and the longest step of 1, 2 or 5 times ten below that is
    // 20.
    expect(metres).toBe(20);
    expect(width).toBeCloseTo((20 / 111.3) * 300, 0);
  });

  it('asks for the street pictures that cover it, and for no others', () => {
    const far = cameraFor({ ...berlin, latitudeDelta: 1, longitudeDelta: 1 }, view);
    const tiles = tilesFor('https://tiles.example/{z}/{x}/{y}.png', far, view);
    const middle = tiles.find(
      ({ left, top, size }) => left <= 200 && left + size > 200 && top <= 150 && top + size > 150,
    );
    // The world is about 65,700 pixels wide here, some 257 tiles of 256, which rounds to level 8;
    // Berlin's x of 0.537 times 256 tiles falls into column 137.
    expect(middle?.url).toBe('https://tiles.example/8/137/83.png');
    for (const { left, top, size } of tiles) {
      expect(left < 400 && left + size >= 0 && top < 300 && top + size >= 0).toBe(true);
    }
  });
});
