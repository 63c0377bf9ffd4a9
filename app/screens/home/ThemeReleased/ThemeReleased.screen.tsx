/*
 * Shows a full-width preview of one skin above two buttons: one opens the list of themes with this
 * skin announced, the other goes back to the root of the stack. The address of the picture is
 * built from the theme id, and a local hook measures the picture before it is drawn, so the layout
 * knows its height from the start. Both buttons log their click before they navigate.
 */
import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { getAemRawCtaItemLabel } from '#app/content/labels';
import { buildThemeAssetPath } from '#app/content/skins/themeAssetPath';
import { Header, QeloButton, QeloButtonTypes } from '#app/design/catalogue';
import { FirstPictures } from '#app/design/images/firstPictures';
import { colors } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Navigation } from '#platform/navigation';

/**
 * The ratio is height divided by width: a picture of 1000 by 1500 gives 1.5, so on a window 400
 * wide it is drawn 600 high.
 */
type Preview = { uri: string; ratio: number };

/** Shows a skin that is new to the user, and the way to the skins. */
export function ThemeReleased({ componentId, aemData, themeId }: ScreenProps & { themeId: string }) {
  const { width } = useWindowDimensions();
  const preview = usePreview(buildThemeAssetPath(themeId, 'skinPreviewAnnounce.webp'));

  const show = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.SHOW_IN_THEME);
    pushStackScreen(componentId, Screens.AppThemes, undefined, { announceThemeId: themeId });
  };
  const dismiss = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.CLOSE);
    void Navigation.popToRoot(componentId);
  };

  return (
    <View style={styles.screen}>
      <Header />
      <ScrollView style={styles.scroller}>
        {preview && (
          <Image
            source={preview}
            resizeMode="stretch"
            style={{ width, height: width * preview.ratio }}
            aria-hidden
          />
        )}
      </ScrollView>
      <View style={styles.buttons}>
        <QeloButton onPress={show}>{getAemRawCtaItemLabel(aemData.APP_THEMES_BTN_SHOW_IN_THEMES)}</QeloButton>
        <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={dismiss}>
          {getAemRawCtaItemLabel(aemData.APP_THEMES_BTN_DISMISS)}
        </QeloButton>
      </View>
    </View>
  );
}

/** The skin's own picture, or the app's background while the phone has none. */
function usePreview(ofSkin: string): Preview | undefined {
  const [preview, setPreview] = useState<Preview>();
  useEffect(() => {
    // A running Image.getSize cannot be cancelled. This flag drops an answer that comes after the
    // skin has changed or the screen is gone, so an old picture cannot replace a newer one.
    let isCurrent = true;
    const measure = (uri: string, onFailure: () => void) =>
      Image.getSize(
        uri,
        (width, height) => isCurrent && setPreview({ uri, ratio: height / width }),
        onFailure,
      );
    // The app's background is measured only after the skin's picture has failed. If it fails as
    // well, the state is left alone, and on a first run the scroller simply stays empty.
    measure(ofSkin, () => measure(FirstPictures.bg_rect.uri, () => undefined));
    return () => {
      isCurrent = false;
    };
  }, [ofSkin]);
  return preview;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  scroller: { flex: 1 },
  buttons: { paddingHorizontal: 28, paddingTop: 24, paddingBottom: 60, rowGap: 10 },
});
