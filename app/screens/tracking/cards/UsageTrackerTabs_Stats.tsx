/*
 * Picks the stat cards that stand under the day, the week and the month, and hands each card its
 * figures. Nothing is added up or averaged here: the totals arrive ready in the props and go
 * straight to the cards. The day has the average, session and power cards, with the hourly chart
 * above them where the tenant supports that service. The week and the month share the power card
 * alone.
 */
import type { AemData } from '#app/content/aemData';
import { isSupportedService, type TenantConfig } from '#app/foundation/tenant';
import type { Averages } from '../figures/averages';
import type { DailyFigures, HourTotal, MonthlyUsageData, WeeklyUsageData } from '../figures/usageFigures';
import { UsageTracker_DailyAvg } from './UsageTracker_DailyAvg';
import { UsageTracker_DailySessions } from './UsageTracker_DailySessions';
import { UsageTracker_HourlyChart } from './UsageTracker_HourlyChart';
import { UsageTracker_PresetBreakdown } from './UsageTracker_PresetBreakdown';

type DailyStatsProps = {
  dailyData: DailyFigures & Averages;
  hourlyData: readonly HourTotal[];
  aemData: AemData;
  tenant: Pick<TenantConfig, 'supported_services'>;
};

export const UsageTrackerTabs_DailyStats = ({ dailyData, hourlyData, aemData, tenant }: DailyStatsProps) => (
  <>
    {isSupportedService('USAGE_TRACKER_HOURLY_GRAPH', tenant) && (
      <UsageTracker_HourlyChart data={hourlyData} aemData={aemData} />
    )}
    <UsageTracker_DailyAvg
      aemData={aemData}
      dailyPuffCount={dailyData.total}
      dailyPuffAvg={dailyData.avgPuffs}
    />
    <UsageTracker_DailySessions
      aemData={aemData}
      sessionCount={dailyData.totalSessions}
      puffAvgForSession={dailyData.avgPuffsBySession}
    />
    <UsageTracker_PresetBreakdown
      aemData={aemData}
      dailyLowPuffCount={dailyData.totalLow}
      dailyMidPuffCount={dailyData.totalMed}
      dailyHighPuffCount={dailyData.totalHigh}
    />
  </>
);

type WeeklyStatsProps = { weeklyData: WeeklyUsageData; aemData: AemData };

/**
 * The card's props speak of a day but take the week's sums here. That works because the card only
 * compares the three counts with their own sum, whatever the period.
 */
export const UsageTrackerTabs_WeeklyStats = ({ weeklyData, aemData }: WeeklyStatsProps) => (
  <UsageTracker_PresetBreakdown
    aemData={aemData}
    dailyLowPuffCount={weeklyData.totalLowWeek}
    dailyMidPuffCount={weeklyData.totalMedWeek}
    dailyHighPuffCount={weeklyData.totalHighWeek}
  />
);

type MonthlyStatsProps = { data: MonthlyUsageData | null; aemData: AemData };

/**
 * Without data all three counts fall back to 0, and the card then shows 0% in each row instead of
 * vanishing.
 */
export const UsageTrackerTabs_MonthlyStats = ({ data, aemData }: MonthlyStatsProps) => (
  <UsageTracker_PresetBreakdown
    aemData={aemData}
    dailyLowPuffCount={data?.totalLowMonth ?? 0}
    dailyMidPuffCount={data?.totalMedMonth ?? 0}
    dailyHighPuffCount={data?.totalHighMonth ?? 0}
  />
);
