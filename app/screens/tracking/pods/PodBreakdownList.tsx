/*
 * Lists flavours as cards with their pod count and their share in percent, five at first and ten
 * more at each press of the button. The order comes from the caller: the entry at index 0 gets the
 * chip and the glow, so the data has to arrive sorted with the most used flavour first. The limit
 * is the only state; shares are worked out anew at each render and matched to the cards by index.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel, getAemRawTextLabelWithPlaceholders } from '#app/content/labels';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { capitals, figure } from '../trackerLooks';
import { sharesOf } from './DoughnutChart';
import { FlavourIcon } from './FlavourIcon';
import type { PodBreakdownEntry } from './podFigures';
import { ViewMoreBtn } from './ViewMoreBtn';

type PodBreakdownListProps = { listData: readonly PodBreakdownEntry[]; aemData: AemData };

/** The flavours of a period, most used first. */
export function PodBreakdownList({ listData, aemData }: PodBreakdownListProps) {
  // With 12 entries the list shows 5, then all 12, and the button goes because 12 is not above 15.
  // This hook has to stay ahead of the early return for the empty list, as React needs the same
  // hooks in each render.
  const [limit, setLimit] = useState(5);
  // Taken from the whole list and not from the visible slice, so the percentages stay the same
  // when more cards are shown. The slice starts at 0, which keeps its indexes in step with this
  // array.
  const shares = sharesOf(listData);
  if (listData.length === 0) return null;

  const showMore = () => {
    new AnalyticsHelper().logFirebaseEventClick('usage_breakdown_view_more');
    setLimit(limit + 10);
  };

  return (
    <View style={styles.list}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {getAemRawTextLabel(aemData.POD_TRACKER_BREAKDOWN)}
      </Text>
      {listData.slice(0, limit).map((entry, index) => (
        <PodBreakdownCard
          key={entry.flavourId}
          data={entry}
          share={shares[index] ?? 0}
          isMostUsed={index === 0}
          aemData={aemData}
        />
      ))}
      {listData.length > limit && (
        <ViewMoreBtn label={getAemRawTextLabel(aemData.POD_TRACKER_VIEW_MORE)} onPress={showMore} />
      )}
    </View>
  );
}

type PodBreakdownCardProps = {
  data: PodBreakdownEntry;
  /** Percent; says in figures what the ring says in colours. */
  share: number;
  isMostUsed: boolean;
  aemData: AemData;
};

function PodBreakdownCard({ data, share, isMostUsed, aemData }: PodBreakdownCardProps) {
  const { name, icon, total } = data;
  // A flavour without a colour gets the card's own ground, so its stripe blends in. The glow
  // appends 55 to this string as hexadecimal opacity, 85 of 255 or about a third, which relies on
  // the form #RRGGBB.
  const color = data.color ?? colors.charcoal;
  return (
    <View style={[styles.card, isMostUsed && { boxShadow: `0 4px 18px ${color}55` }]}>
      <View style={[styles.stripe, { backgroundColor: color }]} />
      <View style={styles.row}>
        <FlavourIcon address={icon} size={ScaledValue(48)} ground={colors.xoltBlack} />
        <View style={styles.texts}>
          <Text style={styles.name}>{name}</Text>
          <Text style={styles.pods}>
            {getAemRawTextLabelWithPlaceholders(aemData.POD_TRACKER_ZANDOR_PODS, total)}
          </Text>
        </View>
        <View style={styles.end}>
          {isMostUsed && (
            <View style={styles.chip}>
              <Text style={styles.chipText}>{getAemRawTextLabel(aemData.POD_TRACKER_MOST_USED)}</Text>
            </View>
          )}
          <Text style={styles.share}>{share}%</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { rowGap: ScaledValue(9) },
  title: { ...capitals(12), marginBottom: 4 },
  card: { borderRadius: ScaledValue(8), overflow: 'hidden', backgroundColor: colors.charcoal },
  stripe: { height: ScaledValue(5) },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: 12, padding: ScaledValue(14) },
  texts: { flex: 1, rowGap: 3 },
  name: { ...capitals(14), letterSpacing: 0 },
  pods: { ...capitals(13, colors.grey), letterSpacing: 0, textTransform: 'none' },
  end: { alignItems: 'flex-end', rowGap: 4 },
  chip: { paddingHorizontal: 9, paddingVertical: 3, borderRadius: 10, backgroundColor: colors.white },
  chipText: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 11,
    lineHeight: 14,
    color: colors.xoltBlack,
  },
  share: figure(20),
});
