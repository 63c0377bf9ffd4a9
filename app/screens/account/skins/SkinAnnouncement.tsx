/*
 * Lays out a skin's announcement: a header with its name, a scrollable picture and the buttons
 * passed as children. The name comes from the store and the picture from a file path, so either
 * can appear without the other. The name is filled in through a function, because a plain
 * replacement string would give signs such as $& a special meaning.
 */
import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { buildThemeAssetPath } from '#app/content/skins/themeAssetPath';
import { Header } from '#app/design/chrome/Header';
import { FirstPictures } from '#app/design/images/firstPictures';
import { inUserLanguage } from '#app/design/texts/ownWords';
import { colors, ScaledValue } from '#app/design/tokens';
import { useAppSelector } from '#app/foundation/store/store';
import { useMeasuredPicture } from './useMeasuredPicture';

type SkinAnnouncementProps = { themeId: string; file: string; children: ReactNode };

/** A skin's name and large picture, or the app's background while the phone has none, above the buttons. */
export function SkinAnnouncement({ themeId, file, children }: SkinAnnouncementProps) {
  // Undefined when the list holds no such skin; the header then gets no title.
  const name = useAppSelector(({ theme }) => theme.themeList.find(({ id }) => id === themeId)?.name);
  // Follows the window, so the picture is resized when the phone is turned: at a width of 400 and
  // a ratio of 2 it is 800 high and scrolls.
  const { width } = useWindowDimensions();
  // Empty until the measuring is over, and nothing is drawn until then, as the height depends on
  // the ratio.
  const picture = useMeasuredPicture(buildThemeAssetPath(themeId, file), FirstPictures.bg_rect.uri);
  return (
    <View style={styles.screen}>
      <Header title={name && inUserLanguage('New skin: {{name}}').replace('{{name}}', () => name)} />
      <ScrollView tabIndex={0} style={styles.scroller}>
        {picture && (
          <Image
            source={picture}
            resizeMode="stretch"
            style={{ width, height: width * picture.ratio }}
            aria-hidden
          />
        )}
      </ScrollView>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  scroller: { flex: 1 },
  buttons: {
    paddingHorizontal: ScaledValue(28),
    paddingTop: ScaledValue(24),
    paddingBottom: ScaledValue(60),
    rowGap: ScaledValue(10),
  },
});
