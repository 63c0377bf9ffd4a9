import type { StyleProp, ViewStyle } from 'react-native';

type Point = { x: number; y: number };
type Size = { width: number; height: number };

export type GradientSettings = {
  colors?: readonly string[];
  /** Fractions from 0 to 1, one a colour; without them the colours are spread evenly. */
  locations?: readonly number[];
  start?: Point;
  end?: Point;
  useAngle?: boolean;
  /** Degrees clockwise from straight up, on a line through the centre that is as long as the diagonal. */
  angle?: number;
  /** Where the line of an angle passes, as fractions of the box; its middle unless told otherwise. */
  angleCenter?: Point;
  /** The points are layout points of the box, not fractions of it. */
  inPoints?: boolean;
  /** Of the box that the gradient fills. */
  style?: StyleProp<ViewStyle>;
};

const place = (value: number) => `${Number(value.toFixed(3))}%`;

/** CSS ends a gradient line at the corners' perpendiculars, so every stop is moved to where it belongs on ours. */
export function gradientImage(settings: GradientSettings, size: Size): string | undefined {
  const { colors = [], locations } = settings;
  const [only] = colors;
  if (!only) return undefined;
  const stops = colors.length > 1 ? colors : [only, only];
  const { from, to } = gradientLine(settings, size);
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  const length = Math.hypot(dx, dy) || 1;
  const cssLength = (Math.abs(dx) * size.width + Math.abs(dy) * size.height) / length || 1;
  const startOnCssLine =
    ((from.x - size.width / 2) * dx + (from.y - size.height / 2) * dy) / length + cssLength / 2;
  const parts = stops.map((color, index) => {
    const location = locations?.[index] ?? index / (stops.length - 1);
    return `${color} ${place(((startOnCssLine + location * length) / cssLength) * 100)}`;
  });
  const degrees = (Math.atan2(dx, -dy) * 180) / Math.PI;
  return `linear-gradient(${Number(degrees.toFixed(3))}deg, ${parts.join(', ')})`;
}

/** The line's two ends in layout points. */
export function gradientLine(
  settings: GradientSettings,
  { width, height }: Size,
): { from: Point; to: Point } {
  const { start = { x: 0, y: 0 }, end = { x: 1, y: 1 }, useAngle, angle = 0, inPoints } = settings;
  const { angleCenter = { x: 0.5, y: 0.5 } } = settings;
  if (useAngle) {
    const radians = (angle * Math.PI) / 180;
    const half = Math.hypot(width, height) / 2;
    const reach = { x: Math.sin(radians) * half, y: -Math.cos(radians) * half };
    const center = { x: angleCenter.x * width, y: angleCenter.y * height };
    return {
      from: { x: center.x - reach.x, y: center.y - reach.y },
      to: { x: center.x + reach.x, y: center.y + reach.y },
    };
  }
  if (inPoints) return { from: start, to: end };
  return {
    from: { x: start.x * width, y: start.y * height },
    to: { x: end.x * width, y: end.y * height },
  };
}
