/*
 * Draws a ring with one slice per entry, the number of pods in its middle and percentages on the
 * larger slices. The rounded shares feed both the d3 angles and the printed numbers, so the two
 * agree. The drawing has its origin in the centre, as d3 arcs expect, whereas the labels are
 * ordinary views laid over it and are shifted by half the chart's size. The spoken lines cover
 * every slice, labelled or not.
 */
import { arc, type PieArcDatum, pie } from 'd3-shape';
import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Circle, G, Path, Svg } from 'react-native-svg';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { formFor, singulars } from '#app/content/plurals';
import { colors, fontFamilies } from '#app/design/tokens';
import { SpokenFigures } from '../SpokenFigures';
import { capitals, trackerStyles } from '../trackerLooks';
import type { PodBreakdownEntry } from './podFigures';

const WIDTH = 250;
const HEIGHT = 236;
/**
 * 236 / 2 - 5 gives 113, the measure that the ring, the empty circle and the label positions are
 * all fractions of.
 */
const RADIUS = HEIGHT / 2 - 5;
/**
 * Only the first five entries can get a label. Nothing is sorted here, so the caller's order
 * decides which ones.
 */
const LABELLED = 5;
/** Labels of thinner slices would lie on each other. */
const LEAST_LABELLED = 6;

type DoughnutChartProps = {
  data: readonly PodBreakdownEntry[];
  aemData: AemData;
  isSyncingHistory: boolean;
};

type Slice = { entry: PodBreakdownEntry; share: number };

/**
 * Each share is rounded by itself, so they need not add up to 100: three entries with one pod each
 * give 33, 33 and 33.
 */
export const sharesOf = (data: readonly PodBreakdownEntry[]): number[] => {
  const sum = data.reduce((pods, { total }) => pods + total, 0);
  return data.map(({ total }) => Math.round((total * 100) / sum));
};

/** How the pods divide among the flavours. */
export function DoughnutChart({ data, aemData, isSyncingHistory }: DoughnutChartProps) {
  // Zero pods switch to the plain grey circle and show dashes instead of a number.
  const pods = data.reduce((sum, { total }) => sum + total, 0);
  // d3 would otherwise sort by size; `sort(null)` keeps the order of the data, which the limit on
  // labels relies on. Angles are relative to the sum of the shares, so 33, 33 and 33 still close
  // the circle.
  const slices = useMemo(() => {
    const shares = sharesOf(data);
    return pie<Slice>()
      .sort(null)
      .padAngle(0.03)
      .value(({ share }) => share)(data.map((entry, index) => ({ entry, share: shares[index] ?? 0 })));
  }, [data]);

  return (
    <View style={[styles.box, isSyncingHistory && trackerStyles.faded]}>
      <Svg
        width={WIDTH}
        height={HEIGHT}
        viewBox={`${-WIDTH / 2} ${-HEIGHT / 2} ${WIDTH} ${HEIGHT}`}
        aria-hidden
      >
        {pods === 0 ? (
          <Circle r={RADIUS * 0.885} fill="none" stroke="#4a4a4a" strokeWidth={RADIUS * 0.13} />
        ) : (
          <G>
            {slices.map((slice) => (
              <Path key={slice.index} d={ring(slice) ?? ''} fill={slice.data.entry.color ?? colors.white} />
            ))}
          </G>
        )}
      </Svg>
      <View style={styles.center}>
        <Text style={styles.count}>{pods || '--'}</Text>
        <Text style={styles.unit}>
          {getAemRawTextLabel(
            formFor(pods || null, singulars.podUsed(), aemData.POD_TRACKER_ZANDOR_PODS_USED),
          )}
        </Text>
      </View>
      {slices
        .filter(({ index, data: { share } }) => index < LABELLED && share >= LEAST_LABELLED)
        .map((slice) => (
          <Label key={slice.index} slice={slice} isAlone={slices.length === 1} />
        ))}
      <SpokenFigures lines={slices.map(({ data: { entry, share } }) => `${entry.name}: ${share}%`)} />
    </View>
  );
}

/**
 * The band from 0.82 to 0.95 is the same one the empty circle covers with its stroke: 0.885 plus
 * and minus half of 0.13.
 */
const ring = arc<PieArcDatum<Slice>>()
  .innerRadius(RADIUS * 0.82)
  .outerRadius(RADIUS * 0.95)
  .cornerRadius(3);
/**
 * Never drawn. With equal radii the centroid lies exactly on the circle at 0.9, in the middle of
 * the slice's angle.
 */
const labels = arc<PieArcDatum<Slice>>()
  .innerRadius(RADIUS * 0.9)
  .outerRadius(RADIUS * 0.9);

function Label({ slice, isAlone }: { slice: PieArcDatum<Slice>; isAlone: boolean }) {
  // A lone slice goes all the way round and its centroid would be at the bottom, so its label is
  // put at the top: 118 - 101.7 - 10 places it 6.3 below the upper edge.
  const [x, y] = isAlone ? [0, -RADIUS * 0.9] : labels.centroid(slice);
  const { entry, share } = slice.data;
  return (
    <View
      style={[
        styles.label,
        { left: WIDTH / 2 + x - LABEL.width / 2, top: HEIGHT / 2 + y - LABEL.height / 2 },
      ]}
      aria-hidden
    >
      <View style={[styles.dot, { backgroundColor: entry.color ?? colors.white }]} />
      <Text style={styles.share}>{share}%</Text>
    </View>
  );
}

/**
 * Used for the style and for centring the label on its point, so both follow when the size
 * changes.
 */
const LABEL = { width: 46, height: 20 };

/**
 * The side padding of 60 leaves the centre text 130 of the 250 width, well within the hole of
 * about 185.
 */
const styles = StyleSheet.create({
  box: { width: WIDTH, height: HEIGHT, alignSelf: 'center' },
  center: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 60,
  },
  count: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: 48,
    lineHeight: 54,
    color: colors.white,
  },
  unit: { ...capitals(11, colors.grey), textAlign: 'center' },
  label: {
    position: 'absolute',
    ...LABEL,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 4,
    borderRadius: 5,
    backgroundColor: '#313131',
  },
  dot: { width: 7.33, height: 7.33, borderRadius: 4 },
  share: { fontFamily: fontFamilies.MontserratBold, fontSize: 11, lineHeight: 14, color: colors.white },
});
