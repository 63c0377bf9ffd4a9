/*
 * Shows a calendar month inside the common chart page and leaves the drawing of its days to the
 * count component. The English month name builds the content key, so March looks up UT_MARCH, and
 * the name itself is shown if that label is empty. The date is cloned first because setting a
 * locale changes a moment in place.
 */
import moment from 'moment';
import type { ContentKey } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import type { MonthlyUsageData } from '../figures/usageFigures';
import { ChartPage } from './ChartPage';
import { type ChartProps, isFaded } from './chartProps';
import { UsageTracker_MonthlyCount } from './UsageTracker_MonthlyCount';

/** A calendar month, day by day. */
export function UsageTrackerTabs_MonthlyChart(props: ChartProps & { data: MonthlyUsageData | null }) {
  const { data, aemData, currentDate, firstDayOfActivation: first } = props;
  // An unknown activation day gives false here, yet going back is then barred by the separate null
  // check.
  const isFirst = first?.isSame(currentDate, 'month') ?? false;
  const isCurrent = moment().isSame(currentDate, 'month');
  // The content names its months in English.
  const month = currentDate.clone().locale('en').format('MMMM');

  return (
    <ChartPage
      chart={props}
      hasPrevious={first !== null && !isFirst}
      hasNext={!isCurrent}
      labels={[
        getAemRawTextLabel(aemData[`UT_${month.toUpperCase()}` as ContentKey]) || month,
        currentDate.format('YYYY'),
      ]}
    >
      <UsageTracker_MonthlyCount
        data={data?.puffsPerDayOfMonth ?? []}
        isMonthActivation={isFirst}
        isCurrentMonth={isCurrent}
        isDisabled={isFaded(props)}
        aemData={aemData}
      />
    </ChartPage>
  );
}
