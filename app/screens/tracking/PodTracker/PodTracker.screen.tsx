/*
 * Draws the pod tracker from the usage records that followUsage hands to setRecords. The chosen
 * tab gives a number of months, which cuts the records down to one period; the doughnut, the
 * average and the breakdown list are all reckoned from that one cut. The history list instead gets
 * six months of records whatever the tab, and is told separately how many months are chosen. The
 * day under way comes from useToday, so both cuts are made again after midnight. Two refs and
 * store values link the syncing button, its overlay and the hiding of the date range while a
 * device syncs.
 */
import type { Moment } from 'moment';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getPodFlavourInfoFromId } from '#app/content/flavours';
import { getAemRawTextLabel, getAemRawTextLabelWithPlaceholders } from '#app/content/labels';
import { RectView } from '#app/design/chrome/RectView';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { colors, ScaledValue } from '#app/design/tokens';
import { useAppSelector } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { DataSyncingButton } from '#app/screens/home/history/DataSyncingButton';
import {
  DataSyncingOverlay,
  type DataSyncingOverlayHandle,
} from '#app/screens/home/history/DataSyncingOverlay';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { followUsage } from '../figures/followUsage';
import { PeriodTabs } from '../PeriodTabs';
import { DoughnutChart } from '../pods/DoughnutChart';
import { PodBreakdownList } from '../pods/PodBreakdownList';
import { PodHeader } from '../pods/PodHeader';
import { PodHistoryList } from '../pods/PodHistoryList';
import {
  getAvgUsageTime,
  getBreakdownData,
  getHistoryData,
  type PodRecords,
  podPeriods,
  recordsSince,
  spokenTime,
  startOfPeriod,
} from '../pods/podFigures';
import { monthName, unitName } from '../pods/podTexts';
import { capitals, figure, SIDE } from '../trackerLooks';
import { useToday } from '../UsageTracker/useNextDay';
import { useDateLocale } from '../useDateLocale';

/**
 * Gives the state its type as well as its first value, so the figures can be reckoned before any
 * record has come.
 */
const noRecords: PodRecords = [];

/** Which pods were used, how the flavours divide, and how long a pod lasts. */
export function PodTracker({ componentId, aemData }: ScreenProps) {
  const [records, setRecords] = useState(noRecords);
  const [index, setIndex] = useState(0);
  const syncing = useRef<DataSyncingOverlayHandle>(null);
  // One syncing device among several is enough to count as syncing. The range text then turns
  // transparent but keeps its place, so nothing below it jumps.
  const isSyncing = useAppSelector(({ devices }) =>
    devices.devices.some((device) => device.isSyncingHistory),
  );
  // Serves only as a dependency of flavourOf. A new list in the store gives flavourOf a new
  // identity, and through it the breakdown is reckoned again and the history list gets a new prop.
  const flavours = useAppSelector(({ aem }) => aem.flavours);
  // The setter keeps its identity between renders, so the empty dependency list is enough. What
  // followUsage returns goes to React as the cleanup of the effect.
  useEffect(() => followUsage('podstracker', setRecords), []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the catalogue may arrive after the records.
  const flavourOf = useCallback((id: string | number) => getPodFlavourInfoFromId(id), [flavours]);
  const today = useToday();
  // An index outside the list falls back to the first period. The number of months is also part of
  // the keys of both lists below, so a change of tab mounts them afresh and drops any state they
  // held.
  const { months } = podPeriods[index] ?? podPeriods[0];
  // The start is handed out along with the figures, so that the range in the panel names the very
  // moment the records were cut at. The average needs it too, besides the records themselves.
  const { breakdown, average, start } = useMemo(() => {
    const from = startOfPeriod(months, today);
    const inPeriod = recordsSince(records, from);
    return {
      breakdown: getBreakdownData(inPeriod, flavourOf),
      average: getAvgUsageTime(inPeriod, from),
      start: from,
    };
  }, [records, months, flavourOf, today]);
  // Leaves the tab out of its dependencies on purpose: the six months are cut once and stay the
  // same when another period is chosen.
  const history = useMemo(
    () => getHistoryData(recordsSince(records, startOfPeriod(6, today))),
    [records, today],
  );

  const showPeriod = (next: number) => {
    setIndex(next);
    new AnalyticsHelper().logFirebaseEventScreenView(podPeriods[next]?.screenView ?? '');
  };

  return (
    <RectView src={ImageAssets.bg_rect_panel} dynamicTheme>
      <PodHeader componentId={componentId} tutorialLabel={getAemRawTextLabel(aemData.POD_TRACKER_TUTORIAL)} />
      <ScrollView contentContainerStyle={styles.content}>
        <View>
          <PeriodTabs
            titles={podPeriods.map((period) => periodName(aemData, period.months))}
            index={index}
            onChange={showPeriod}
            ground={colors.xoltBlack}
          />
          <View style={styles.panel}>
            <View>
              <DoughnutChart data={breakdown} aemData={aemData} isSyncingHistory={isSyncing} />
              <DataSyncingButton aemData={aemData} dataSyncOverlayRef={syncing} />
            </View>
            <View style={[styles.range, isSyncing && styles.unseen]}>
              <Text style={styles.caption}>{getAemRawTextLabel(aemData.POD_TRACKER_USED_FLAVOURS)}</Text>
              <Text style={styles.months}>{rangeText(aemData, start, today)}</Text>
            </View>
            <AverageTime minutes={average} aemData={aemData} />
            <PodBreakdownList key={`flavours ${months}`} listData={breakdown} aemData={aemData} />
          </View>
        </View>
        <PodHistoryList
          key={`history ${months}`}
          listData={history}
          months={months}
          today={today}
          flavourOf={flavourOf}
          aemData={aemData}
        />
      </ScrollView>
      <DataSyncingOverlay ref={syncing} aemData={aemData} onContinue={() => syncing.current?.hide()} />
    </RectView>
  );
}

/**
 * One month has a label of its own; other numbers share the plural label, with the number put in
 * for its placeholder.
 */
const periodName = (aemData: AemData, months: number) =>
  getAemRawTextLabelWithPlaceholders(
    months === 1 ? aemData.POD_TRACKER_MONTH : aemData.POD_TRACKER_MONTHS,
    months,
  );

/**
 * Moment counts months from 0 while monthName is asked from 1, hence the added 1: January is 0 in
 * moment and 1 here. Names are cut to their first three letters.
 */
function rangeText(aemData: AemData, start: Moment, end: Moment): string {
  const nameOf = (date: Moment) => `${monthName(aemData, date.month() + 1).slice(0, 3)} ${date.year()}`;
  // The comparison by month includes the year. March to August 2021 reads "Mar 2021 - Aug 2021"
  // with English names, while a start and end both in March 2021 read just "Mar 2021".
  return start.isSame(end, 'month') ? nameOf(end) : `${nameOf(start)} - ${nameOf(end)}`;
}

function AverageTime({ minutes, aemData }: { minutes: number; aemData: AemData }) {
  const locale = useDateLocale();
  // An average of 0 means there is nothing to tell: two dashes appear and the unit is left out.
  // The number is written by language alone, so a locale of "de-CH" is formatted as "de".
  const { value, unit } = spokenTime(minutes, 1);
  return (
    <View style={styles.average}>
      <Text style={styles.caption}>{getAemRawTextLabel(aemData.POD_TRACKER_AVG_USAGE_TIME)}</Text>
      <Text style={styles.time}>
        {minutes > 0 ? value.toLocaleString(locale.split('-')[0]) : '--'}
        {minutes > 0 && <Text style={styles.unit}>{` ${unitName(aemData, unit)}`}</Text>}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { rowGap: 16, paddingTop: 8, paddingBottom: 32, paddingHorizontal: SIDE },
  panel: {
    rowGap: 20,
    paddingTop: 24,
    paddingBottom: 20,
    paddingHorizontal: ScaledValue(16),
    borderBottomLeftRadius: ScaledValue(8),
    borderBottomRightRadius: ScaledValue(8),
    backgroundColor: colors.xoltBlack,
  },
  range: { alignItems: 'center', rowGap: 4 },
  unseen: { opacity: 0 },
  caption: { ...capitals(11, colors.grey), textAlign: 'center' },
  months: { ...capitals(13), textAlign: 'center' },
  average: {
    minHeight: ScaledValue(93),
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: 4,
    padding: 12,
    borderRadius: ScaledValue(8),
    backgroundColor: colors.charcoal,
  },
  time: figure(36),
  unit: { ...capitals(16), letterSpacing: 0 },
});
