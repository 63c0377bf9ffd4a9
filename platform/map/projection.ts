export type Coordinate = { latitude: number; longitude: number };
export type Region = Coordinate & { latitudeDelta: number; longitudeDelta: number };
export type Size = { width: number; height: number };
/** Places on the flat world, whose sides are 1 long. */
export type Point = { x: number; y: number };
/** What lies in the middle of the view, and how many pixels wide the whole world would be drawn. */
export type Camera = Point & { scale: number };

/** Beyond it the flat world has no end. */
const LAST_LATITUDE = 85;
const EQUATOR_METRES = 40_075_017;
const SMALLEST_WORLD = 512;
const LARGEST_WORLD = 2 ** 30;

const radians = (degrees: number) => (degrees * Math.PI) / 180;
const between = (low: number, value: number, high: number) => Math.min(high, Math.max(low, value));

export function toPoint({ latitude, longitude }: Coordinate): Point {
  const angle = radians(between(-LAST_LATITUDE, latitude, LAST_LATITUDE));
  return {
    x: longitude / 360 + 0.5,
    y: 0.5 - Math.log(Math.tan(Math.PI / 4 + angle / 2)) / (2 * Math.PI),
  };
}

const latitudeAt = (y: number) => Math.atan(Math.sinh((0.5 - y) * 2 * Math.PI));

/** Keeps the view on the world, and within what can be told apart on it. */
export const within = ({ x, y, scale }: Camera): Camera => ({
  x: between(0, x, 1),
  y: between(0, y, 1),
  scale: between(SMALLEST_WORLD, scale, LARGEST_WORLD),
});

/** The closest view that holds the whole region. */
export function cameraFor(region: Region, { width, height }: Size): Camera {
  const { latitude, latitudeDelta, longitudeDelta } = region;
  const top = toPoint({ ...region, latitude: latitude + latitudeDelta / 2 }).y;
  const bottom = toPoint({ ...region, latitude: latitude - latitudeDelta / 2 }).y;
  const scale = Math.min(width / (longitudeDelta / 360), height / (bottom - top));
  return within({ ...toPoint(region), scale });
}

export const toScreen = (point: Point, camera: Camera, { width, height }: Size): Point => ({
  x: width / 2 + (point.x - camera.x) * camera.scale,
  y: height / 2 + (point.y - camera.y) * camera.scale,
});

export const panned = (camera: Camera, dx: number, dy: number): Camera =>
  within({ ...camera, x: camera.x - dx / camera.scale, y: camera.y - dy / camera.scale });

/** Zooms while the place under this point of the view stays under it. */
export function zoomed(camera: Camera, factor: number, at: Point, { width, height }: Size): Camera {
  const { scale } = within({ ...camera, scale: camera.scale * factor });
  const moved = 1 / camera.scale - 1 / scale;
  return within({
    x: camera.x + (at.x - width / 2) * moved,
    y: camera.y + (at.y - height / 2) * moved,
    scale,
  });
}

/** The longest round distance that fits into so many pixels. */
export function roundDistance({ y, scale }: Camera, longest: number): { metres: number; width: number } {
  const metresPerPixel = (EQUATOR_METRES * Math.cos(latitudeAt(y))) / scale;
  const limit = longest * metresPerPixel;
  const power = 10 ** Math.floor(Math.log10(limit));
  const metres = power * (limit >= 5 * power ? 5 : limit >= 2 * power ? 2 : 1);
  return { metres, width: metres / metresPerPixel };
}

export type Tile = { key: string; url: string; left: number; top: number; size: number };

const TILE = 256;
const CLOSEST_TILES = 19;

/** The pictures that cover the view; the address names its numbers as {z}, {x} and {y}. */
export function tilesFor(address: string, camera: Camera, view: Size): Tile[] {
  const z = between(0, Math.round(Math.log2(camera.scale / TILE)), CLOSEST_TILES);
  const count = 2 ** z;
  const size = camera.scale / count;
  const origin = toScreen({ x: 0, y: 0 }, camera, view);
  const range = (start: number, length: number) => {
    const first = between(0, Math.floor(-start / size), count - 1);
    const last = between(0, Math.floor((length - start) / size), count - 1);
    return Array.from({ length: last - first + 1 }, (_, index) => first + index);
  };
  return range(origin.y, view.height).flatMap((y) =>
    range(origin.x, view.width).map((x) => ({
      key: `${z}/${x}/${y}`,
      url: address.replace('{z}', String(z)).replace('{x}', String(x)).replace('{y}', String(y)),
      left: origin.x + x * size,
      top: origin.y + y * size,
      size,
    })),
  );
}
