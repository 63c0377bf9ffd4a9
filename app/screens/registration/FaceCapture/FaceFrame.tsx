import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Ellipse, Path, Svg } from 'react-native-svg';

const FRAME = 0.63;
/** Faces are higher than wide, but never as high as a phone. */
const FACE_RATIO = 1.35;

/** Dims everything around the place for the face; its edge tells how the picture is. */
export function FaceFrame({ color }: { color: string }) {
  const { width, height } = useWindowDimensions();
  const rx = Math.min((width * FRAME) / 2, (height * FRAME) / 2 / FACE_RATIO);
  const ry = rx * FACE_RATIO;
  const [x, y] = [width / 2, height / 2];
  const hole = `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0z`;

  return (
    <View style={[StyleSheet.absoluteFill, styles.through]} aria-hidden>
      <Svg width="100%" height="100%" viewBox={`0 0 ${width} ${height}`} preserveAspectRatio="xMidYMid slice">
        <Path d={`M0 0H${width}V${height}H0z${hole}`} fillRule="evenodd" fill="#1d1d1b" fillOpacity={0.72} />
        <Ellipse cx={x} cy={y} rx={rx} ry={ry} fill="none" stroke={color} strokeWidth={5} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ through: { pointerEvents: 'none' } });
