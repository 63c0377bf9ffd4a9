import type { StyleProp, ViewStyle } from 'react-native';
import { Path, Svg } from 'react-native-svg';

/** What is drawn as lines, what is filled, and how thick the lines are on the 24 by 24 grid. */
export type IconPaths = readonly [stroke: string, fill?: string, width?: number];

/** Lines that carry an icon are clumsy on a large one and lost on a tiny one. */
const lineShare = (size: number) => (size > 24 ? (24 / size) ** 0.65 : size < 15 ? 1.5 : 1);

type IconDrawingProps = {
  paths: IconPaths;
  size: number;
  color: string;
  fillOpacity?: number;
  style?: StyleProp<ViewStyle>;
};

/** Icons only illustrate: the control around them carries the name. */
export function IconDrawing({ paths, size, color, fillOpacity = 1, style }: IconDrawingProps) {
  const [stroke, fill, width = 2] = paths;
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" style={style} aria-hidden>
      {fill ? <Path d={fill} fill={color} fillRule="evenodd" fillOpacity={fillOpacity} /> : null}
      <Path
        d={stroke}
        stroke={color}
        strokeWidth={width * lineShare(size)}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
