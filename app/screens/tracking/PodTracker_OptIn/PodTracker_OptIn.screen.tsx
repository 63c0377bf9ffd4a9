/*
 * Asks for consent to pod tracking, either as a modal of its own or within a tab of Home. The
 * shared OptInPage draws the page, while useOptIn supplies the busy state and the handler for the
 * enabling button. Its callbacks inject demo data where the tenant supports that, and lead on
 * after consent.
 */
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { injectFakePodTrackerData } from '#app/device/usage/demoData';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { isSupportedService } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Navigation } from '#platform/navigation';
import { gateTexts, OptInPage } from '../gates/OptInPage';
import { openPrivacyNotice } from '../gates/openPrivacyNotice';
import { useOptIn } from '../gates/useOptIn';
import { PodHeader } from '../pods/PodHeader';

type PodTracker_OptInProps = ScreenProps & {
  /** Stands in a tab of Home, which has nothing to close. */
  showHomepageHeader?: boolean;
  /**
   * When given, it takes the place of the move to the pod tracker, so the caller decides what
   * follows.
   */
  onOptInAccepted?: () => void;
};

/**
 * Does nothing where simulation is not supported. The injection is awaited, so the promise settles
 * only once it has finished, and a failure in it reaches whoever awaits this function.
 */
async function simulate(): Promise<void> {
  if (isSupportedService('DEVICE_DATA_SIMULATION')) await injectFakePodTrackerData();
}

export function PodTracker_OptIn(props: PodTracker_OptInProps) {
  const { componentId, aemData, showHomepageHeader, onOptInAccepted } = props;
  const text = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  const title = getAemRawHeaderLabel(aemData.PD_OPTIN_HEADER);
  const { isBusy, enable } = useOptIn({
    property: 'OPT_IN_POD_TRACKER',
    topic: 'pod_tracker',
    afterAnswer: simulate,
    // The void drops the promise of the navigation, so neither its result nor its end is waited
    // for here.
    onAccepted: () => (onOptInAccepted ? onOptInAccepted() : void Navigation.popTo(Screens.PodTracker)),
  });

  const showWayBack = () => {
    new AnalyticsHelper().logFirebaseEventClick('learn_how');
    pushStackScreen(componentId, Screens.PodTracker_HowToDisable);
  };
  // Spread into the header only when showHomepageHeader is missing or false. In a Home tab the
  // header gets neither title nor close handler, as there is no modal to dismiss.
  const own = { title, onPressRight: () => void Navigation.dismissModal(componentId) };

  return (
    <OptInPage
      header={
        <PodHeader
          componentId={componentId}
          tutorialLabel={text('PD_OPTIN_TUTORIAL')}
          {...(!showHomepageHeader && own)}
        />
      }
      icon="pod-history"
      title={title}
      texts={[text('PD_OPTIN_SHARING_DATA'), text('PD_OPTIN_NOT_REGULAR_PODS')]}
      wayBack={
        <HTMLParser textAlign="center" textStyle={gateTexts.text} underlinedTextStyle={gateTexts.strong}>
          {text('PD_OPTIN_DISABLE_FEATURE')}
        </HTMLParser>
      }
      onWayBack={showWayBack}
      enableLabel={getAemRawCtaItemLabel(aemData.PD_OPTIN_BTN_ENABLE)}
      onEnable={enable}
      isBusy={isBusy}
      privacyNotice={text('PD_OPTIN_LINK_PRIVACY_POLICY')}
      onPrivacyNotice={() => openPrivacyNotice(props)}
    />
  );
}
