/*
 * Draws a map from one piece of state, a camera with the size of the box. It is null until the box
 * has been measured; after that, resizes, gestures and flights replace it, and each drawing
 * derives the ground, the optional street pictures and the positions of the children from it.
 * Markers and distance circles read it from the context, so they show nothing outside a map or
 * before the first measurement.
 */
import {
  createContext,
  type ReactNode,
  type Ref,
  useCallback,
  useContext,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { buildSettings } from '../settings';
import { connectGestures } from './gestures';
import { drawGround } from './ground';
import { type MapStyleRule, readMapStyle } from './mapStyle';
import {
  type Camera,
  type Coordinate,
  cameraFor,
  type Region,
  roundDistance,
  type Size,
  tilesFor,
  toPoint,
  toScreen,
  within,
} from './projection';
import './map.css';

export type { Coordinate, MapStyleRule, Region };

export type MapViewHandle = { animateToRegion(region: Region, duration?: number): void };

type MapViewProps = {
  initialRegion: Region;
  customMapStyle?: readonly MapStyleRule[];
  onMapReady?: () => void;
  accessibilityLabel?: string;
  /** False while the map stays where it is, whatever the user does. */
  scrollEnabled?: boolean;
  /** Its markers. */
  children?: ReactNode;
  ref?: Ref<MapViewHandle>;
};

type View = { camera: Camera; size: Size };

const MapContext = createContext<View | null>(null);

/**
 * Starts fast and ends slowly: at half the time, 1 - 0.5³ = 0.875 of the way is done.
 */
const ease = (share: number) => 1 - (1 - share) ** 3;

/** Glides there; a place out of sight is shown from above first, since the way to it says nothing. */
function flight({ camera, size }: View, target: Camera) {
  const { x, y } = toScreen(target, camera, size);
  const isInSight = x > 0 && y > 0 && x < size.width && y < size.height;
  // From out of sight the flight begins over the target at a sixth of its scale, so its first step
  // jumps there.
  const from = isInSight ? camera : within({ ...target, scale: target.scale / 6 });
  return (share: number): Camera => {
    const done = ease(share);
    // Grows by equal factors, not equal amounts: from 1 to 16, the middle of the way is 4.
    const scale = from.scale * (target.scale / from.scale) ** done;
    // The target keeps its straight way over the view, however fast the view comes closer.
    const rest = ((1 - done) * from.scale) / scale;
    // With scales 1 to 4 and half the way done, the scale is 2 and the rest 0.25: the distance on
    // the view is 0.25 * 2, half of what it was. At the end the rest is 0, which lands exactly on
    // the target.
    return {
      x: target.x + (from.x - target.x) * rest,
      y: target.y + (from.y - target.y) * rest,
      scale,
    };
  };
}

/** A map that a finger moves and zooms. Without street pictures it has a ground of its own. */
export function MapView({
  initialRegion,
  customMapStyle = [],
  onMapReady,
  accessibilityLabel,
  scrollEnabled = true,
  children,
  ref,
}: MapViewProps) {
  const box = useRef<HTMLDivElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  const [view, setView] = useState<View | null>(null);
  // Lets callbacks that outlive a drawing, such as the observer's, read the present view.
  const latest = useRef<View | null>(null);
  latest.current = view;
  const wanted = useRef(initialRegion);
  const frame = useRef(0);
  const ready = useRef(onMapReady);
  ready.current = onMapReady;
  // The gestures are connected only once; through this they still see the current value.
  const mayMove = useRef(scrollEnabled);
  mayMove.current = scrollEnabled;

  const stopFlight = useCallback(() => cancelAnimationFrame(frame.current), []);

  useImperativeHandle(ref, () => ({
    animateToRegion(region, duration = 500) {
      // Kept even before the box is measured: the map then opens on this region without a flight.
      wanted.current = region;
      stopFlight();
      if (!latest.current) return;
      const cameraAt = flight(latest.current, cameraFor(region, latest.current.size));
      const start = performance.now();
      const step = () => {
        // Goes by the clock, so slow frames don't lengthen the flight: after 250 of 500 ms the
        // share is 0.5. The cap makes the last step end on the target.
        const share = Math.min(1, (performance.now() - start) / duration);
        setView((present) => present && { ...present, camera: cameraAt(share) });
        if (share < 1) frame.current = requestAnimationFrame(step);
      };
      step();
    },
  }));

  useEffect(() => {
    const element = box.current;
    if (!element) return;
    const measuring = new ResizeObserver(() => {
      const size = { width: element.clientWidth, height: element.clientHeight };
      // A box that isn't laid out measures 0; the last view stays instead of a camera for no
      // space.
      if (size.width === 0 || size.height === 0) return;
      const isFirst = latest.current === null;
      // Only the first measurement picks a camera; a later resize keeps it and changes the size
      // alone.
      setView((present) => ({ camera: present?.camera ?? cameraFor(wanted.current, size), size }));
      if (isFirst) ready.current?.();
    });
    measuring.observe(element);
    const disconnect = connectGestures(element, (change) => {
      // Holds back the user's gestures only; animateToRegion still moves the map.
      if (!mayMove.current) return;
      // Otherwise the next frame of a flight would overwrite what the finger did.
      stopFlight();
      setView((present) => present && { ...present, camera: change(present.camera, present.size) });
    });
    return () => {
      measuring.disconnect();
      disconnect();
      stopFlight();
    };
  }, [stopFlight]);

  const colors = readMapStyle(customMapStyle);
  // Without a dependency list it runs after every drawing, and before the browser paints, so that
  // the ground moves together with pictures and markers.
  useLayoutEffect(() => {
    if (canvas.current && view) drawGround(canvas.current, colors, view.camera, view.size);
  });

  // Without a tile address only the drawn ground shows. Pictures are half a pixel larger than
  // their tiles, so that neighbours overlap, and one that fails to load is removed to uncover the
  // ground.
  const { MAP_TILES_URL, MAP_TILES_CREDIT } = buildSettings;
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: its keys move and zoom it.
    <div ref={box} role="application" aria-label={accessibilityLabel} tabIndex={0} className="phone-map">
      <canvas ref={canvas} aria-hidden />
      {view && MAP_TILES_URL
        ? tilesFor(MAP_TILES_URL, view.camera, view.size).map(({ key, url, left, top, size }) => (
            <img
              key={key}
              src={url}
              alt=""
              draggable={false}
              style={{ left, top, width: size + 0.5, height: size + 0.5 }}
              onError={({ currentTarget }) => currentTarget.remove()}
            />
          ))
        : null}
      {MAP_TILES_URL && <span className="phone-map-credit">{MAP_TILES_CREDIT}</span>}
      <MapContext value={view}>{children}</MapContext>
    </div>
  );
}

type DistancesProps = { from: Coordinate; color: string };

/** Circles that tell how far it is from a place. */
export function Distances({ from, color }: DistancesProps) {
  const view = useContext(MapContext);
  if (!view) return null;
  const { camera, size } = view;
  // In a box of 400 by 800 it asks for a distance about 100 pixels wide. That serves as the
  // radius, doubled for the second circle.
  const { metres, width } = roundDistance(camera, Math.min(size.width, size.height) / 4);
  const middle = toScreen(toPoint(from), camera, size);
  return [1, 2].map((times) => (
    <div
      key={times}
      className="phone-map-distance"
      style={{
        color,
        width: 2 * times * width,
        height: 2 * times * width,
        transform: `translate(${middle.x}px, ${middle.y}px) translate(-50%, -50%)`,
      }}
    >
      <span>{inWords(times * metres)}</span>
    </div>
  ));
}

/**
 * 500 becomes "500 m", 2500 becomes "2.5 km".
 */
const inWords = (metres: number) => (metres < 1000 ? `${metres} m` : `${metres / 1000} km`);

type MarkerProps = { coordinate: Coordinate; zIndex?: number; children: ReactNode };

/** Stands with the middle of its lower edge on its place. */
export function Marker({ coordinate, zIndex, children }: MarkerProps) {
  const view = useContext(MapContext);
  if (!view) return null;
  // The shift by -50% and -100% in the style refers to the marker's own size, so content of any
  // size stands on the place.
  const { x, y } = toScreen(toPoint(coordinate), view.camera, view.size);
  return (
    <div
      className="phone-map-marker"
      style={{ transform: `translate(${x}px, ${y}px) translate(-50%, -100%)`, zIndex }}
    >
      {children}
    </div>
  );
}
