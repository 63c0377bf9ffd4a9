/*
 * Offers a skin in a modal with two answers, apply it or keep the current one. Both log their
 * click and close the modal, and the back key counts as keeping.
 */
import { getAemRawCtaItemLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Navigation } from '#platform/navigation';
import { applyTheme } from '../skins/applyTheme';
import { SkinAnnouncement } from '../skins/SkinAnnouncement';

/** Shows the skin that came with a newly paired device, as the last step of pairing. */
export function ThemeUnlock({ componentId, aemData, themeId }: ScreenProps & { themeId: string }) {
  const close = () => void Navigation.dismissModal(componentId);

  // The theme is applied before the modal closes; closing is the last step of both answers.
  const apply = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.APPLY_THEME);
    applyTheme(themeId);
    close();
  };
  const keep = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.KEEP_THEME);
    close();
  };
  // Returning true marks the key as handled, so the default back action does not run on top of
  // closing the modal.
  useBackKey(componentId, () => {
    keep();
    return true;
  });

  // Uses || and not ??, so an empty label falls back to the English words as well and the button
  // is not left blank.
  const labelOf = (key: keyof typeof aemData, otherwise: string) =>
    getAemRawCtaItemLabel(aemData[key]) || otherwise;
  return (
    <SkinAnnouncement themeId={themeId} file="skinPreviewUnlock.webp">
      <QeloButton onPress={apply}>{labelOf('APP_THEMES_BTN_APPLY_THEME', 'Apply theme')}</QeloButton>
      <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={keep}>
        {labelOf('APP_THEMES_BTN_KEEP_CURRENT_THEME', 'Keep current theme')}
      </QeloButton>
    </SkinAnnouncement>
  );
}
