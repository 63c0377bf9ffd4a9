/*
 * Fills the shared HowToDisable page with the pod tracker's own labels. The three steps are handed
 * over as a list in the order they are to be followed.
 */
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import type { ScreenProps } from '#app/navigation/screenProps';
import { HowToDisable } from '../gates/HowToDisable';

export const PodTracker_HowToDisable = ({ componentId, aemData }: ScreenProps) => (
  <HowToDisable
    componentId={componentId}
    title={getAemRawHeaderLabel(aemData.PD_OPTIN_HEADER)}
    introduction={getAemRawTextLabel(aemData.PD_OPTIN_PREFERENCE_SETTINGS)}
    steps={[
      getAemRawTextLabel(aemData.PD_OPTIN_TAP_MENU),
      getAemRawTextLabel(aemData.PD_OPTIN_TAP_PREFERENCES),
      getAemRawTextLabel(aemData.PD_OPTIN_TURN_ON_OFF),
    ]}
  />
);
