/*
 * Draws the day's puffs hour by hour as a filled curve, and gives the same figures as text lines
 * to SpokenFigures. The drawing itself is hidden from screen readers, so the two have to be kept
 * in step. Hours whose total is null are left out of both, while a total of 0 counts as a real
 * value. Scales turn hours and totals into the units of a fixed viewBox, which the SVG then
 * stretches to the width of the panel.
 */
import { scaleLinear } from 'd3-scale';
import { area, line } from 'd3-shape';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Defs, G, Line, LinearGradient, Path, Stop, Svg, Text } from 'react-native-svg';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import type { HourTotal } from '../figures/usageFigures';
import { countedPuffs } from '../puffTexts';
import { SpokenFigures } from '../SpokenFigures';
import { useTrackerColors } from '../trackerLooks';
import { StatCard } from './StatCard';
import { UsageTracker_StatHeader } from './UsageTracker_StatHeader';

/**
 * Sizes are in viewBox units, not pixels. The full drawing is 162 + 20 + 8 = 190 high: the graph,
 * the hour labels below it and the room for the top label above it.
 */
const WIDTH = 316;
const HEIGHT = 162;
const AXIS = 20;
/** How far the highest line's label reaches above the drawing. */
const LABEL_RISE = 8;
/**
 * The curve peaks at 8, a little below the top grid line at 3, so the two stay apart.
 */
const TOP_LINE = 3;
const HIGHEST = 8;
const ZERO = HEIGHT - 1;
/**
 * The panel and the outline behind the top label share this colour; if they differed, the outline
 * would show as a patch.
 */
const GROUND = '#212121';

/**
 * The remainder turns the day's end, hour 24, into 00:00; hour 7 becomes 07:00.
 */
const clock = (hour: number) => `${String(hour % 24).padStart(2, '0')}:00`;

type HourlyChartProps = { data: readonly HourTotal[]; aemData: AemData };

/** The day's ups and downs, up to the hour that is not over. */
export function UsageTracker_HourlyChart({ data, aemData }: HourlyChartProps) {
  const title = getAemRawTextLabel(aemData.UT_USAGE_TREND_TITLE);
  // An entry's total belongs to the hour that ends at its hour: 14 is read as 13:00–14:00. Hour 0
  // has no hour before it within the day and is skipped.
  const reached = data.filter(({ hour, total }) => hour > 0 && total !== null);
  return (
    <StatCard>
      <UsageTracker_StatHeader
        headerTitle={title}
        tipTitle={getAemRawTextLabel(aemData.UT_TREND_GRAPH_TITLE)}
        tipContent={getAemRawTextLabel(aemData.UT_TREND_GRAPH_CONTENT)}
        analyticsTargetOpen="usage_trend"
        analyticsTargetClose="usage_trend_close"
      />
      <View style={styles.panel}>
        <Curve data={data} aemData={aemData} />
        <SpokenFigures
          title={title}
          lines={reached.map(
            ({ hour, total }) => `${clock(hour - 1)}–${clock(hour)}: ${countedPuffs(aemData, total)}`,
          )}
        />
      </View>
    </StatCard>
  );
}

function Curve({ data, aemData }: HourlyChartProps) {
  const { primary } = useTrackerColors();
  // The drawing is rebuilt only when the data array, the content or the colour is a new value.
  // Changing the array in place would leave the old curve standing.
  return useMemo(() => {
    // The leading 0 keeps the result at 0 for an empty list, where Math.max alone would give
    // -Infinity.
    const highest = Math.max(0, ...data.map(({ total }) => total ?? 0));
    // Hour 12 falls on 158, the middle of the 316 wide drawing.
    const x = scaleLinear([0, 24], [33, 283]);
    // With a highest total of 20, a total of 10 lies at 161 - 0.5 * 153 = 84.5. When the highest
    // is 0, the && stops before the division and each point lies on the zero line.
    const y = (total: number | null) => ZERO - (highest && ((total ?? 0) / highest) * (ZERO - HIGHEST));
    const isReached = ({ total }: HourTotal) => total !== null;
    const place = ({ hour }: HourTotal) => x(hour);
    const height = ({ total }: HourTotal) => y(total);
    // The dashed upright line marks this hour; if no hour has a total, it is left out.
    const last = data.findLast(isReached);
    // A day without puffs gets only the bottom and top lines, since quarters of nothing would say
    // nothing.
    const lines = highest > 0 ? [0, 0.25, 0.5, 0.75, 1] : [0, 1];
    // The label is drawn twice in the same spot: first with a thick outline in the panel's colour,
    // which blots out the grid line behind it, then in grey on top. The order matters.
    const label = countedPuffs(aemData, highest);
    const middle = { x: WIDTH / 2, textAnchor: 'middle', fontFamily: BOLD, fontSize: 12 } as const;

    return (
      <Svg viewBox={`0 ${-LABEL_RISE} ${WIDTH} ${HEIGHT + AXIS + LABEL_RISE}`} width="100%" aria-hidden>
        <Defs>
          <LinearGradient id="ut-hours" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2={HEIGHT}>
            <Stop offset="0" stopColor={primary} stopOpacity="0.5" />
            <Stop offset="1" stopColor={primary} stopOpacity="0" />
          </LinearGradient>
        </Defs>
        {lines.map((share) => {
          const level = ZERO - share * (ZERO - TOP_LINE);
          return (
            <Line key={share} x1="0" x2={WIDTH} y1={level} y2={level} stroke="#ffffff" strokeOpacity="0.1" />
          );
        })}
        <Path
          d={area<HourTotal>(place, ZERO, height).defined(isReached)([...data]) ?? ''}
          fill="url(#ut-hours)"
        />
        <Path
          d={line<HourTotal>(place, height).defined(isReached)([...data]) ?? ''}
          fill="none"
          stroke={primary}
          strokeWidth="1.5"
          strokeLinejoin="round"
        />
        {last && (
          <Line
            x1={x(last.hour)}
            x2={x(last.hour)}
            y1={HEIGHT}
            y2={TOP_LINE}
            stroke="#8b8b8b"
            strokeDasharray="4"
          />
        )}
        <G>
          <Text {...middle} y={TOP_LINE + 4} fill={GROUND} stroke={GROUND} strokeWidth="8">
            {label}
          </Text>
          <Text {...middle} y={TOP_LINE + 4} fill={colors.grey}>
            {label}
          </Text>
        </G>
        {[0, 6, 12, 18, 24].map((hour) => (
          <Text
            key={hour}
            x={30 + (hour / 24) * 256}
            y={HEIGHT + 16}
            textAnchor="middle"
            fill="#ffffff"
            fontFamily={BOLD}
            fontSize="10"
          >
            {clock(hour)}
          </Text>
        ))}
      </Svg>
    );
  }, [data, aemData, primary]);
}

const BOLD = fontFamilies.MontserratBold;

const styles = StyleSheet.create({
  panel: {
    marginHorizontal: ScaledValue(12),
    marginBottom: ScaledValue(24),
    paddingTop: 20,
    paddingBottom: 14,
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: GROUND,
  },
});
