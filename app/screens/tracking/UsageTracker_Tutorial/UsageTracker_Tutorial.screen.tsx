import { useEffect } from 'react';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { DeviceProfiles } from '#app/foundation/devices';
import { useAppSelector } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { FeatureTutorial } from '#app/screens/home/stories/tutorials';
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

export function UsageTracker_Tutorial({
  componentId,
  aemData,
  deviceIndex = -1,
  featureFirstTime,
  isModal,
}: UsageTracker_TutorialProps) {
  const model = useAppSelector(({ devices }) => devices.devices[deviceIndex]?.type);
  useEffect(() => void markTutorialSeen('USAGE_TRACKER'), []);

  const close = () => {
    // Below lies the tracker, or the question that stands before it.
    void (isModal && !featureFirstTime ? Navigation.dismissModal(componentId) : Navigation.pop(componentId));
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
