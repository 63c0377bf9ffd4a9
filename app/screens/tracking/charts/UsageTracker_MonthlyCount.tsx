/*
 * Draws a month's daily totals as a filled curve and lets a finger or the arrow keys pick a day,
 * which a callout then names with its count. Touches and keys both go through dayAt, which turns a
 * share of the width into the index of a day, and choose stores that index. The index then places
 * the callout and fills the slider's spoken value. The curve is memoised apart from the callout,
 * so a moving finger doesn't compute it again.
 */
import { scaleLinear } from 'd3-scale';
import { area, curveMonotoneX, line } from 'd3-shape';
import type { Moment } from 'moment';
import { useMemo, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, Text, View } from 'react-native';
import { Defs, G, Line, LinearGradient, Path, Rect, Stop, Svg, Text as SvgText } from 'react-native-svg';
import type { AemData } from '#app/content/aemData';
import { colors, fontFamilies } from '#app/design/tokens';
import { sidewaysDragArea } from '#platform/touchStyles';
import { shortDate, startOfWeek } from '../figures/calendar';
import type { MonthDayTotal } from '../figures/usageFigures';
import { countedPuffs } from '../puffTexts';
import { SpokenFigures } from '../SpokenFigures';
import { capitals, trackerStyles, useTrackerColors } from '../trackerLooks';
import { dayAt, defaultDay, hasCount } from './dayUnderFinger';

type MonthlyCountProps = {
  data: readonly MonthDayTotal[];
  isMonthActivation: boolean;
  isCurrentMonth: boolean;
  isDisabled: boolean;
  aemData: AemData;
};

/**
 * The viewBox has the same size as the drawing, so these numbers serve for SVG coordinates, view
 * offsets and touch positions alike. The 22 between PLOT_WIDTH and WIDTH leave room for the
 * scale's numbers on the right.
 */
const WIDTH = 280;
const PLOT_WIDTH = 258;
const HEIGHT = 276;
const TOP = 55;
const BOTTOM = HEIGHT - 2;
/**
 * The first and last day stand this far inside the plot. The x scale adds it and follow takes it
 * off again; if the two differed, the day found would drift from the day drawn.
 */
const EDGE = 2;
const HANDLE_Y = 144.5;
const CALLOUT_WIDTH = 118;
/** How near the callout's edge its pointer can stand. */
const CORNER = 12;

/**
 * Rounds the highest total up to a full hundred: 240 gives 300, while 200 stays 200. A null total
 * counts as 0, and the outer maximum keeps the scale at 100 or more, so a month of zeros or an
 * empty list still has a height.
 */
const topOfScale = (data: readonly MonthDayTotal[]) =>
  Math.max(1, Math.ceil(Math.max(0, ...data.map(({ total }) => total ?? 0)) / 100)) * 100;

const spokenDay = ({ date, total }: MonthDayTotal, aemData: AemData) =>
  `${date.format('dddd, D MMMM')}: ${countedPuffs(aemData, total)}`;

/** The month as a line of hills, with the day under the finger. */
export function UsageTracker_MonthlyCount({
  data,
  isMonthActivation,
  isCurrentMonth,
  isDisabled,
  aemData,
}: MonthlyCountProps) {
  const month = data[0]?.date.format('YYYYMM');
  // The choice remembers its month and so lapses when another month is shown, without an effect to
  // reset it. It is kept, though, and applies again if that month returns before a new choice is
  // made.
  const [touched, setTouched] = useState<{ month?: string; index: number } | null>(null);
  // A choice holds while its month is shown and its day has a count; otherwise defaultDay decides.
  // The check of touched itself matters for empty data, where both months are undefined and would
  // match. When no day has a count the index can be -1, which leaves selected undefined and the
  // callout away.
  const index =
    touched?.month === month && touched && hasCount(data[touched.index] ?? { total: null })
      ? touched.index
      : defaultDay(data, { isCurrent: isCurrentMonth, isFirst: isMonthActivation });
  const selected = data[index];
  // In a month of 31 days index 0 lies at 2, index 15 at 129 and index 30 at 256. The maximum
  // keeps the domain from shrinking to a single point when there is just one day.
  const x = scaleLinear([0, Math.max(1, data.length - 1)], [EDGE, PLOT_WIDTH - EDGE]);
  const choose = (wanted: number) => setTouched({ month, index: wanted });

  // Reverses the x scale: a touch at 129 gives (129 - 2) / 254 = 0.5, which is index 15 of 31
  // days. Touches outside the inset give shares below 0 or above 1, which dayAt holds to the
  // counted days.
  const follow = ({ nativeEvent }: GestureResponderEvent) =>
    choose(dayAt((nativeEvent.locationX - EDGE) / (PLOT_WIDTH - 2 * EDGE), data));
  const pressKey = (event: { key: string; preventDefault(): void }) => {
    // Other keys, such as Tab, give undefined and keep their usual effect, because preventDefault
    // comes after the return.
    const step = { ArrowLeft: -1, ArrowRight: 1, ArrowDown: -1, ArrowUp: 1 }[event.key];
    if (!step) return;
    event.preventDefault();
    // dayAt wants a share, so the index is divided and rounded back: from index 11 of 31 days, one
    // step right gives 12 / 30 = 0.4 and thus 12. At the last counted day a further step changes
    // nothing.
    choose(dayAt((index + step) / (data.length - 1), data));
  };

  return (
    <View style={[styles.box, isDisabled && trackerStyles.faded]}>
      <Hills data={data} x={x} />
      {selected && hasCount(selected) && (
        <Callout day={selected} x={x(index)} share={index / data.length} aemData={aemData} />
      )}
      <View
        role="slider"
        tabIndex={0}
        aria-label={selected?.date.format('MMMM YYYY')}
        aria-valuemin={1}
        aria-valuemax={data.length}
        aria-valuenow={index + 1}
        aria-valuetext={selected && spokenDay(selected, aemData)}
        onStartShouldSetResponder={() => true}
        onMoveShouldSetResponder={() => true}
        onResponderGrant={follow}
        onResponderMove={follow}
        onResponderTerminationRequest={() => true}
        style={styles.finger}
        {...{ onKeyDown: pressKey }}
      />
      <SpokenFigures lines={data.filter(hasCount).map((day) => spokenDay(day, aemData))} />
    </View>
  );
}

type Scale = (value: number) => number;

/** Redrawn with its figures only, not while a finger moves over it. */
function Hills({ data, x }: { data: readonly MonthDayTotal[]; x: Scale }) {
  const { primary, secondary } = useTrackerColors();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the scale follows from the days.
  return useMemo(() => {
    // The range is turned round because y grows downwards in SVG: on a scale up to 300, a total of
    // 0 lies at 274, 150 at 164.5 and 300 at 55.
    const y = scaleLinear([0, topOfScale(data)], [BOTTOM, TOP]);
    const place = (_: MonthDayTotal, index: number) => x(index);
    const height = ({ total }: MonthDayTotal) => y(total ?? 0);
    // Days without a count are not defined for d3, so the curve breaks off there instead of
    // dropping to 0. The monotone curve doesn't swing above or below the counts it joins. With
    // nothing to draw d3 returns null, hence the empty strings in the paths.
    const ridge = line<MonthDayTotal>(place, height).curve(curveMonotoneX).defined(hasCount)([...data]);
    const hills = area<MonthDayTotal>(place, y(0), height).curve(curveMonotoneX).defined(hasCount)([...data]);
    // The ridge's gradient is measured in user space, since equal totals make a flat line, and a
    // gradient can't be measured by a bounding box without height.
    return (
      <Svg width={WIDTH} height={HEIGHT + 20} viewBox={`0 0 ${WIDTH} ${HEIGHT + 20}`} aria-hidden>
        <Defs>
          <LinearGradient id="ut-hills" x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={primary} stopOpacity="0.35" />
            <Stop offset="1" stopColor={secondary} stopOpacity="0.1" />
          </LinearGradient>
          <LinearGradient id="ut-ridge" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2={PLOT_WIDTH} y2="0">
            <Stop offset="0" stopColor={primary} />
            <Stop offset="1" stopColor={secondary} />
          </LinearGradient>
        </Defs>
        {y.ticks(4).map((tick) => (
          <G key={tick}>
            <Line x1={0} x2={PLOT_WIDTH} y1={y(tick)} y2={y(tick)} stroke="#ffffff" strokeOpacity="0.1" />
            {tick > 0 && (
              <SvgText x={WIDTH} y={y(tick) + 3.5} textAnchor="end" fill="#9a9a9a" {...labelFont}>
                {tick}
              </SvgText>
            )}
          </G>
        ))}
        <Path d={hills ?? ''} fill="url(#ut-hills)" />
        <Path d={ridge ?? ''} fill="none" stroke="url(#ut-ridge)" strokeWidth="2" strokeLinecap="round" />
        {data.map(({ date, day }, index) =>
          isFirstOfWeek(date) ? (
            <SvgText
              key={day}
              x={x(index)}
              y={HEIGHT + 15}
              textAnchor={anchorOf(index, data)}
              fill="#ffffff"
              {...labelFont}
            >
              {day}
            </SvgText>
          ) : null,
        )}
      </Svg>
    );
  }, [data, primary, secondary]);
}

/**
 * Goes by the locale that the date itself carries, so the numbers under the curve mark Mondays or
 * Sundays as that language has it.
 */
const isFirstOfWeek = (date: Moment) => startOfWeek(date, date.locale()).isSame(date, 'day');

/** The outermost numbers would reach over the edge. */
function anchorOf(index: number, data: readonly unknown[]) {
  if (index === 0) return 'start';
  return index === data.length - 1 ? 'end' : 'middle';
}

type CalloutProps = {
  day: MonthDayTotal;
  x: number;
  /** Of the month that has passed. */
  share: number;
  aemData: AemData;
};

function Callout({ day: { date, total }, x, share, aemData }: CalloutProps) {
  // Distance from the callout's left edge to the day's line, so that the box leans inwards near
  // the sides. Of 31 days, index 5 (0.16) gives 12, index 6 (0.19) gives 59, half the width, and
  // index 24 (0.77) gives 106. Centred on the first day, at x 2, the box would begin at -57.
  const shift = share <= 1 / 6 ? CORNER : share > 1 / 1.3 ? CALLOUT_WIDTH - CORNER : CALLOUT_WIDTH / 2;
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]} aria-hidden>
      <Svg width={WIDTH} height={HEIGHT} viewBox={`0 0 ${WIDTH} ${HEIGHT}`} style={StyleSheet.absoluteFill}>
        <Line x1={x} x2={x} y1={TOP - 8} y2={BOTTOM} stroke="#ffffff" />
        <Rect x={x - 15} y={HANDLE_Y - 10} width="30" height="20" rx="10" fill={colors.darkGrey} />
        <Path
          d={`M${x - 5} ${HANDLE_Y - 4}l-4 4l4 4M${x + 5} ${HANDLE_Y - 4}l4 4l-4 4`}
          fill="none"
          stroke="#ffffff"
          strokeWidth="1.5"
          strokeLinecap="round"
          strokeLinejoin="round"
        />
        <Path d={`M${x - 6} 42h12l-6 6z`} fill="#ffffff" />
      </Svg>
      <View style={[styles.callout, { left: x - shift }]}>
        <Text numberOfLines={1} style={styles.day}>
          {`${shortDate(date, 'ddd')} ${date.date()} ${shortDate(date, 'MMM')} ${date.year()}`}
        </Text>
        <Text numberOfLines={1} style={styles.count}>
          {countedPuffs(aemData, total)}
        </Text>
      </View>
    </View>
  );
}

const labelFont = { fontFamily: fontFamilies.MontserratBold, fontSize: 11 };

/**
 * The callout's layer lets touches through to the finger view. That view starts at the drawing's
 * left edge, so locationX needs no further offset, and it ends before the scale's numbers.
 */
const styles = StyleSheet.create({
  box: { width: WIDTH, alignSelf: 'center', marginTop: 12 },
  layer: { pointerEvents: 'none' },
  finger: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: PLOT_WIDTH,
    height: HEIGHT,
    ...sidewaysDragArea,
    cursor: 'pointer',
  },
  callout: {
    position: 'absolute',
    top: 1,
    width: CALLOUT_WIDTH,
    height: 42,
    borderRadius: 5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  day: { ...capitals(10, '#6f6f6f'), fontSize: 11, lineHeight: 14, letterSpacing: 0 },
  count: { ...capitals(10, '#000000'), fontSize: 12, lineHeight: 16, letterSpacing: 0 },
});
