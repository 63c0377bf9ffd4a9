/*
 * Shows the day's number of sessions and the average puffs in a session as two tiles side by side,
 * under a header that can unfold an explanation. Both numbers come in as props and are printed as
 * they are, without rounding or a placeholder, so a day without sessions reads 0.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { ScaledValue } from '#app/design/tokens';
import { capitals, figure, TILE_GROUND } from '../trackerLooks';
import { StatCard } from './StatCard';
import { UsageTracker_StatHeader } from './UsageTracker_StatHeader';

type DailySessionsProps = { aemData: AemData; sessionCount: number; puffAvgForSession: number };

export const UsageTracker_DailySessions = ({
  aemData,
  sessionCount,
  puffAvgForSession,
}: DailySessionsProps) => (
  <StatCard>
    <UsageTracker_StatHeader
      headerTitle={getAemRawTextLabel(aemData.UT_TODAY_SESSIONS_LABEL)}
      tipTitle={getAemRawTextLabel(aemData.UT_SESSION_EXPLAINED_TITLE)}
      tipContent={getAemRawTextLabel(aemData.UT_SESSION_EXPLAINED_CONTENT)}
      style={styles.tip}
      analyticsTargetOpen="sessions_help"
      analyticsTargetClose="sessions_help_close"
    />
    <View style={styles.row}>
      <Tile label={getAemRawTextLabel(aemData.UT_SESSION_COUNT_LABEL)} value={sessionCount} />
      <Tile label={getAemRawTextLabel(aemData.UT_AVG_PUFF_COUNT_LABEL)} value={puffAvgForSession} />
    </View>
  </StatCard>
);

/**
 * Both tiles take an equal part of the row. Label and value are pushed to the top and the bottom,
 * so the two values stay level even if one label wraps onto a second line.
 */
const Tile = ({ label, value }: { label: string; value: number }) => (
  <View style={styles.tile}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

/**
 * The tip margin goes to the header's explanation, so that gap exists only while the explanation
 * is open.
 */
const styles = StyleSheet.create({
  tip: { marginBottom: 20 },
  row: {
    flexDirection: 'row',
    columnGap: ScaledValue(13),
    paddingHorizontal: ScaledValue(28),
    paddingBottom: ScaledValue(33),
  },
  tile: {
    flex: 1,
    justifyContent: 'space-between',
    rowGap: ScaledValue(6),
    padding: ScaledValue(14),
    borderRadius: ScaledValue(8),
    backgroundColor: TILE_GROUND,
  },
  label: capitals(10, '#a8a8a8'),
  value: figure(36),
});
