/*
 * Draws a turning ring, alone or centred on a dark layer over the host. Loader mounts that layer
 * only while `loading` is true and leaves the drawing to LoadingView, which takes its size from
 * the style it is given.
 */
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { appear, spin } from '../motion/motion';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, ScaledValue } from '../tokens';

const turning = spin(900);
const appearing = appear(200);

/** The app's busy sign; it fills the box that its style gives. */
export function LoadingView({ style, ...rest }: ViewProps) {
  const words = useSpokenWords();
  // Props in `rest` come after the role and label and can replace them. The circle is 2π × 20 ≈
  // 126 long, so a dash of 38 with a gap of 126 leaves a single arc of about 30%.
  return (
    <View role="progressbar" aria-label={words.loading} {...rest} style={[style, turning]}>
      <Svg width="100%" height="100%" viewBox="0 0 46 46" fill="none" aria-hidden>
        <Circle cx={23} cy={23} r={20} stroke={colors.white} strokeOpacity={0.15} strokeWidth={4} />
        <Circle
          cx={23}
          cy={23}
          r={20}
          stroke={colors.warmYellow}
          strokeWidth={4}
          strokeLinecap="round"
          strokeDasharray="38 126"
        />
      </Svg>
    </View>
  );
}

type LoaderProps = {
  loading?: boolean;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  loaderStyle?: StyleProp<ViewStyle>;
};

/** Covers its host while a call runs. */
export function Loader({ loading = false, backgroundColor, style, loaderStyle }: LoaderProps) {
  if (!loading) return null;
  // A given backgroundColor comes last, so it wins over both the default and `style`.
  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        styles.cover,
        appearing,
        style,
        backgroundColor ? { backgroundColor } : null,
      ]}
    >
      <LoadingView style={[styles.spinner, loaderStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(29, 29, 27, 0.7)',
    zIndex: 9999,
  },
  spinner: { width: ScaledValue(46), height: ScaledValue(46) },
});
