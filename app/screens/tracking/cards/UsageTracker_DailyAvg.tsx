/*
 * Compares the day's puff count with the average on a horizontal gauge whose middle stands for
 * that average. The count and the average become a place between 0 and 1, and the marker turns
 * this place into pixels once the layout has told it the widths. A count of 30 against an average
 * of 20 gives 30 / 40 = 0.75, halfway between the middle and the right end. From twice the average
 * on, the dot stays at the right end. Without an average it stands in the middle and the text
 * shows "--".
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { colors, ScaledValue } from '#app/design/tokens';
import { capitals, figure, useTrackerColors } from '../trackerLooks';
import { StatCard } from './StatCard';
import { UsageTracker_StatHeader } from './UsageTracker_StatHeader';

type DailyAvgProps = { aemData: AemData; dailyPuffCount: number; dailyPuffAvg: number };

/** Where the day's count stands on a line whose middle is the average: a place between 0 and 1. */
const placeOnGauge = (count: number, average: number) =>
  average > 0 ? Math.min(1, count / (2 * average)) : 0.5;

/** The day against the average of all days before. */
export function UsageTracker_DailyAvg({ aemData, dailyPuffCount, dailyPuffAvg }: DailyAvgProps) {
  const { primary, secondary } = useTrackerColors();
  const label = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <StatCard>
      <UsageTracker_StatHeader
        altTitle={
          <Text role="heading" aria-level={2} style={styles.title}>
            <Text style={{ color: primary }}>{label('UT_TODAY_USAGE_LABEL')}</Text>
            <Text style={styles.versus}>{`\u00a0${label('UT_VS_LABEL')}\u00a0`}</Text>
            {label('UT_DAILY_AVG_PUFFS_LABEL')}
          </Text>
        }
        tipTitle={label('UT_USAGE_EXPLAINED_TITLE')}
        tipContent={label('UT_USAGE_EXPLAINED_CONTENT')}
        style={styles.tip}
        analyticsTargetOpen="usage_help"
        analyticsTargetClose="usage_help_close"
      />
      <View style={styles.gauge}>
        <View style={styles.upper} />
        <LinearGradient
          colors={[secondary, primary]}
          start={{ x: 0, y: 0.5 }}
          end={{ x: 1, y: 0.5 }}
          style={styles.line}
        />
        <View style={styles.lower}>
          <Text style={styles.average}>
            {`${label('UT_ALL_TIME_DAILY_AVG_LABEL')} ${dailyPuffAvg > 0 ? dailyPuffAvg : '--'}`}
          </Text>
        </View>
        <View style={styles.middle} />
        <Marker count={dailyPuffCount} place={placeOnGauge(dailyPuffCount, dailyPuffAvg)} color={primary} />
      </View>
    </StatCard>
  );
}

/** The count stands over its dot, or beside it where the line ends. */
function Marker({ count, place, color }: { count: number; place: number; color: string }) {
  // Both widths are 0 until the first layout. The count is rendered from the start, but
  // transparent, because it must be laid out to be measured; it shows as soon as both widths are
  // known.
  const [line, setLine] = useState(0);
  const [text, setText] = useState(0);
  // The place is spread over the line less one dot, so the dot never runs past either end. With a
  // line of 300 and a dot of 12, place 0.5 gives 144, which puts the dot's centre at 150, right on
  // the middle ring.
  const dot = place * (line - DOT);
  // Centres the number over the dot, then keeps it EDGE away from both ends. With a line of 300, a
  // text of 40, a dot of 12 and an edge of 8, place 1 would centre it at 274, but the limit is 300
  // - 40 - 8 = 252.
  const left = Math.min(line - text - EDGE, Math.max(EDGE, dot + DOT / 2 - text / 2));
  return (
    <View style={styles.marker} onLayout={({ nativeEvent }) => setLine(nativeEvent.layout.width)}>
      <Text
        onLayout={({ nativeEvent }) => setText(nativeEvent.layout.width)}
        style={[styles.count, { left, color }, !(line && text) && styles.unplaced]}
      >
        {count}
      </Text>
      <View style={[styles.dot, { left: dot, backgroundColor: color }]} />
    </View>
  );
}

/**
 * These sizes must stand above the styles, which read them while the module loads; the marker
 * reads them only when it renders.
 */
const DOT = ScaledValue(12);
const EDGE = ScaledValue(8);
/**
 * The line is 2 high and begins at UPPER, so its centre lies at UPPER + 1. The ring's top and the
 * marker's height both build on that sum; change them together or the dot leaves the line.
 */
const UPPER = ScaledValue(57);
const RADIUS = ScaledValue(8);

const styles = StyleSheet.create({
  title: capitals(12),
  versus: { fontSize: 11 },
  tip: { marginBottom: ScaledValue(34) },
  gauge: { marginHorizontal: ScaledValue(28), marginBottom: ScaledValue(28) },
  upper: {
    height: UPPER,
    backgroundColor: colors.xoltBlack,
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
  },
  line: { height: 2 },
  lower: {
    minHeight: ScaledValue(41),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: ScaledValue(10),
    backgroundColor: '#2b2b29',
    borderBottomLeftRadius: RADIUS,
    borderBottomRightRadius: RADIUS,
  },
  average: { ...capitals(10), textAlign: 'center' },
  middle: {
    position: 'absolute',
    left: '50%',
    top: UPPER + 1 - DOT / 2,
    width: DOT,
    height: DOT,
    marginLeft: -DOT / 2,
    borderRadius: DOT / 2,
    borderWidth: 2,
    borderColor: colors.white,
    backgroundColor: colors.xoltBlack,
  },
  marker: { position: 'absolute', top: 0, left: 0, right: 0, height: UPPER + 1 + DOT / 2 },
  count: { ...figure(28), position: 'absolute', bottom: DOT + 2 },
  unplaced: { opacity: 0 },
  dot: { position: 'absolute', bottom: 0, width: DOT, height: DOT, borderRadius: DOT / 2 },
});
