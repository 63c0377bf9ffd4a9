/*
 * Puts the usage tracker's texts, header and maker's logo into the shared OptInPage and connects
 * it to useOptIn. That hook supplies the busy state and the enabling handler, and receives two
 * callbacks: tellOthers for the work after the answer, and a move to the usage tracker on
 * acceptance. The optional device address is only passed on, to the header and, within the props,
 * to the privacy notice.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { injectFakeUsageTrackerData } from '#app/device/usage/demoData';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { store } from '#app/foundation/store/store';
import { isSupportedService } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { setUserSettings } from '#app/services/backend/iot';
import { Navigation } from '#platform/navigation';
import { GateHeader } from '../gates/GateHeader';
import { gateTexts, OptInPage } from '../gates/OptInPage';
import { openPrivacyNotice } from '../gates/openPrivacyNotice';
import { useOptIn } from '../gates/useOptIn';
import { capitals } from '../trackerLooks';

/**
 * The setting is sent without waiting, so the backend cannot delay what follows; only the
 * injection of demo data is awaited.
 */
async function tellOthers(): Promise<void> {
  void setUserSettings({ settingName: 'usage_tracker_feature_opt_in', value: true });
  // Reads the store at the time of the call, since hooks are not available outside a component.
  // With no devices the list is empty, device is undefined and the injection is skipped; with
  // several, just the first gets demo data.
  const [device] = store.getState().devices.devices;
  if (device && isSupportedService('DEVICE_DATA_SIMULATION')) {
    await injectFakeUsageTrackerData(device.deviceAddress);
  }
}

/** Stands before the usage tracker until the user has agreed to be counted. */
export function UsageTracker_OptIn(props: ScreenProps & { deviceAddress?: string }) {
  const { componentId, aemData, deviceAddress } = props;
  const text = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  const title = getAemRawHeaderLabel(aemData.UT_OPTIN_HEADER);
  const { isBusy, enable } = useOptIn({
    property: 'OPT_IN_STATS',
    topic: 'usage_tracker',
    afterAnswer: tellOthers,
    // Goes to the tracker's screen by name, and the void drops the promise of that navigation.
    onAccepted: () => void Navigation.popTo(Screens.UsageTracker),
  });

  // Logs both a click and a screen view under the same name before the instructions are pushed
  // onto the stack.
  const showWayBack = () => {
    new AnalyticsHelper().logFirebaseEventClick('learn_how');
    new AnalyticsHelper().logFirebaseEventScreenView('learn_how');
    pushStackScreen(componentId, Screens.UsageTracker_HowToDisable);
  };

  return (
    <OptInPage
      header={
        <GateHeader
          componentId={componentId}
          title={title}
          tutorialLabel={text('UT_OPTIN_TUTORIAL')}
          tutorial={Screens.UsageTracker_Tutorial}
          deviceAddress={deviceAddress}
        />
      }
      icon="usage"
      title={title}
      texts={[text('UT_OPTIN_SUBTITLE'), text('UT_OPTIN_CONTENT')]}
      wayBack={
        <>
          <HTMLParser textAlign="center" textStyle={gateTexts.text}>
            {text('UT_OPTIN_LINK_PREFERENCES')}
          </HTMLParser>
          <Text style={[gateTexts.text, gateTexts.strong, styles.link]}>
            {text('UT_OPTIN_LINK_PREFERENCES_LEARN_HOW')}
          </Text>
        </>
      }
      onWayBack={showWayBack}
      note={
        <View style={styles.maker}>
          <Text style={styles.poweredBy}>{text('UT_OPTIN_POWERED_BY_LABEL')}</Text>
          <BrandLogo style={styles.logo} />
        </View>
      }
      enableLabel={getAemRawCtaItemLabel(aemData.UT_OPTIN_BTN_ENABLE)}
      onEnable={enable}
      isBusy={isBusy}
      privacyNotice={text('UT_OPTIN_LINK_PP')}
      onPrivacyNotice={() => openPrivacyNotice(props)}
    />
  );
}

/**
 * A scale changes how the logo is drawn but not the room it takes. A logo 110 wide would be drawn
 * 66 wide with 22 left blank on either side, which the negative margins take back.
 */
const styles = StyleSheet.create({
  link: { textDecorationLine: 'underline' },
  maker: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', columnGap: 8 },
  poweredBy: { ...capitals(10, '#b5b5b5'), letterSpacing: 0.5 },
  logo: { transform: [{ scale: 0.6 }], marginHorizontal: -22 },
});
