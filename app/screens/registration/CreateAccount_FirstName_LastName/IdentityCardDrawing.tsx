/*
 * Draws a small card in SVG, with a head, shoulders and three lines, and lays a thin bright bar
 * over it that the sweep animation moves.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Path, Rect, Svg } from 'react-native-svg';
import { sweep } from '#app/design/motion/motion';
import { colors, ScaledValue } from '#app/design/tokens';

/**
 * Width and height keep the 155 to 100 ratio of the viewBox. The shapes are given in viewBox units
 * and need no scaling of their own.
 */
const WIDTH = ScaledValue(155);
const HEIGHT = ScaledValue(100);
const BEAM = ScaledValue(3);
/**
 * Goes from one beam width before the left edge to just past the right one, so the bar itself
 * starts and ends outside the card, where overflow hides it. Made once, so each render reuses the
 * same style.
 */
const passing = sweep(2400, -BEAM, WIDTH);

/** An identity card over which a beam of light passes again and again. */
export const IdentityCardDrawing = () => (
  <View style={styles.card} aria-hidden>
    <Svg width={WIDTH} height={HEIGHT} viewBox="0 0 155 100" fill="none">
      <Rect
        x={2}
        y={2}
        width={151}
        height={96}
        rx={10}
        fill={colors.xoltBlack}
        stroke={colors.grey}
        strokeWidth={3}
      />
      <Circle cx={42} cy={41} r={12} stroke={colors.white} strokeWidth={4} />
      <Path d="M20 77a22 18 0 0 1 44 0" stroke={colors.white} strokeWidth={4} strokeLinecap="round" />
      <Path d="M84 34h48M84 52h48M84 70h28" stroke={colors.grey} strokeWidth={5} strokeLinecap="round" />
    </Svg>
    <View style={[styles.beam, passing]} />
  </View>
);

const styles = StyleSheet.create({
  card: { width: WIDTH, height: HEIGHT, borderRadius: ScaledValue(12), overflow: 'hidden' },
  beam: {
    position: 'absolute',
    top: 0,
    width: BEAM,
    height: '100%',
    backgroundColor: colors.mint,
    boxShadow: `0 0 12px 4px ${colors.mint}`,
  },
});
