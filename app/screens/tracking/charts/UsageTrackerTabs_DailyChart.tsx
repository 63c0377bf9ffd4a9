/*
 * Shows a single day as a bubble inside the common chart page. The day's total and the average
 * give the bubble's size, and this size also decides where the bubble stands. Going forward ends
 * at today and going back ends at the day of activation.
 */
import moment from 'moment';
import { StyleSheet, View } from 'react-native';
import { getAemRawTextLabel } from '#app/content/labels';
import { isSameDay, shortDate } from '../figures/calendar';
import { ChartPage } from './ChartPage';
import { type ChartProps, isFaded } from './chartProps';
import { bubbleSize, FULL_SIZE, UsageTracker_DailyCount } from './UsageTracker_DailyCount';

/** One day as a bubble that grows with its puffs, up to the size of an average day. */
export function UsageTrackerTabs_DailyChart(
  props: ChartProps & { data: { total: number; avgPuffs: number } },
) {
  const { data, aemData, currentDate, firstDayOfActivation } = props;
  const { total, avgPuffs } = data;
  const isToday = isSameDay(currentDate, moment());
  // If the activation day is unknown, no day counts as the first, and going back stays possible.
  const isFirst = firstDayOfActivation !== null && isSameDay(currentDate, firstDayOfActivation);
  const size = bubbleSize(total, avgPuffs);

  return (
    <ChartPage
      chart={props}
      hasPrevious={!isFirst}
      hasNext={!isToday}
      labels={[
        isToday ? getAemRawTextLabel(aemData.UT_TODAY_LABEL) : shortDate(currentDate, 'ddd'),
        `${shortDate(currentDate, 'DD MMM')} ${currentDate.format('YYYY')}`,
      ]}
    >
      <View style={[styles.place, size >= FULL_SIZE && styles.low]}>
        <UsageTracker_DailyCount data={total} size={size} isDisabled={isFaded(props)} aemData={aemData} />
      </View>
    </ChartPage>
  );
}

/**
 * Smaller bubbles are centred, full ones hang 40 below the top. The test for this uses >= because
 * a day just under the average can pass 254: 299 of 300 gives 254.15.
 */
const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  low: { justifyContent: 'flex-start', paddingTop: 40 },
});
