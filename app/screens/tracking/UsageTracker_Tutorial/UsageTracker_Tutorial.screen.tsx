import { useEffect } from 'react';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { DeviceProfiles } from '#app/foundation/devices';
import { Screens } from '#app/foundation/screens';
import { useAppSelector } from '#app/foundation/store/store';
import { ThingValues } from '#app/foundation/thingValues';
import type { ScreenProps } from '#app/navigation/screenProps';
import { FeatureTutorial } from '#app/screens/home/stories/tutorials';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { Navigation } from '#platform/navigation';
import { markTutorialSeen } from '../gates/markTutorialSeen';
import { TutorialFrame } from '../gates/TutorialFrame';

type UsageTracker_TutorialProps = ScreenProps & {
  deviceIndex?: number;
  /** Shown by itself, on top of the tracker. */
  featureFirstTime?: boolean;
  isModal?: boolean;
};

const titleKeys: Partial<Record<string, string>> = {
  [DeviceProfiles.ZARQ_3_PLUS]: 'UT_TUTORIAL_HEADER_TOVREL',
  [DeviceProfiles.PELORA]: 'UT_TUTORIAL_HEADER_PELORA',
};

/** To the tracker, or to the question that stands before it. */
async function goOn() {
  const customer = new ThingsHelper('CUSTOMER');
  const [optIn] = await customer.getProperties([{ name: CustomerProperties.OPT_IN_STATS }]);
  const isAccepted = optIn === ThingValues.Accepted;
  await Navigation.popTo(isAccepted ? Screens.UsageTracker : Screens.UsageTracker_OptIn);
}

export function UsageTracker_Tutorial({
  componentId,
  aemData,
  deviceIndex = -1,
  featureFirstTime,
  isModal,
}: UsageTracker_TutorialProps) {
  const model = useAppSelector(({ devices }) => devices.devices[deviceIndex]?.type);
  useEffect(() => void markTutorialSeen(CustomerProperties.USAGE_TRACKER), []);

  const close = () => {
    if (featureFirstTime) void goOn();
    else if (isModal) void Navigation.dismissModal(componentId);
    else void Navigation.pop(componentId);
  };

  return (
    <TutorialFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData[titleKeys[model ?? ''] ?? 'UT_TUTORIAL_HEADER'])}
      onClose={close}
      renderStories={(isFirstTime) => (
        <FeatureTutorial
          tutorial="TutorialUsageTracker"
          deviceIndex={deviceIndex}
          aemData={aemData}
          isFirstTime={isFirstTime}
        />
      )}
    />
  );
}
