/*
 * Turns three puff counts, for low, medium and high power, into percentages of their sum and shows
 * each as a row with a bar and a number. The component adds up the counts, works out each share
 * and passes it to a row, which uses the same rounded share for the bar's width and for the text.
 * Since only the proportions count, the same card serves any period. If all counts are 0, the sum
 * is replaced by 1 for the division, and each row shows 0%.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { ImageAssets } from '#app/design/images/ImageAssets';
import type { ImageSource } from '#app/design/images/imageFile';
import { ScaledFont, ScaledValue } from '#app/design/tokens';
import { capitals, figure, TILE_GROUND, useTrackerColors } from '../trackerLooks';
import { StatCard } from './StatCard';
import { UsageTracker_StatHeader } from './UsageTracker_StatHeader';

type PresetBreakdownProps = {
  aemData: AemData;
  dailyLowPuffCount: number;
  dailyMidPuffCount: number;
  dailyHighPuffCount: number;
};

/** Each share is rounded by itself, so together they may miss the hundred. */
const shareOf = (count: number, sum: number) => Math.round((count * 100) / (sum || 1));

/** How many of the puffs were taken at low, medium and high power. */
export function UsageTracker_PresetBreakdown({
  aemData,
  dailyLowPuffCount: low,
  dailyMidPuffCount: mid,
  dailyHighPuffCount: high,
}: PresetBreakdownProps) {
  // With counts of 1, 1 and 6 the sum is 8 and the shares are 12.5, 12.5 and 75, which round to
  // 13, 13 and 75: together 101.
  const sum = low + mid + high;
  const label = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  return (
    <StatCard>
      <UsageTracker_StatHeader
        headerTitle={label('UT_CC_PRESET_BREAKDOWN_LABEL')}
        tipTitle={label('UT_PRESET_BREAKDOWN_TITLE')}
        tipContent={label('UT_PRESET_BREAKDOWN_CONTENT')}
        style={styles.tip}
        analyticsTargetOpen="preset_help"
        analyticsTargetClose="preset_help_close"
      />
      <View style={styles.rows}>
        <Row label={label('UT_LOW_LABEL')} icon={ImageAssets.power_low} share={shareOf(low, sum)} />
        <Row label={label('UT_MED_LABEL')} icon={ImageAssets.power_medium} share={shareOf(mid, sum)} />
        <Row label={label('UT_HIGH_LABEL')} icon={ImageAssets.power_high} share={shareOf(high, sum)} />
      </View>
    </StatCard>
  );
}

/**
 * A share of 0 still gets a bar, faded and LEAST_PERCENT wide, so the row doesn't look broken,
 * while the number beside it says 0. The width is a part of the left column, not of the whole row.
 */
function Row({ label, icon, share }: { label: string; icon?: ImageSource; share: number }) {
  const { primary, secondary } = useTrackerColors();
  return (
    <View style={styles.row}>
      <View style={styles.left}>
        <View style={styles.name}>
          {icon && <Image source={icon} style={styles.icon} aria-hidden />}
          <Text style={styles.label}>{label}</Text>
        </View>
        <LinearGradient
          colors={[secondary, primary]}
          start={{ x: 0, y: 0.5 }}
          end={{ x: 1, y: 0.5 }}
          style={[styles.bar, { width: `${share || LEAST_PERCENT}%` }, share === 0 && styles.none]}
        />
      </View>
      <Text style={styles.share}>
        {share}
        <Text style={styles.percent}>%</Text>
      </Text>
    </View>
  );
}

/**
 * Used for a share of exactly 0; a share of 3 keeps a bar of 3% in full colour.
 */
const LEAST_PERCENT = 6;

/**
 * The least width of the number keeps the left columns equally wide from row to row, whether the
 * number has one digit or three, as long as it fits. Without it, equal shares could get bars of
 * different lengths.
 */
const styles = StyleSheet.create({
  tip: { marginBottom: 34 },
  rows: { rowGap: ScaledValue(10), paddingHorizontal: ScaledValue(28), paddingBottom: ScaledValue(40) },
  row: {
    minHeight: ScaledValue(70),
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    paddingHorizontal: ScaledValue(14),
    paddingVertical: ScaledValue(10),
    borderRadius: ScaledValue(8),
    backgroundColor: TILE_GROUND,
  },
  left: { flex: 1, rowGap: ScaledValue(8) },
  name: { flexDirection: 'row', alignItems: 'center', columnGap: 8 },
  icon: { width: 22, height: 22 },
  label: capitals(14, '#b5b5b5'),
  bar: { height: ScaledValue(12), borderRadius: ScaledValue(8) },
  none: { opacity: 0.4 },
  share: { ...figure(32), minWidth: '27%', textAlign: 'right' },
  percent: { fontSize: ScaledFont(20) },
});
