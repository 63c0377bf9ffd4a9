/*
 * Shows the app's optional features with their switches, and entries for skins and cookie settings
 * where these apply. On appearing, the stored choices are read under the loader, while the skin
 * and cookie checks run beside it and reveal their sections when they succeed. A flip updates
 * local state and is then saved through choices.ts. Switching a tracker off takes a detour: its
 * sheet opens first, and the answer either saves the change or puts the switch back.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { hyphenateText } from '#app/content/hyphenation';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { CustomLoader } from '#app/design/feedback/CustomLoader';
import { InfoPrompt } from '#app/design/feedback/InfoPrompt';
import type { ToggleHandle } from '#app/design/pickers/Toggle';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { inUserLanguage } from '#app/design/texts/ownWords';
import { quietText } from '#app/design/texts/textLooks';
import { ScaledValue } from '#app/design/tokens';
import { finishLeaving } from '#app/device/usage/leaveTracker';
import type { Tracker } from '#app/device/usage/trackers';
import { getAppConfig } from '#app/foundation/appConfig';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { store, useAppSelector } from '#app/foundation/store/store';
import { isSupportedService } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { openPrivacyPage } from '#app/screens/shell/WebView/openPrivacyPage';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { consentSdk } from '#platform/sdks';
import { splash } from '#platform/splash';
import { findVisibleThemes } from '../skins/visibleThemes';
import { useCoveredWork } from '../useCoveredWork';
import { useLeaving } from '../useLeaving';
import { type Choices, type Feature, readChoices, saveChoice } from './choices';
import { PodTrackerDeactivationOverlay, UsageTrackerDeactivationOverlay } from './DeactivationOverlays';
import { PreferenceSection, SwitchBox } from './PreferenceSection';
import { ThemesEntry } from './ThemesEntry';

/**
 * Field names for analytics. The Record type makes the compiler ask for an entry when a Feature is
 * added.
 */
const fieldNames: Record<Feature, string> = {
  finder: 'roza_de_vaza',
  usage: 'usage_tracker',
  pods: 'pod_tracker',
};

/** Which of the app's features the user wants, and how it looks. */
export function Preferences(props: ScreenProps & { isModal?: boolean }) {
  const { componentId, aemData, tenant, isModal } = props;
  const [choices, setChoices] = useState<Choices>({ finder: false, usage: false, pods: false });
  // Both flags start as false, so their sections come in once a check has succeeded and stay
  // hidden if it fails.
  const [hasSkins, setHasSkins] = useState(false);
  const [hasCookies, setHasCookies] = useState(false);
  // Reduced to a boolean inside the selector, so going from one paired device to two changes
  // nothing here. Without a device the switches are disabled and a hint is shown.
  const hasDevice = useAppSelector(({ devices }) => devices.devices.length > 0);
  // Toggles and sheets are keyed by tracker, so one function can serve both. The finder has
  // neither, as it is switched off without a question.
  const toggles = {
    usage: useRef<ToggleHandle>(null),
    pods: useRef<ToggleHandle>(null),
  };
  const sheets = {
    usage: useRef<BottomSliderHandle>(null),
    pods: useRef<BottomSliderHandle>(null),
  };
  const leave = useLeaving({ componentId, isModal });
  const { loader, runCovered } = useCoveredWork(leave);

  const load = async () => {
    setChoices(await readChoices());
    // Not awaited and its failure is swallowed, so neither the loader nor the choices just shown
    // depend on it.
    finishLeaving().catch(() => undefined);
  };
  const offerSkins = async () => {
    const visible = await findVisibleThemes(store.getState().theme.themeList);
    // Hidden only when the default skin is the single visible one. One skin that is not the
    // default shows the section, as do two or more; an empty list does too, since 0 is not 1.
    setHasSkins(visible.length !== 1 || !visible[0]?.default);
  };
  const offerCookies = async () => {
    const [config] = await getAppConfig();
    // Asks about the tenant in the loaded app config, not the one in the props. Without a config
    // the section stays hidden.
    if (config?.tenant && isSupportedService('ONE_TRUST_COOKIE', config.tenant)) setHasCookies(true);
  };

  // The skin and cookie checks start at once and outside the loader, so they do not block the
  // screen. Reading the choices waits until interactions are done.
  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      offerSkins().catch(() => undefined);
      void offerCookies();
      runAfterInteractions(() => void runCovered(load));
    },
  });

  const save = (feature: Feature, isOn: boolean) => {
    new AnalyticsHelper().logFirebaseEventFormChanged(fieldNames[feature], isOn);
    // Built from the current state, not from the choices of this render, so that changes to two
    // features in quick succession do not undo each other.
    setChoices((current) => ({ ...current, [feature]: isOn }));
    void runCovered(() => saveChoice(feature, isOn));
  };
  /** What a tracker has counted goes with it, so switching one off is asked about. */
  const toggleTracker = (tracker: Tracker) => (isOn: boolean) => {
    // Switching on is saved at once. Switching off saves nothing yet: choices[tracker] stays true
    // until the sheet is answered.
    if (isOn) save(tracker, true);
    else sheets[tracker].current?.show();
  };
  // The props that tie a sheet to its tracker. They must go to the sheet of the same tracker, or a
  // yes would switch off the other one.
  const answersOf = (tracker: Tracker) => ({
    aemData,
    ref: sheets[tracker],
    onProceed: () => save(tracker, false),
    // State still says true after a cancel, so setting it again would change nothing. The switch
    // itself has to be moved back through its handle.
    onCancel: () => toggles[tracker].current?.setIsOn(true),
  });

  // Logs the click and the view of the skins screen, then pushes that screen.
  const openSkins = () => {
    new AnalyticsHelper().logFirebaseEventClick('app_theme');
    new AnalyticsHelper().logFirebaseEventScreenView('application_theme');
    pushStackScreen(componentId, Screens.AppThemes);
  };
  // textOf is declared further down; that works because this runs on a press, after the render has
  // initialised it.
  const openPrivacyPolicy = () => {
    new AnalyticsHelper().logFirebaseEventClick('privacy_policy');
    openPrivacyPage(props, textOf('TAC_AND_PP_PP'));
  };
  const changeCookies = () => {
    new AnalyticsHelper().logFirebaseEventClick('cookie_management_portal');
    consentSdk.showPreferences();
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  // A tenant that lists no services at all still gets the usage tracker. The pod tracker has no
  // such exception and depends on isSupportedService alone.
  const hasUsageTracker = !tenant.supported_services || isSupportedService('USAGE_TRACKER', tenant);

  // Called as a function, not rendered as a component. A component defined in here would be a new
  // type on each render, and React would remount the switch and lose its state.
  const trackerSection = (tracker: Tracker, title: string) => (
    <PreferenceSection title={title}>
      <SwitchBox
        label={title}
        text={textOf('MNG_SECTION_USAGE_TRACKER_PP_CONTENT')}
        onTextPress={openPrivacyPolicy}
        isOn={choices[tracker]}
        onToggle={toggleTracker(tracker)}
        disabled={!hasDevice}
        toggleRef={toggles[tracker]}
      />
    </PreferenceSection>
  );

  // The sheets are mounted even when their tracker has no section, so their refs are ready before
  // a switch can ask for them. They stand outside the ScrollView and do not scroll with the
  // content.
  return (
    <RectView dynamicTheme>
      <Header title={hyphenateText(getAemRawHeaderLabel(aemData.MNG_SECTION_HEADER))} onPressRight={leave} />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        {hasSkins && (
          <PreferenceSection title={textOf('MNG_SECTION_APP_THEMES_TITLE')}>
            <ThemesEntry label={textOf('MNG_SECTION_APP_THEMES_TITLE')} onPress={openSkins} />
          </PreferenceSection>
        )}
        {!hasDevice && (
          <InfoPrompt useHTML={false}>{inUserLanguage('Pair a device to use these features.')}</InfoPrompt>
        )}
        <PreferenceSection title={textOf('MNG_SECTION_ROZA_DE_VAZA')}>
          <SwitchBox
            label={textOf('MNG_SECTION_ROZA_DE_VAZA')}
            text={textOf('MNG_SECTION_ROZA_DE_VAZA_BODY')}
            isOn={choices.finder}
            onToggle={(isOn) => save('finder', isOn)}
            disabled={!hasDevice}
          />
        </PreferenceSection>
        {hasUsageTracker && trackerSection('usage', textOf('MNG_SECTION_USAGE_TRACKER'))}
        {isSupportedService('POD_TRACKER') &&
          trackerSection('pods', textOf('MNG_SECTION_ZANDOR_POD_TRACKER'))}
        {hasCookies && (
          <PreferenceSection title={textOf('MNG_SECTION_MANAGE_COOKIES_TITLE')}>
            <HTMLParser textStyle={styles.text}>{textOf('MNG_SECTION_MANAGE_COOKIES_CONTENT')}</HTMLParser>
            <QeloButton onPress={changeCookies}>
              {getAemRawCtaItemLabel(aemData.MNG_SECTION_MANAGE_COOKIES_BTN)}
            </QeloButton>
          </PreferenceSection>
        )}
      </ScrollView>
      <UsageTrackerDeactivationOverlay {...answersOf('usage')} />
      <PodTrackerDeactivationOverlay {...answersOf('pods')} />
      <CustomLoader {...loader} />
    </RectView>
  );
}

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { rowGap: ScaledValue(36), padding: ScaledValue(27) },
  text: quietText,
});
