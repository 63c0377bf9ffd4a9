import { StyleSheet } from 'react-native';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import type { AemData } from '#app/content/aemData';
import { getAssetsLabelFromDeviceType } from '#app/content/labels';
import { BrandLogo, Header } from '#app/design/catalogue';
import { ScaledValue } from '#app/design/tokens';
import { Screens } from '#app/foundation/screens';
import { useAppSelector } from '#app/foundation/store/store';
import { StoryListItem } from './StoryListItem';

type IntroductionProps = {
  /** Without it the stories fill their place. */ visibleViewportHeight?: number;
  minRequiredVideoCount: number;
};

const LandingHeader = () => (
  <Header transparentBackground>
    <BrandLogo />
  </Header>
);

/** What the app can do, for people who are not signed in. */
export const TutorialLanding = (props: IntroductionProps) => (
  <StoryListItem
    {...props}
    assetsFolderName={AEM_PAGES.REGISTRATION}
    loop
    analyticsTopic="j1"
    progressContainerStyle={styles.landingProgress}
    renderHeader={LandingHeader}
  />
);

/** The same for people without a device. */
export const TutorialHome = (props: IntroductionProps) => (
  <StoryListItem
    {...props}
    assetsFolderName={AEM_PAGES.HOMEPAGE}
    loop
    analyticsTopic="j1"
    analyticsScreen={Screens.Home}
    progressContainerStyle={styles.homeProgress}
  />
);

/** Content page and analytics name of each feature's films. */
const featureTutorials = {
  TutorialBatteryControl: { page: 'BATTERY_TUTORIAL', topic: 'recharge_reminders' },
  TutorialCloudControl: { page: 'CLOUD_CONTROL_TUTORIAL', topic: 'cloud_control' },
  TutorialRozaDeVaza: { page: 'ROZA_DE_VAZA_TUTORIAL', topic: 'roza_de_vaza' },
  TutorialUsageAlerts: { page: 'TUTORIAL_USAGE_ALERTS', topic: 'usage_alerts' },
  TutorialUsageTracker: { page: 'USAGE_TRACKER_TUTORIAL', topic: 'usage_tracker' },
  TutorialAutolock: { page: 'LOCK_TUTORIAL', topic: 'lock_settings' },
};

type FeatureTutorialProps = {
  tutorial: keyof typeof featureTutorials;
  /** The films show the model of the device at this place of the list. */
  deviceIndex: number;
  aemData: AemData;
  /** Labels the halves that lead back and on. */
  isFirstTime?: boolean;
};

/** How a feature works, on the user's own model. */
export function FeatureTutorial({ tutorial, deviceIndex, aemData, isFirstTime }: FeatureTutorialProps) {
  const model = useAppSelector(({ devices }) => devices.devices[deviceIndex]?.type);
  const { page, topic } = featureTutorials[tutorial];
  const pages: Partial<Record<string, string>> = AEM_PAGES;
  return (
    <StoryListItem
      // Where a model has no films of its own, another one shows the same.
      assetsFolderName={pages[`${page}${getAssetsLabelFromDeviceType(model)}`] ?? pages[`${page}_TOVREL`]}
      loop
      aemData={aemData}
      showWizard={isFirstTime}
      analyticsTopic={topic}
      progressContainerStyle={styles.featureProgress}
    />
  );
}

const styles = StyleSheet.create({
  featureProgress: { marginTop: ScaledValue(42) },
  landingProgress: { marginTop: 42 },
  homeProgress: { marginTop: ScaledValue(70) + 22 },
});
