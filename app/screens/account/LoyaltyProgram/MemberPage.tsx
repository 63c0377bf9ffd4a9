/*
 * Draws the page of a member from one `LoyaltyData` record: points and their value, a ring for the
 * way to the next tier, the lifetime points and the badge groups. The labels come from `aemData`,
 * the numbers are written by `figureTexts` in the user's locale, and `tierProgress` fills the
 * ring. It holds no state and asks for nothing itself, and parts whose figures are missing are
 * left out.
 */
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ContentKey } from '#app/content/aemData';
import { formatStringWithPlaceholderValues, getAemRawTextLabel } from '#app/content/labels';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { colors, fontFamilies } from '#app/design/tokens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { CircularProgress } from '#app/screens/controls/battery/CircularProgress';
import type { LoyaltyData } from '#app/services/backend/loyalty';
import { contentPicture } from '../loyalty/contentPicture';
import { BadgeGroup } from './BadgeGroup';
import { figureTexts, tierProgress } from './loyaltyFigures';

export function MemberPage({ aemData, tenant, locale, data }: ScreenProps & { data: LoyaltyData }) {
  // A locale such as de_DE reaches Intl as de-DE, and a tenant without a currency has its amounts
  // written in euros.
  const { money, points } = figureTexts(locale, tenant.country_currency_iso);
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  const { currentPointsBalance, currentPointsValue, lifetimeEarnedPoints, pointsToNextTier } = data;
  // Also the end of a content key: Gold becomes GOLD and picks the picture under LYLT_TIER_GOLD.
  // Without a tier name it is an empty string, so the text in the ring stays blank.
  const tier = data.currentTierName?.toUpperCase() ?? '';
  // Points go before money: 1500 missing points are written as a plain number, whereas with no
  // points, or zero, the amount in `valuesToNextTier` is written as currency. With neither the
  // text is empty.
  const missing = pointsToNextTier
    ? points(pointsToNextTier)
    : data.valuesToNextTier
      ? money(data.valuesToNextTier)
      : '';
  // Gives an element and not a string, so that the number and the tier name can stand out inside
  // the counter's sentence.
  const strong = (text: string) => <Text style={styles.strong}>{text}</Text>;

  // The figures hang on ternaries and not on `&&`, because a zero would then be rendered as a bare
  // number outside a Text, which React Native refuses. Balance and value appear together or not at
  // all. The ring takes a percentage: 300 points earned and 100 missing give 0.75 and so 75.
  return (
    <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
      <LinearGradient colors={['#6d6d6d66', '#005f7d00']} useAngle angle={180} style={styles.card}>
        {currentPointsBalance && currentPointsValue ? (
          <View style={styles.figures}>
            <Figure title={textOf('LYLT_POINTS_BALANCE')} value={points(currentPointsBalance)} />
            <Figure title={textOf('LYLT_POINTS_VALUE')} value={money(currentPointsValue)} />
          </View>
        ) : null}
        <CircularProgress
          size={257}
          strokeWidth={18}
          percentage={tierProgress(data) * 100}
          strokeColor={colors.mint}
        >
          <Image
            source={contentPicture(aemData[`LYLT_TIER_${tier}` as ContentKey], tenant)}
            resizeMode="contain"
            style={styles.tierPicture}
            aria-hidden
          />
          <Text style={styles.tier}>{tier}</Text>
          {data.nextTierName ? (
            <Text style={styles.counter}>
              {formatStringWithPlaceholderValues(textOf('LYLT_TIERS_COUNTER'), [
                strong(missing),
                strong(data.nextTierName.toUpperCase()),
              ])}
            </Text>
          ) : null}
        </CircularProgress>
        {lifetimeEarnedPoints ? (
          <Figure title={textOf('LYLT_LIFETIME_POINTS')} value={points(lifetimeEarnedPoints)} />
        ) : null}
      </LinearGradient>
      <Text role="heading" aria-level={2} style={styles.badgesTitle}>
        {textOf('LYLT_YOUR_BADGES')}
      </Text>
      {data.badgeGroups?.map((group, index) => (
        <BadgeGroup key={group.groupName ?? index} group={group} tenant={tenant} />
      ))}
    </ScrollView>
  );
}

/**
 * A long amount shrinks to fit its one line instead of wrapping or being cut off.
 */
const Figure = ({ title, value }: { title: string; value: string }) => (
  <View style={styles.figure}>
    <Text style={styles.figureTitle}>{title}</Text>
    <Text style={styles.figureValue} adjustsFontSizeToFit numberOfLines={1}>
      {value}
    </Text>
  </View>
);

/**
 * The card centres its children, so the row of figures has to stretch itself to the full width
 * before `flex: 1` can give both figures half of it.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { rowGap: 24, paddingBottom: 40 },
  card: {
    alignItems: 'center',
    rowGap: 24,
    paddingVertical: 24,
    paddingHorizontal: 20,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    backgroundColor: '#282828',
  },
  figures: { flexDirection: 'row', alignSelf: 'stretch' },
  figure: { flex: 1, alignItems: 'center', rowGap: 4 },
  figureTitle: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 12,
    lineHeight: 16,
    color: 'rgba(255, 255, 255, 0.6)',
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  figureValue: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: 34,
    lineHeight: 42,
    color: colors.white,
  },
  tierPicture: { width: 60, height: 50 },
  tier: { fontFamily: fontFamilies.MontserratBold, fontSize: 26, lineHeight: 34, color: colors.white },
  counter: {
    maxWidth: 180,
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: 12,
    lineHeight: 16,
    color: colors.white,
    textAlign: 'center',
  },
  strong: { fontFamily: fontFamilies.MontserratExtraBold, color: colors.white },
  badgesTitle: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: 26,
    lineHeight: 32,
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
});
