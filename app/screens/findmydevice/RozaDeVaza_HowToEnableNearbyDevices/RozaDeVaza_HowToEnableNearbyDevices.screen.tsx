/*
 * Fills the shared permission guide for the nearby devices permission with two steps, the entry
 * itself and then the allow option, passing content keys instead of finished texts.
 */
import type { ScreenProps } from '#app/navigation/screenProps';
import { PermissionGuide } from '../PermissionGuide';

export const RozaDeVaza_HowToEnableNearbyDevices = ({ componentId, aemData }: ScreenProps) => (
  <PermissionGuide
    componentId={componentId}
    aemData={aemData}
    titleKey="FMV_NEARBY_DEVICES_HEADER"
    introductionKey="FMV_ENABLE_DISABLE_NEARBY_SETTINGS"
    steps={[
      { icon: 'diamond-box-selected', size: 22, textKey: 'FMV_NEARBY_DEVICES' },
      { icon: 'radio-box-selected', size: 22, textKey: 'FMV_SELECT_ALLOW' },
    ]}
  />
);
