import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import type { ContentKey } from '#app/content/aemData';
import { getAemRawHeaderLabel, getAssetsLabelFromDeviceType } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { appear } from '#app/design/motion/motion';
import { colors, ScaledValue } from '#app/design/tokens';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { DeviceProfiles } from '#app/foundation/devices';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation } from '#platform/navigation';
import { splash } from '#platform/splash';
import { StoryListItem } from '../home/stories/StoryListItem';
import { type Feature, features } from './features';
import { noteIntroduction } from './noteIntroduction';

export type FeatureTutorialProps = ScreenProps & {
  /** The films show the model of this device. */
  deviceAddress?: string;
  /** The user opens the feature for the first time; it lies below. */
  featureFirstTime?: boolean;
  /** It is the top screen of a modal. */
  isModal?: boolean;
};

/** Plays how a feature works, on the user's own model. */
export function FeatureTutorial({
  feature: name,
  componentId,
  aemData,
  deviceAddress,
  featureFirstTime,
  isModal,
}: FeatureTutorialProps & { feature: keyof typeof features }) {
  const feature: Feature = features[name];
  const model = useDevice(deviceAddress)?.type;
  const isFirstTutorial = useFirstTutorial();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a tutorial is opened once.
  useEffect(() => void noteIntroduction(feature, featureFirstTime), []);

  const close = () => {
    const givesWay = featureFirstTime && !feature.standsAlone;
    if (feature.reportsClose) new AnalyticsHelper().logFirebaseEventClick('close');
    void (isModal && !givesWay ? Navigation.dismissModal(componentId) : Navigation.pop(componentId));
    return true;
  };
  useBackKey(componentId, close);

  return (
    <View style={styles.screen}>
      <Header
        title={getAemRawHeaderLabel(aemData[titleKey(feature, model)]) || ' '}
        rightIconConfig={{ name: 'close' }}
        onPressRight={close}
      />
      {isFirstTutorial !== null && (
        <View style={styles.films}>
          <StoryListItem
            assetsFolderName={pageOf(feature, model)}
            loop
            aemData={aemData}
            showWizard={isFirstTutorial}
            analyticsTopic={feature.topic}
            progressContainerStyle={styles.progress}
          />
        </View>
      )}
    </View>
  );
}

/** Whoever has closed one tutorial knows how to move in them all. Null until the screen has come to rest. */
function useFirstTutorial(): boolean | null {
  const [isFirst, setIsFirst] = useState<boolean | null>(null);
  useEffect(() => {
    splash.hide();
    let isLeft = false;
    const opening = runAfterInteractions(async () => {
      const [config] = await getAppConfig();
      if (!isLeft) setIsFirst(config?.isFirstTimeTutorial ?? true);
    });
    return () => {
      isLeft = true;
      opening.cancel();
      void setAppConfig({ isFirstTimeTutorial: false });
    };
  }, []);
  return isFirst;
}

const titleEndings: Partial<Record<string, string>> = {
  [DeviceProfiles.ZARQ_3_PLUS]: '_TOVREL',
  [DeviceProfiles.PELORA]: '_PELORA',
};

function titleKey({ title, modelTitle }: Feature, model = ''): ContentKey {
  const ending = titleEndings[model];
  return modelTitle && ending ? ((modelTitle + ending) as ContentKey) : title;
}

/** Where a model has no films of its own, another one shows the same. */
function pageOf({ page }: Feature, model?: string) {
  const pages: Partial<Record<string, string>> = AEM_PAGES;
  return pages[page + getAssetsLabelFromDeviceType(model)] ?? pages[`${page}_TOVREL`] ?? pages[page];
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  films: { flex: 1, ...appear(150) },
  progress: { marginTop: ScaledValue(42) },
});
