/*
 * Shows the pods of the chosen months as cards under month headings, with a button for more. At
 * each render historyByMonth picks, sorts, cuts and groups the pods; this component holds only the
 * limit that it passes in. Each card then turns its record into three facts, with flavourOf
 * supplying name, colour and picture. The record's id serves as the key of its card.
 */
import type { Moment } from 'moment';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel, getAemRawTextLabelWithPlaceholders } from '#app/content/labels';
import { dateText } from '#app/design/texts/localTime';
import { colors, ScaledValue } from '#app/design/tokens';
import type { PodTrackerRecord } from '#app/device/usage/usageCollections';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { capitals } from '../trackerLooks';
import { useDateLocale } from '../useDateLocale';
import { FlavourIcon } from './FlavourIcon';
import { type FlavourOf, historyByMonth, type PodRecords, spokenTime, usedMinutes } from './podFigures';
import { monthName, unitName } from './podTexts';
import { ViewMoreBtn } from './ViewMoreBtn';

type PodHistoryListProps = {
  /** Each pod once. */
  listData: PodRecords;
  /** How many are looked at, up to the present one. */
  months: number;
  today: Moment;
  flavourOf: FlavourOf;
  aemData: AemData;
};

/** The pods themselves, under the month of their latest use. */
export function PodHistoryList({ listData, months, today, flavourOf, aemData }: PodHistoryListProps) {
  // Counts pods, not months: 3 at first, then 13, then 23. The number survives a change of the
  // months for as long as the component stays mounted.
  const [limit, setLimit] = useState(3);
  // The count covers every pod of the period, also those beyond the limit. That is why it decides
  // both whether there is anything to draw and whether the button is still needed: 5 pods with a
  // limit of 3 show it, with 13 they don't. The heading takes its month from the end of the
  // group's key, so 202602 gives 2, February.
  const { groups, count } = historyByMonth(listData, months, limit, today);
  if (count === 0) return null;

  const showMore = () => {
    new AnalyticsHelper().logFirebaseEventClick('history_view_more');
    setLimit(limit + 10);
  };

  return (
    <View style={styles.list}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {getAemRawTextLabel(aemData.POD_TRACKER_HISTORY)}
      </Text>
      {groups.map(({ yearMonth, pods }) => (
        <View key={yearMonth} style={styles.month}>
          <Text role="heading" aria-level={3} style={styles.monthName}>
            {monthName(aemData, Number(yearMonth.slice(-2)))}
          </Text>
          {pods.map((pod) => (
            <PodHistoryCard key={pod.id} pod={pod} flavourOf={flavourOf} aemData={aemData} />
          ))}
        </View>
      ))}
      {count > limit && (
        <ViewMoreBtn label={getAemRawTextLabel(aemData.POD_TRACKER_VIEW_MORE)} onPress={showMore} />
      )}
    </View>
  );
}

type PodHistoryCardProps = { pod: Readonly<PodTrackerRecord>; flavourOf: FlavourOf; aemData: AemData };

function PodHistoryCard({ pod, flavourOf, aemData }: PodHistoryCardProps) {
  const { flavourId, createdAt, nicotine } = pod;
  const locale = useDateLocale();
  // Null for a flavour that can't be found. The card is still drawn then, with no name, a disc
  // without a picture and a stripe in the card's own black.
  const flavour = flavourOf(flavourId);
  // The whole time from first to last use, not cut at the start of the period as in
  // getAvgUsageTime. Null means that one of the two times is absent, and the fact stays blank; a
  // pod used for 0 minutes is not null and reads as 1 minute.
  const minutes = usedMinutes(pod);
  // Without decimals, days are rounded up to whole ones: 3000 minutes are 2.08 days and appear as
  // 3.
  const time = minutes === null ? null : spokenTime(minutes);
  const label = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <View style={styles.card}>
      <View style={[styles.stripe, { backgroundColor: flavour?.color ?? colors.xoltBlack }]} />
      <View style={styles.content}>
        <View style={styles.head}>
          <FlavourIcon address={flavour?.icon} size={ScaledValue(32)} ground={colors.charcoal} />
          <Text style={styles.name}>{flavour?.name}</Text>
        </View>
        <Fact
          label={label('POD_TRACKER_FIRST_USED')}
          value={createdAt ? dateText(createdAt, locale) : '--'}
        />
        <Fact
          label={label('POD_TRACKER_NICOTINE')}
          value={getAemRawTextLabelWithPlaceholders(aemData.POD_TRACKER_MG, nicotine)}
        />
        <Fact
          label={label('POD_TRACKER_USAGE_TIME')}
          value={time ? `${time.value} ${unitName(aemData, time.unit)}` : ''}
        />
      </View>
    </View>
  );
}

const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.fact}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  list: {
    rowGap: 14,
    padding: ScaledValue(16),
    borderRadius: ScaledValue(8),
    backgroundColor: colors.charcoal,
  },
  title: capitals(12),
  month: { rowGap: 10 },
  monthName: capitals(12, colors.grey),
  card: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderRadius: ScaledValue(8),
    backgroundColor: colors.xoltBlack,
  },
  stripe: { width: ScaledValue(6) },
  content: { flex: 1, rowGap: 7, padding: ScaledValue(14) },
  head: { flexDirection: 'row', alignItems: 'center', columnGap: 10, marginBottom: 4 },
  name: { ...capitals(14), flex: 1, letterSpacing: 0 },
  fact: { flexDirection: 'row', columnGap: 12 },
  label: { ...capitals(11, colors.grey), flex: 1, letterSpacing: 0.5 },
  value: { ...capitals(11), flex: 1.6, letterSpacing: 0.5 },
});
