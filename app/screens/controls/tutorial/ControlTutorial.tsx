/*
 * Plays the films of one feature, with its title and customer property taken from a shared table.
 * On mounting it hides the splash screen, records the introduction on a first visit and reads the
 * app config; the films wait for that read, because they need to know whether this is the first
 * tutorial. Unmounting stores that flag as false. The flag is common to all features in the table,
 * so a later tutorial of another feature no longer counts as the first.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { Header, RectView } from '#app/design/catalogue';
import { appear } from '#app/design/motion/motion';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { DeviceProfiles } from '#app/foundation/devices';
import { useAppSelector } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { FeatureTutorial } from '#app/screens/home/stories/tutorials';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation } from '#platform/navigation';
import { splash } from '#platform/splash';
import { markAsIntroduced } from './markAsIntroduced';

/** Where the films of a feature, its title and the note that it was introduced are found. */
export const controlTutorials = {
  cloud: {
    tutorial: 'TutorialCloudControl',
    property: 'CLOUDCONTROL',
    hasTips: true,
    titleKey: 'CLOUD_TUTORIAL_HEADER',
    hasModelTitles: true,
  },
  battery: {
    tutorial: 'TutorialBatteryControl',
    property: 'BATTERYSAVE',
    hasTips: true,
    titleKey: 'BATT_TUTORIAL_HEADER',
    hasModelTitles: true,
  },
  lock: {
    tutorial: 'TutorialAutolock',
    property: 'LOCK_TUTORIAL',
    hasTips: false,
    titleKey: 'LOCK_SETTINGS_HEADER',
    hasModelTitles: false,
  },
} as const;

const modelTitles: Record<string, string> = {
  [DeviceProfiles.ZARQ_3_PLUS]: '_TOVREL',
  [DeviceProfiles.PELORA]: '_PELORA',
};

export type ControlTutorialProps = ScreenProps & {
  deviceIndex?: number;
  /** The user opens the feature for the first time. */
  featureFirstTime?: boolean;
  /** It is the top screen of a modal. */
  isModal?: boolean;
};

/** Plays how a feature works on the user's own model. */
export function ControlTutorial({
  feature,
  componentId,
  aemData,
  deviceIndex = -1,
  featureFirstTime,
  isModal,
}: ControlTutorialProps & { feature: keyof typeof controlTutorials }) {
  // `property` also serves as the rule type that `markAsIntroduced` deletes when `hasTips` is
  // true.
  const { tutorial, property, hasTips, titleKey, hasModelTitles } = controlTutorials[feature];
  // The default index of -1 finds no record, so `model` is undefined and the title stays the
  // general one.
  const model = useAppSelector(({ devices }) => devices.devices[deviceIndex]?.type);
  // Null means that the config has not been read yet; rendering the films then would start them
  // with a guessed flag.
  const [isFirstTutorial, setIsFirstTutorial] = useState<boolean | null>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a tutorial is opened once.
  useEffect(() => {
    splash.hide();
    // Not awaited, so a slow update does not hold up the films.
    if (featureFirstTime) void markAsIntroduced(property, hasTips);
    const { cancel } = runAfterInteractions(async () => {
      const [config] = await getAppConfig();
      // `??` keeps a stored false, while a missing config or flag counts as true.
      setIsFirstTutorial(config?.isFirstTimeTutorial ?? true);
    });
    // The flag is written on leaving, not on opening, so that this visit's own deferred read still
    // finds the earlier value.
    return () => {
      cancel();
      void setAppConfig({ isFirstTimeTutorial: false });
    };
  }, []);

  // A first-time tutorial lies over the feature's screen in the same stack, so popping uncovers
  // that screen. Dismissing is for a modal opened just to replay the films.
  const close = () => {
    void (isModal && !featureFirstTime ? Navigation.dismissModal(componentId) : Navigation.pop(componentId));
    return true;
  };
  useBackKey(componentId, close);

  return (
    <RectView dynamicTheme>
      <Header
        title={titleOf(aemData, titleKey, hasModelTitles ? model : undefined)}
        rightIconConfig={{ name: 'close' }}
        onPressRight={close}
      />
      {isFirstTutorial !== null && (
        <View style={[styles.films, appear(150)]}>
          <FeatureTutorial
            tutorial={tutorial}
            aemData={aemData}
            isFirstTime={isFirstTutorial}
            deviceIndex={deviceIndex}
          />
        </View>
      )}
    </RectView>
  );
}

/**
 * A model with an ending gets its own key: `CLOUD_TUTORIAL_HEADER` for a Pelora becomes
 * `CLOUD_TUTORIAL_HEADER_PELORA`. An unlisted or undefined model adds nothing.
 */
const titleOf = (aemData: AemData, key: string, model?: string) =>
  getAemRawHeaderLabel(aemData[key + (modelTitles[model ?? ''] ?? '')]);

const styles = StyleSheet.create({ films: { flex: 1 } });
