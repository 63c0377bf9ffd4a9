/*
 * Sizes and draws the bubble that carries a day's puff count. The size is worked out by a separate
 * function and comes back in as a prop, because the page around the bubble needs it too for
 * placing it. A day with puffs is a filled disc, a day without them an empty ring.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Circle, Defs, LinearGradient, RadialGradient, Stop, Svg } from 'react-native-svg';
import type { AemData } from '#app/content/aemData';
import { colors, fontFamilies, ScaledFont, ScaledLine } from '#app/design/tokens';
import { puffUnit } from '../puffTexts';
import { figure, trackerStyles, useTrackerColors } from '../trackerLooks';

export const FULL_SIZE = 254;
const EMPTY_SIZE = 145;
const LEAST_SIZE = 125;
const GROWTH = 255;

/** An average day fills the page; a day with little still has room for its number. */
export function bubbleSize(total: number, average: number): number {
  // The ring for an empty day is larger than the smallest filled bubble, so size alone doesn't
  // rank the days.
  if (total === 0) return EMPTY_SIZE;
  // Puffs without an average have nothing to be measured against and get the middle size. Past
  // this line the average is greater than the total, so it can't be 0 in the division below.
  if (total >= average) return average > 0 ? FULL_SIZE : EMPTY_SIZE;
  // With an average of 200, 150 puffs give 255 * 150 / 200 = 191.25, while 40 puffs would give 51
  // and are raised to 125.
  return Math.max(LEAST_SIZE, (GROWTH * total) / average);
}

type DailyCountProps = {
  data: number;
  size: number;
  isDisabled: boolean;
  aemData: AemData;
};

export function UsageTracker_DailyCount({ data, size, isDisabled, aemData }: DailyCountProps) {
  return (
    <View style={[styles.bubble, { width: size, height: size }, isDisabled && trackerStyles.faded]}>
      <Bubble isEmpty={data === 0} />
      <Text style={styles.count}>{data}</Text>
      <Text style={styles.unit}>{puffUnit(aemData, data)}</Text>
    </View>
  );
}

/**
 * Drawn in a fixed square of 255 that scales with the bubble. The ring's radius of 126 plus half
 * its stroke makes 127.25, just inside the 127.5 from the centre to the edge; a thicker stroke
 * would be cut off.
 */
function Bubble({ isEmpty }: { isEmpty: boolean }) {
  const { primary, secondary, tertiary } = useTrackerColors();
  return (
    <Svg viewBox="0 0 255 255" style={StyleSheet.absoluteFill} aria-hidden>
      <Defs>
        <LinearGradient id="ut-ring" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={primary} />
          <Stop offset="1" stopColor={secondary} />
        </LinearGradient>
        <RadialGradient id="ut-disc" cx="0.5" cy="0.5" r="0.5">
          <Stop offset="0.296875" stopColor={primary} />
          <Stop offset="0.90625" stopColor={secondary} />
          <Stop offset="1" stopColor={tertiary} />
        </RadialGradient>
      </Defs>
      {isEmpty ? (
        <Circle cx="127.5" cy="127.5" r="126" fill="none" stroke="url(#ut-ring)" strokeWidth="2.5" />
      ) : (
        <Circle cx="127.5" cy="127.5" r="127" fill="url(#ut-disc)" />
      )}
    </Svg>
  );
}

const styles = StyleSheet.create({
  bubble: { alignItems: 'center', justifyContent: 'center' },
  count: figure(50),
  unit: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
    opacity: 0.8,
  },
});
