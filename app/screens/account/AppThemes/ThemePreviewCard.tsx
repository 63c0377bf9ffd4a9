/*
 * Draws one skin as a card: a head with its name, subtitle and, if it is locked, a lock, above a
 * picture of the app. Whether the skin is unlocked also decides which picture file is asked for.
 * useMeasuredPicture gives the picture together with its ratio, from which the height follows; as
 * long as there is none, a block of fixed height takes its place.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { buildThemeAssetPath } from '#app/content/skins/themeAssetPath';
import { QORIcon } from '#app/design/icons/QORIcon';
import { imageFile } from '#app/design/images/imageFile';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { useMeasuredPicture } from '../skins/useMeasuredPicture';
import type { VisibleTheme } from '../skins/visibleThemes';

/**
 * Worked out once, when the module loads, and shared by all cards.
 */
const defaultPicture = imageFile('default-theme/unlockedImage.webp')?.uri;

/** How the app looks in a skin, and whether the user has it. */
export function ThemePreviewCard({ theme }: { theme: VisibleTheme }) {
  const { id, isUnlocked, name, subtitle, primary, lastAssetUpdate } = theme;
  // Only the default skin hands over a second picture; the others pass undefined and depend on the
  // path built from their id.
  const picture = useMeasuredPicture(
    buildThemeAssetPath(id, isUnlocked ? 'unlockedImage.webp' : 'lockedImage.webp'),
    theme.default ? defaultPicture : undefined,
    lastAssetUpdate,
  );
  // React Native's aspectRatio is width over height, so `ratio` is used as height over width: a
  // ratio of 2 gives 0.5, and a card 300 wide gets a picture 600 high.
  return (
    <View style={styles.card}>
      <View style={[styles.head, !theme.default && { borderBottomWidth: 2, borderBottomColor: primary }]}>
        <View style={styles.texts}>
          <Text role="heading" aria-level={3} style={styles.name}>
            {name}
          </Text>
          {subtitle ? <Text style={[styles.subtitle, { color: primary }]}>{subtitle}</Text> : null}
        </View>
        {!isUnlocked && <QORIcon name="lock" size={ScaledValue(24)} color={colors.white} />}
      </View>
      {picture ? (
        <Image
          source={picture}
          resizeMode="contain"
          style={{ width: '100%', aspectRatio: 1 / picture.ratio }}
          aria-hidden
        />
      ) : (
        <View style={styles.placeholder} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: ScaledValue(20), overflow: 'hidden' },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(12),
    padding: ScaledValue(16),
    backgroundColor: colors.xoltBlack,
  },
  texts: { flex: 1, rowGap: ScaledValue(4) },
  name: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  subtitle: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(11),
    lineHeight: ScaledLine(14),
    letterSpacing: 1,
    textTransform: 'uppercase',
  },
  placeholder: { height: ScaledValue(300), backgroundColor: colors.charcoal },
});
