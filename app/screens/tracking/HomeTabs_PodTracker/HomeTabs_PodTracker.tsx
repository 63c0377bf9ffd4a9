/*
 * Chooses what the pod tracker tab shows from consent, paired devices, recorded pods and the
 * market's state. The first three can change while the tab is mounted, and choosePodPage then
 * picks again without any navigation. Nothing is rendered or followed until the tab has been in
 * front once. Screen views are reported only while it is in front and the records are known.
 */
import { useEffect, useState } from 'react';
import { getAemRawTextLabel } from '#app/content/labels';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { DeviceProfiles } from '#app/foundation/devices';
import { useAppSelector } from '#app/foundation/store/store';
import { selectPropertyValueByType } from '#app/foundation/store/things';
import { isSupportedService } from '#app/foundation/tenant';
import { ThingValues } from '#app/foundation/thingValues';
import type { ScreenProps } from '#app/navigation/screenProps';
import { tabIds } from '#app/navigation/tabIds';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { followUsage } from '../figures/followUsage';
import { PodTracker } from '../PodTracker/PodTracker.screen';
import { PodTracker_Disclaimer } from '../PodTracker_Disclaimer/PodTracker_Disclaimer.screen';
import { PodTracker_OptIn } from '../PodTracker_OptIn/PodTracker_OptIn.screen';
import { PodsToCome } from '../pods/PodsToCome';
import { choosePodPage, podScreenView } from './podPage';

const PodTracker_ComingSoon = ({ componentId, aemData }: ScreenProps) => (
  <PodsToCome
    componentId={componentId}
    tutorialLabel={getAemRawTextLabel(aemData.POD_TRACKER_TUTORIAL)}
    title={getAemRawTextLabel(aemData.POD_TRACKER_QELO_ZANDOR)}
    subtitle={getAemRawTextLabel(aemData.POD_TRACKER_COMING_SOON)}
    text={getAemRawTextLabel(aemData.POD_TRACKER_FEATURE_LAUNCH)}
    picture={ImageAssets.choose_cumbrel_black_comingsoon_global}
  />
);

/**
 * Has one entry for each name that choosePodPage can return; a new page name needs its component
 * here.
 */
const pages = {
  comingSoon: PodTracker_ComingSoon,
  optIn: PodTracker_OptIn,
  disclaimer: PodTracker_Disclaimer,
  tracker: PodTracker,
};

/**
 * Sends the consent without waiting for the result. The page does not change through this call,
 * but when the stored property reads Accepted.
 */
function reportOptIn() {
  void setUserSettings(
    { settingName: CRMEnrichmentKeys.POD_TRACKER_FEATURE_OPT_IN, value: { optin: true } },
    true,
  );
}

/** The pod tracker's tab, or what stands before it. It follows the answers, the devices and the pods by itself. */
export function HomeTabs_PodTracker({ componentId, aemData, tenant, locale }: ScreenProps) {
  const isInFront = useAppSelector(({ tabs }) => tabs.homeTabsIndex === tabIds.TAB_POD_TRACKER);
  const isOptedIn = useAppSelector(
    ({ things }) =>
      selectPropertyValueByType(things, CustomerProperties.OPT_IN_POD_TRACKER) === ThingValues.Accepted,
  );
  const hasDevice = useAppSelector(({ devices }) =>
    devices.devices.some(({ type }) => type === DeviceProfiles.PELORA),
  );
  // Asked once, on mounting, so the answer stays the same for as long as the tab is mounted.
  const [isComingSoon] = useState(() => isSupportedService('COMING_SOON'));
  // Null means that no usage has come in yet, which differs from false, an empty record.
  const [hasRecord, setHasRecord] = useState<boolean | null>(null);

  // Home opens sooner when the tabs behind it wait with their work.
  const [isVisited, setIsVisited] = useState(false);
  // Setting state during render makes React render again at once, so the first visit does not
  // commit an empty tab. The flag is never set back, so the tab keeps its page and its
  // subscription when another one comes to the front.
  if (isInFront && !isVisited) setIsVisited(true);
  // Whatever followUsage returns is handed to React as the effect's cleanup. Before the first
  // visit there is nothing to clean up.
  useEffect(
    () => (isVisited ? followUsage('podstracker', ({ length }) => setHasRecord(length > 0)) : undefined),
    [isVisited],
  );

  // An unknown record counts as none for choosing the page: with consent and a device, the
  // disclaimer stands until the first pods arrive, and then the tracker.
  const state = { isOptedIn, hasDevice, isComingSoon, hasRecord: hasRecord === true };
  const isKnown = hasRecord !== null;
  const screenView = podScreenView(state);
  // Waiting for the record keeps that interim page out of the reports. The name is a dependency,
  // so a change of page in front is reported, while a new state with the same name is not. Coming
  // back to the tab reports again.
  useEffect(() => {
    if (isInFront && isKnown) new AnalyticsHelper().logFirebaseEventScreenView(screenView);
  }, [isInFront, isKnown, screenView]);

  if (!isVisited) return null;
  // Every page gets the same props, so a switch needs no other change; a different component means
  // that the old page unmounts and loses its state.
  const Page = pages[choosePodPage(state)];
  return (
    <Page
      componentId={componentId}
      aemData={aemData}
      tenant={tenant}
      locale={locale}
      showHomepageHeader
      onOptInAccepted={reportOptIn}
    />
  );
}
