/*
 * Shows the films of one of two features inside `TutorialFrame`, which supplies the first-time
 * flag for them. Separately from the display, an effect reads the customer's property and marks
 * the feature as introduced if its state still counts as new. That decision rests on the stored
 * state and not on `featureFirstTime`, which only affects how the screen closes.
 */
import { useEffect } from 'react';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { DeviceProfiles } from '#app/foundation/devices';
import { useAppSelector } from '#app/foundation/store/store';
import { ThingValues } from '#app/foundation/thingValues';
import type { ControlTutorialProps } from '#app/screens/controls/tutorial/ControlTutorial';
import { markAsIntroduced } from '#app/screens/controls/tutorial/markAsIntroduced';
import { FeatureTutorial } from '#app/screens/home/stories/tutorials';
import { TutorialFrame } from '#app/screens/tracking/gates/TutorialFrame';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { Navigation } from '#platform/navigation';

/**
 * `newTo` lists the states that count as not yet introduced. A null state is new for `limit` but
 * is left alone for `finder`.
 */
const introductions = {
  finder: {
    tutorial: 'TutorialRozaDeVaza',
    property: 'ROZADEVAZA',
    hasTips: true,
    newTo: [ThingValues.Unchecked],
    titleKey: 'FMV_TUTORIAL_HEADER',
    modelTitleKey: 'FMV_TUTORIAL_HEADER',
    reportsClose: false,
  },
  limit: {
    tutorial: 'TutorialUsageAlerts',
    property: 'USAGE_ALERTS',
    hasTips: false,
    newTo: [ThingValues.Unchecked, null],
    titleKey: 'USAGE_ALERTS_HEADER',
    modelTitleKey: 'USAGE_ALERTS_TUTORIAL',
    reportsClose: true,
  },
} as const;

const modelEndings: Record<string, string> = {
  [DeviceProfiles.ZARQ_3_PLUS]: '_TOVREL',
  [DeviceProfiles.PELORA]: '_PELORA',
};

/** Whoever has seen the films once opens the feature without them. */
async function noteSeen({ property, hasTips, newTo }: (typeof introductions)[keyof typeof introductions]) {
  // Reading first spares a customer who is already marked a second update and, for `finder`,
  // another deletion of rules. The cast is needed because `includes` on the narrow constant tuples
  // would not accept an arbitrary state.
  const [state] = await new ThingsHelper('CUSTOMER').getProperties([{ name: property }]);
  if ((newTo as readonly unknown[]).includes(state)) await markAsIntroduced(property, hasTips);
}

/** Plays how a feature works; closed for the first time, it gives way to what it was laid over. */
export function Introduction({
  feature,
  componentId,
  aemData,
  deviceIndex = -1,
  featureFirstTime,
  isModal,
}: ControlTutorialProps & { feature: keyof typeof introductions }) {
  const introduction = introductions[feature];
  const model = useAppSelector(({ devices }) => devices.devices[deviceIndex]?.type);
  // The entries are module constants, so the effect runs again only when `feature` changes. `void`
  // keeps the promise from being returned to React, which expects a cleanup function or nothing.
  useEffect(() => void noteSeen(introduction), [introduction]);

  const ending = modelEndings[model ?? ''];
  // For `limit`, a Pelora gets `USAGE_ALERTS_TUTORIAL_PELORA`, whereas a model without an ending
  // gets `USAGE_ALERTS_HEADER`; the base changes along with the ending.
  const titleKey = ending ? introduction.modelTitleKey + ending : introduction.titleKey;
  const close = () => {
    if (introduction.reportsClose) new AnalyticsHelper().logFirebaseEventClick('close');
    void (isModal && !featureFirstTime ? Navigation.dismissModal(componentId) : Navigation.pop(componentId));
  };

  return (
    <TutorialFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData[titleKey])}
      onClose={close}
      renderStories={(isFirstTime) => (
        <FeatureTutorial
          tutorial={introduction.tutorial}
          aemData={aemData}
          deviceIndex={deviceIndex}
          isFirstTime={isFirstTime}
        />
      )}
    />
  );
}
