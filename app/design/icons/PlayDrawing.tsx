/*
 * Draws a white play triangle inside a faintly filled ring, laid out on a 40 by 40 viewBox so that
 * `size` scales the strokes together with the shapes.
 */
import { Circle, Path, Svg } from 'react-native-svg';
import { colors } from '../tokens';

export function PlayDrawing({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 40 40" fill="none" aria-hidden>
      <Circle
        cx={20}
        cy={20}
        r={14}
        fill={colors.white}
        fillOpacity={0.12}
        stroke={colors.white}
        strokeWidth={1.5}
      />
      <Path
        d="M17.5 14.8v10.4l8.3-5.2z"
        fill={colors.white}
        stroke={colors.white}
        strokeWidth={1.5}
        strokeLinejoin="round"
      />
    </Svg>
  );
}
