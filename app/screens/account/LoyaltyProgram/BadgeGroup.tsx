/*
 * Draws one group of loyalty badges: a head with icon, count and name, then a grid of pictures
 * with the texts that the market allows. The count, the grid and the decision to show anything at
 * all rest on the same filtered list, so they agree with one another. The group's name decides
 * about the whole head: without it the icon and the count go too.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { colors, fontFamilies } from '#app/design/tokens';
import { isSupportedService, type Market } from '#app/foundation/tenant';
import type { LoyaltyBadgeGroup } from '#app/services/backend/loyalty';
import { pngSource } from './loyaltyFigures';

/** The badges of one kind, three in a row, and how many of them the user has. */
export function BadgeGroup({ group, tenant }: { group: LoyaltyBadgeGroup; tenant: Market }) {
  // Badges without isSafe are left out before anything is counted: of five badges with four
  // isSafe, two of them active, the head reads `2 / 4`. A missing list counts as empty.
  const badges = group.badges?.filter(({ isSafe }) => isSafe) ?? [];
  // Without a badge to show the group takes no room, not even for its head.
  if (badges.length === 0) return null;
  // These switches hold for the whole market; a single badge shows a text only if the switch is on
  // and the text is not empty.
  const hasTitles = isSupportedService('LOYALTY_BADGE_TITLE', tenant);
  const hasSubtitles = isSupportedService('LOYALTY_BADGE_DESCRIPTION', tenant);
  return (
    <View style={styles.group}>
      {group.groupName ? (
        <View style={styles.head}>
          <Image source={pngSource(group.groupIcon)} resizeMode="contain" style={styles.icon} aria-hidden />
          <Text style={styles.name}>
            {`${badges.filter(({ isActive }) => isActive).length} / ${badges.length}`}
          </Text>
          <Text style={styles.name}>{group.groupName}</Text>
        </View>
      ) : null}
      <View style={styles.grid}>
        {badges.map(({ image, badgeTitle, badgeSubtitle }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the service names its badges by their place only.
          <View key={index} style={styles.badge}>
            <Image source={pngSource(image)} resizeMode="contain" style={styles.picture} aria-hidden />
            {badgeTitle && hasTitles ? <Text style={styles.title}>{badgeTitle}</Text> : null}
            {badgeSubtitle && hasSubtitles ? (
              <Text style={[styles.title, styles.subtitle]}>{badgeSubtitle}</Text>
            ) : null}
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * Three badges of 33.33% make 99.99%, so a fourth wraps to the next row. The space between columns
 * comes from the padding inside each badge, because a column gap would push the third one down.
 */
const styles = StyleSheet.create({
  group: { rowGap: 16, paddingHorizontal: 27 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 16,
    padding: 14,
    borderRadius: 10,
    backgroundColor: colors.xoltBlack,
  },
  icon: { width: 41, height: 44 },
  name: { fontFamily: fontFamilies.MontserratBold, fontSize: 14, lineHeight: 18, color: colors.white },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 20 },
  badge: { width: '33.33%', alignItems: 'center', rowGap: 4, paddingHorizontal: 4 },
  picture: { width: '100%', maxWidth: 105, aspectRatio: 1 },
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 11,
    lineHeight: 14,
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  subtitle: { color: colors.grey },
});
