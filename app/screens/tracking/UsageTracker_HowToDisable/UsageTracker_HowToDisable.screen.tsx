/*
 * Fills the shared HowToDisable page with the usage tracker's own labels. Besides the introduction
 * and the three ordered steps it passes a lead, a separate text from the introduction.
 */
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import type { ScreenProps } from '#app/navigation/screenProps';
import { HowToDisable } from '../gates/HowToDisable';

export const UsageTracker_HowToDisable = ({ componentId, aemData }: ScreenProps) => (
  <HowToDisable
    componentId={componentId}
    title={getAemRawHeaderLabel(aemData.UT_OPTIN_MD_HEADER)}
    introduction={getAemRawTextLabel(aemData.UT_OPTIN_MD_CONTENT)}
    lead={getAemRawTextLabel(aemData.UT_OPTIN_MD_HOW)}
    steps={[
      getAemRawTextLabel(aemData.UT_OPTIN_MD_STEP1),
      getAemRawTextLabel(aemData.UT_OPTIN_MD_STEP2),
      getAemRawTextLabel(aemData.UT_OPTIN_MD_STEP3),
    ]}
  />
);
