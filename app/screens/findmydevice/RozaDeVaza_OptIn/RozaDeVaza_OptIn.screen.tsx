/*
 * Asks for consent on the shared opt-in page and leads on to the map once it is given. The request
 * and its busy state come from useOptIn, which also receives the two follow-ups: startJob for
 * after the answer, and the way to the map for an accepted one. The link on the page opens the
 * instructions for turning the feature off.
 */
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { RozaDeVazaJob } from '#app/device/bluetooth/RozaDeVazaJob';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { store } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { GateHeader } from '#app/screens/tracking/gates/GateHeader';
import { gateTexts, OptInPage } from '#app/screens/tracking/gates/OptInPage';
import { useOptIn } from '#app/screens/tracking/gates/useOptIn';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Navigation } from '#platform/navigation';
import { selectIsAllowed } from '../RozaDeVaza/usePlaces';

/** Also for people who have left the page before the answer came. */
async function startJob(): Promise<void> {
  // Consent is read from the store at this moment, not from a value caught at render, so an answer
  // that leaves it not allowed starts nothing. The job is not awaited, so startJob completes
  // without waiting for it.
  if (selectIsAllowed(store.getState())) void RozaDeVazaJob.start();
}

/** Stands before the map until the user has agreed that places are remembered. */
export function RozaDeVaza_OptIn({
  componentId,
  aemData,
  deviceAddress,
}: ScreenProps & { deviceAddress?: string }) {
  const text = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  const title = getAemRawHeaderLabel(aemData.FMV_OPTIN_HEADER);
  const { isBusy, enable } = useOptIn({
    property: 'OPT_IN_ROZADEVAZA',
    topic: 'roza_de_vaza',
    afterAnswer: startJob,
    // Kept apart from afterAnswer because only this part moves the user to another screen.
    onAccepted: () => void Navigation.popTo(Screens.RozaDeVaza),
  });

  const showWayBack = () => {
    new AnalyticsHelper().logFirebaseEventClick('learn_how');
    pushStackScreen(componentId, Screens.RozaDeVaza_HowToDisable);
  };

  return (
    <OptInPage
      header={
        <GateHeader
          componentId={componentId}
          title={title}
          tutorialLabel={text('FMV_OPTIN_TUTORIAL')}
          tutorial={Screens.RozaDeVaza_Tutorial}
          deviceAddress={deviceAddress}
        />
      }
      icon="location-mark"
      title={title}
      texts={[text('FMV_OPTIN_CONTENT')]}
      wayBack={
        <HTMLParser
          textAlign="center"
          textStyle={gateTexts.text}
          boldTextStyle={[gateTexts.strong, { textDecorationLine: 'underline' }]}
        >
          {text('FMV_OPTIN_LINK_PREFERENCES')}
        </HTMLParser>
      }
      onWayBack={showWayBack}
      enableLabel={getAemRawCtaItemLabel(aemData.FMV_OPTIN_BTN_ENABLE)}
      onEnable={enable}
      isBusy={isBusy}
    />
  );
}
