/*
 * Draws a card with a ringed icon, a heading and a text, for use in place of the statistics when
 * there are none to show. It holds no state: the words come from the content passed in, the accent
 * colour from the tracker's colour hook.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { StatCard } from '../cards/StatCard';
import { capitals, useTrackerColors } from '../trackerLooks';

/** Tells people who have no figures yet how they will come. */
export function FirstFigures({ aemData }: { aemData: AemData }) {
  // The colour is known only while rendering, so the ring gets its border colour inline and the
  // icon gets it as a prop, while the fixed styles stay outside the component.
  const { primary } = useTrackerColors();
  return (
    <StatCard>
      <View style={styles.box}>
        <View style={[styles.ring, { borderColor: primary }]}>
          <QORIcon name="usage" size={24} color={primary} />
        </View>
        <Text role="heading" aria-level={2} style={styles.title}>
          {getAemRawHeaderLabel(aemData.UT_PUFF_COUNTS_TITLE)}
        </Text>
        <Text style={styles.text}>{getAemRawTextLabel(aemData.UT_PUFF_COUNTS_CONTENT)}</Text>
      </View>
    </StatCard>
  );
}

/**
 * The radius of 26 is half of 52, which makes the ring a circle; change them together.
 */
const styles = StyleSheet.create({
  box: { alignItems: 'center', rowGap: 12, padding: ScaledValue(28) },
  ring: {
    width: 52,
    height: 52,
    borderRadius: 26,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { ...capitals(14), textAlign: 'center' },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.lightGrey,
    textAlign: 'center',
  },
});
