import { StyleSheet } from 'react-native';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { ScaledValue } from '#app/design/tokens';
import { Screens } from '#app/foundation/screens';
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

const styles = StyleSheet.create({
  landingProgress: { marginTop: 42 },
  homeProgress: { marginTop: ScaledValue(70) + 22 },
});
