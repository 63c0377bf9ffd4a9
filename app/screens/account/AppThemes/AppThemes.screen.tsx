/*
 * Lets the user look through the visible skins and put one of them in use. The list is looked up
 * once, when the screen opens, from the themes in the store; until it arrives `themes` is null and
 * the loader shows. A press on a badge changes only `chosenId`, from which the preview card and
 * the button follow, and nothing is applied until the button calls applyTheme. The header and the
 * phone's back key share one way out.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { Loader } from '#app/design/feedback/Loader';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue, TOUCH_SIZE } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { store } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { Navigation } from '#platform/navigation';
import { applyTheme } from '../skins/applyTheme';
import { ThemePreviewBadge } from '../skins/ThemePreviewBadge';
import { findVisibleThemes, type VisibleTheme } from '../skins/visibleThemes';
import { ThemePreviewCard } from './ThemePreviewCard';

type AppThemesProps = ScreenProps & {
  /** The skin that an announcement led here for. */
  announceThemeId?: string;
};

/** The user's skins: each with a preview, and one in use. */
export function AppThemes({ componentId, aemData, announceThemeId }: AppThemesProps) {
  // Null means that the lookup is still running; an empty array is a finished lookup without skins
  // and ends the loader too.
  const [themes, setThemes] = useState<VisibleTheme[] | null>(null);
  const [chosenId, setChosenId] = useState<string>();
  const current = useCurrentTheme();
  // Undefined while the list loads and when the chosen id is not among the visible skins; the card
  // is then left out and the button stays disabled.
  const chosen = themes?.find(({ id }) => id === chosenId);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the list is settled when the screen opens.
  useEffect(() => {
    // The lookup can outlast the screen; its late result is then dropped.
    let isOpen = true;
    // The catch stands before the then, so a failed lookup goes on with an empty list instead of
    // leaving the loader up.
    findVisibleThemes(store.getState().theme.themeList)
      .catch(() => [])
      .then((visible) => {
        if (!isOpen) return;
        const announced = visible.find(({ id }) => id === announceThemeId);
        setThemes(visible);
        // An announced skin that is not visible gives undefined here, and the choice falls back to
        // the skin in use.
        setChosenId(announced?.id ?? current.id);
      });
    return () => {
      isOpen = false;
    };
  }, []);

  const goBack = () => {
    // The announcement has had its say.
    void (announceThemeId ? Navigation.popToRoot(componentId) : Navigation.pop(componentId));
    // Stops React Native from passing the back press on, which would otherwise act a second time.
    return true;
  };
  useBackKey(componentId, goBack);

  // Settles both the label and the state of the button: the skin in use cannot be applied again,
  // while a locked one that is not in use carries the apply label but stays disabled.
  const isInUse = chosen?.id === current.id;
  const buttonKey = isInUse ? 'APP_THEMES_BTN_CURRENT_THEME' : 'APP_THEMES_BTN_APPLY_THEME';
  return (
    <RectView src={ImageAssets.bg_rect_panel} dynamicTheme>
      <Header title={getAemRawHeaderLabel(aemData.APP_THEMES_HEADLINE)} onPressLeft={goBack} />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {getAemRawTextLabel(aemData.APP_THEMESE_PREVIEW_THEME_TITLE)}
        </Text>
        <View role="radiogroup" style={styles.badges}>
          {themes?.map((theme) => {
            const isChosen = theme.id === chosenId;
            // The ring takes its colour from the skin in use, not from the skin that the badge
            // stands for.
            const ring = isChosen
              ? { borderWidth: 2, borderColor: current.primary }
              : { borderWidth: 1, borderColor: colors.grey };
            return (
              <TouchableOpacityEx
                key={theme.id}
                role="radio"
                aria-checked={isChosen}
                aria-label={theme.name}
                onPress={() => setChosenId(theme.id)}
                style={[styles.badge, ring]}
              >
                <ThemePreviewBadge theme={theme} style={styles.picture} />
              </TouchableOpacityEx>
            );
          })}
        </View>
        {chosen && <ThemePreviewCard key={chosen.id} theme={chosen} />}
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton disabled={!chosen?.isUnlocked || isInUse} onPress={() => chosen && applyTheme(chosen.id)}>
          {getAemRawCtaItemLabel(aemData[buttonKey])}
        </QeloButton>
      </CtaButtonsContainer>
      <Loader loading={themes === null} />
    </RectView>
  );
}

/**
 * TOUCH_SIZE is the lower bound, so a badge stays large enough to press where the scaled 48 comes
 * out smaller.
 */
const BADGE = Math.max(TOUCH_SIZE, ScaledValue(48));

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { padding: ScaledValue(27), rowGap: ScaledValue(20) },
  title: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    letterSpacing: 1,
    color: colors.white,
    textTransform: 'uppercase',
  },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: ScaledValue(12) },
  badge: { width: BADGE, height: BADGE, borderRadius: BADGE / 2, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
});
