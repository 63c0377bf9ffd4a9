/*
 * Shows a week as seven rows, each with a weekday, a bar and a count, and lets a press on a row
 * open that day. The bounds of the week are worked out from the current date and decide both the
 * labels and whether one can go back or forward. Bars are measured against the busiest day of the
 * same week, so their lengths can't be compared between weeks. A day that isn't counted shows "--"
 * and takes no press.
 */
import moment, { type Moment } from 'moment';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { colors, ScaledValue } from '#app/design/tokens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { daysFrom, isWithin, shortDate, startOfWeek } from '../figures/calendar';
import type { WeekdayTotal, WeeklyUsageData } from '../figures/usageFigures';
import { countedPuffs } from '../puffTexts';
import { capitals, figure, trackerStyles, useTrackerColors } from '../trackerLooks';
import { ChartPage } from './ChartPage';
import { type ChartProps, isFaded } from './chartProps';

type WeeklyChartProps = ChartProps & { data: WeeklyUsageData; onDayPress: (date: Moment) => void };

/** So much of a bar is always there. */
const LEAST_PERCENT = 8.5;

/**
 * With a longest day of 40, a total of 10 gives 25%, and a total of 2 would give 5% but is raised
 * to 8.5%. In a week without puffs no division takes place and each bar has the least length.
 */
const barLength = (total: number, longest: number) =>
  longest > 0 ? Math.max(LEAST_PERCENT, (total * 100) / longest) : LEAST_PERCENT;

/** Seven days side by side; each opens by a press. */
export function UsageTrackerTabs_WeeklyChart(props: WeeklyChartProps) {
  const { data, aemData, currentDate, firstDayOfActivation: first, onDayPress } = props;
  // Taken once per render, so the test for this week and the state of each row rest on the same
  // moment.
  const today = moment();
  // The locale decides on which weekday the week begins.
  const start = startOfWeek(currentDate, currentDate.locale());
  // The seventh day, not the start of the next week. The fallback satisfies the type, as at() may
  // return undefined.
  const end = daysFrom(start, 7).at(-1) ?? start;
  const isThisWeek = isWithin(today, start, end);
  const longest = Math.max(...data.puffsPerDayOfWeek.map(({ total }) => total));

  // The press is reported before the handler runs, since that may lead away from this chart.
  const openDay = (date: Moment) => {
    new AnalyticsHelper().logFirebaseEventClick('day_of_week');
    onDayPress(date);
  };

  return (
    <ChartPage
      chart={props}
      hasPrevious={first !== null && !isWithin(first, start, end)}
      hasNext={!isThisWeek}
      labels={weekLabels(start, end, isThisWeek, aemData)}
    >
      <View style={[styles.rows, isFaded(props) && trackerStyles.faded]}>
        <Text style={styles.unit}>{getAemRawTextLabel(aemData.UT_PUFFS_LABEL)}</Text>
        {data.puffsPerDayOfWeek.map((day) => (
          <DayRow
            key={day.dayOfWeek}
            day={day}
            length={barLength(day.total, longest)}
            isCounted={day.total > 0 || (first !== null && isWithin(day.date, first, today))}
            aemData={aemData}
            onPress={openDay}
          />
        ))}
      </View>
    </ChartPage>
  );
}

/**
 * Returns the two lines of the date selector. This week has its title first and the range second;
 * another week has the range first and the year second. When a week runs from one year into the
 * next, both years are named: in the range for this week, and as a pair such as 2023-2024 in the
 * second line for another.
 */
function weekLabels(start: Moment, end: Moment, isThisWeek: boolean, aemData: AemData) {
  const [from, to] = [shortDate(start, 'DD MMM'), shortDate(end, 'DD MMM')];
  const years = [start.format('YYYY'), end.format('YYYY')];
  const isOneYear = years[0] === years[1];
  const range = `${from}-${to} ${years[1]}`;
  if (!isThisWeek) return [range, isOneYear ? `${years[0]}` : years.join('-')] as const;
  const title = getAemRawTextLabel(aemData.UT_THIS_WEEK_LABEL);
  return [title, isOneYear ? range : `${from} ${years[0]}-${to} ${years[1]}`] as const;
}

type DayRowProps = {
  day: WeekdayTotal;
  /**
   * A day with puffs is counted in any case. A day without them counts only from activation up to
   * today, and not at all if the activation day is unknown.
   */
  length: number;
  /** Days to come, and those before the counting began, have nothing to say. */
  isCounted: boolean;
  aemData: AemData;
  onPress: (date: Moment) => void;
};

/**
 * A counted day with no puffs shows 0 and can still be opened, unlike a day that isn't counted.
 * The spoken label uses the full weekday name, while the row shows the short one.
 */
function DayRow({ day: { date, total }, length, isCounted, aemData, onPress }: DayRowProps) {
  const { primary, secondary } = useTrackerColors();
  // The length is a percentage of the track, not of the row.
  const size = { width: `${length}%` } as const;
  const count = isCounted ? String(total) : '--';
  return (
    <TouchableOnce
      disabled={!isCounted}
      onPress={() => onPress(date)}
      aria-label={`${date.format('dddd')}: ${isCounted ? countedPuffs(aemData, total) : count}`}
      style={styles.row}
    >
      <Text style={styles.weekday}>{shortDate(date, 'ddd')}</Text>
      <View style={styles.track}>
        {isCounted ? (
          <LinearGradient
            colors={[secondary, primary]}
            start={{ x: 0, y: 0.5 }}
            end={{ x: 1, y: 0.5 }}
            style={[styles.bar, size]}
          />
        ) : (
          <View style={[styles.bar, styles.idle, size]} />
        )}
      </View>
      <Text style={[styles.count, !isCounted && styles.none]}>{count}</Text>
    </TouchableOnce>
  );
}

/**
 * The fixed width of the weekday and the least width of the count keep the tracks equally long
 * from row to row, as long as the counts fit. The bars could not be compared by eye without that.
 */
const styles = StyleSheet.create({
  rows: { flex: 1, paddingHorizontal: ScaledValue(26), paddingTop: 14, paddingBottom: 16 },
  unit: { ...capitals(12), opacity: 0.6, textAlign: 'right' },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  weekday: { ...capitals(12), opacity: 0.6, width: ScaledValue(45) },
  track: { flex: 1 },
  bar: { height: ScaledValue(10), borderRadius: ScaledValue(8) },
  idle: { backgroundColor: colors.darkGrey, opacity: 0.5 },
  count: { ...figure(25), minWidth: ScaledValue(56), marginLeft: ScaledValue(8), textAlign: 'right' },
  none: { color: colors.darkGrey },
});
