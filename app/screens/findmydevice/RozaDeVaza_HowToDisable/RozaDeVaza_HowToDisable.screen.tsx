/*
 * Shows how to turn the feature off: a header, an introduction and three numbered content texts
 * are read from the page content and laid out by a shared page. The only behaviour added here is
 * the click event logged on going back.
 */
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import type { ScreenProps } from '#app/navigation/screenProps';
import { HowToDisable } from '#app/screens/tracking/gates/HowToDisable';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';

export const RozaDeVaza_HowToDisable = ({ componentId, aemData }: ScreenProps) => (
  <HowToDisable
    componentId={componentId}
    title={getAemRawHeaderLabel(aemData.FMV_OPTIN_TUT_HEADER)}
    introduction={getAemRawTextLabel(aemData.FMV_OPTIN_MD_CONTENT)}
    steps={[
      getAemRawTextLabel(aemData.FMV_OPTIN_MD_STEP1),
      getAemRawTextLabel(aemData.FMV_OPTIN_MD_STEP2),
      getAemRawTextLabel(aemData.FMV_OPTIN_MD_STEP3),
    ]}
    onBack={() => new AnalyticsHelper().logFirebaseEventClick('back')}
  />
);
