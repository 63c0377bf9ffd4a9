import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { ImageAssets } from '#app/design/images/ImageAssets';
import type { ScreenProps } from '#app/navigation/screenProps';
import { PodsToCome } from '../pods/PodsToCome';

/** For people who have agreed to be counted and have not used a smart pod yet. */
export const PodTracker_Disclaimer = ({ componentId, aemData }: ScreenProps) => (
  <PodsToCome
    componentId={componentId}
    tutorialLabel={getAemRawTextLabel(aemData.PD_OPTIN_TUTORIAL)}
    title={getAemRawHeaderLabel(aemData.PD_OPTIN_HEADER_CONNECT_DEVICE)}
    text={getAemRawTextLabel(aemData.PD_OPTIN_QELO_ZANDOR_DEVICE)}
    picture={ImageAssets.choose_cumbrel_black_global}
  />
);
