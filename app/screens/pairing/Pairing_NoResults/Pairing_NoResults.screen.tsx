/*
 * Shows a checklist after a failed search or a failed pairing, with `action` telling the two
 * apart. It logs a screen view for the case at hand. The button takes the user back to the screen
 * below and runs the handler that the opener may have passed.
 */
import { useEffect } from 'react';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { Checklist } from '../Checklist';

/**
 * An action that is not listed here logs no screen view.
 */
const screenViews: Partial<Record<string, string>> = {
  PAIR: 'pairing_processing_error',
  SCAN: 'pairing_device_selector_error',
};

type Props = ScreenProps & { action?: string; closeTheDialog?: () => void };

/** What to look at when a device was not found or could not be paired. */
export function Pairing_NoResults({ componentId, aemData, action, closeTheDialog }: Props) {
  // Any other action, or none, gets the texts for a failed search.
  const isPairing = action === 'PAIR';
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  useNavigationAppear(componentId, { onAppear: splash.hide });

  useEffect(() => {
    const view = screenViews[action ?? ''];
    if (view) new AnalyticsHelper().logFirebaseEventScreenView(view);
  }, [action]);

  // The result of `pop` is not awaited, so `closeTheDialog` runs without waiting for the
  // transition to end. It is optional and therefore checked first.
  const tryAgain = () => {
    new AnalyticsHelper().logFirebaseEventClick('try_again');
    void Navigation.pop(componentId);
    if (typeof closeTheDialog === 'function') closeTheDialog();
  };

  // Only the title and the last entry depend on `isPairing`; the subtitle, the other entries and
  // the button are shared.
  return (
    <Checklist
      title={textOf(isPairing ? 'PAIRING_ZARQ_NOT_FOUND_TITLE' : 'PAIRING_NOT_FOUND_TITLE')}
      subtitle={textOf('PAIRING_ZARQ_NOT_FOUND_SUBTITLE')}
      entries={[
        textOf('PAIRING_NOT_FOUND_LIST_FIRST'),
        textOf('PAIRING_LOCATION_ON_ALERT'),
        textOf('PAIRING_NOT_FOUND_LIST_SECOND'),
        textOf('PAIRING_NOT_FOUND_LIST_SEVENTH'),
        textOf('PAIRING_NOT_FOUND_LIST_THIRD'),
        textOf('PAIRING_NOT_FOUND_LIST_FOURTH'),
        textOf('PAIRING_ZARQ_NOT_FOUND_LIST_FIFTH'),
        textOf('PAIRING_NOT_FOUND_LIST_SIXTH'),
        isPairing ? textOf('PAIRING_ZARQ_NOT_FOUND_LIST_NINTH') : '',
      ]}
      button={getAemRawCtaItemLabel(aemData.PAIRING_ZARQ_NOT_FOUND_BTN_CONTINUE)}
      onPress={tryAgain}
    />
  );
}
