import { StyleSheet, View } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { spin } from '../motion/motion';
import { useSpokenWords } from '../texts/spokenWords';
import { colors } from '../tokens';

const turning = spin(1100);

/** The brand's wave inside a ring that turns. */
export function BusyDrawing({ size }: { size: number }) {
  const words = useSpokenWords();
  return (
    <View role="progressbar" aria-label={words.loading} style={{ width: size, height: size }}>
      <Svg
        width={size}
        height={size}
        viewBox="0 0 24 24"
        fill="none"
        style={StyleSheet.absoluteFill}
        aria-hidden
      >
        <Circle cx={12} cy={12} r={10.5} stroke={colors.white} strokeOpacity={0.15} strokeWidth={1} />
        <Path
          d="M7 13.2c1.8-3.4 3.4-3.4 5-1.2s3.2 2.2 5-1.2"
          stroke={colors.white}
          strokeWidth={1.5}
          strokeLinecap="round"
        />
      </Svg>
      <View style={[StyleSheet.absoluteFill, turning]}>
        <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden>
          <Path
            d="M12 1.5a10.5 10.5 0 0 1 10.5 10.5"
            stroke={colors.mint}
            strokeWidth={1}
            strokeLinecap="round"
          />
        </Svg>
      </View>
    </View>
  );
}
