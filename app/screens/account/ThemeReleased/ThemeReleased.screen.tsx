/*
 * Announces a skin by its id and offers two ways on: to the skins screen or back to the root of
 * the stack. The announcement itself is drawn by SkinAnnouncement; this screen adds the buttons,
 * and each logs its click before navigating.
 */
import { getAemRawCtaItemLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Navigation } from '#platform/navigation';
import { SkinAnnouncement } from '../skins/SkinAnnouncement';

/** Shows a skin that is new to the user, and the way to the skins. */
export function ThemeReleased({ componentId, aemData, themeId }: ScreenProps & { themeId: string }) {
  const show = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.SHOW_IN_THEME);
    // The id travels along as announceThemeId, so the skins screen knows which skin the user came
    // from.
    pushStackScreen(componentId, Screens.AppThemes, undefined, { announceThemeId: themeId });
  };
  // Goes back to the root of the stack, not one screen back, so screens in between are closed as
  // well.
  const dismiss = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.CLOSE);
    void Navigation.popToRoot(componentId);
  };

  return (
    <SkinAnnouncement themeId={themeId} file="skinPreviewAnnounce.webp">
      <QeloButton onPress={show}>{getAemRawCtaItemLabel(aemData.APP_THEMES_BTN_SHOW_IN_THEMES)}</QeloButton>
      <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={dismiss}>
        {getAemRawCtaItemLabel(aemData.APP_THEMES_BTN_DISMISS)}
      </QeloButton>
    </SkinAnnouncement>
  );
}
