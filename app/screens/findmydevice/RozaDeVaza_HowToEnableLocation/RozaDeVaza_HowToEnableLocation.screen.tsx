/*
 * Fills the shared permission guide for precise location with two steps, first the location entry
 * and then the toggle, passing content keys instead of finished texts.
 */
import type { ScreenProps } from '#app/navigation/screenProps';
import { PermissionGuide } from '../PermissionGuide';

export const RozaDeVaza_HowToEnableLocation = ({ componentId, aemData }: ScreenProps) => (
  <PermissionGuide
    componentId={componentId}
    aemData={aemData}
    titleKey="FMV_PRECISE_LOCATION_HEADER"
    introductionKey="FMV_ENABLE_DISABLE_PRECISE_LOCATION"
    steps={[
      { icon: 'location-mark', size: 27.5, textKey: 'FMV_TAP_LOCATION' },
      { icon: 'toggle', size: 27.5, textKey: 'FMV_TOGGLE_PRECISE_LOCATION' },
    ]}
  />
);
