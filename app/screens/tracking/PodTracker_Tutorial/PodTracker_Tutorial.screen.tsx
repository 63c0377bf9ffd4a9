import { useEffect } from 'react';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { ScaledValue } from '#app/design/tokens';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { ThingValues } from '#app/foundation/thingValues';
import type { ScreenProps } from '#app/navigation/screenProps';
import { StoryListItem } from '#app/screens/home/stories/StoryListItem';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { Navigation } from '#platform/navigation';
import { markTutorialSeen } from '../gates/markTutorialSeen';
import { TutorialFrame } from '../gates/TutorialFrame';

type PodTracker_TutorialProps = ScreenProps & {
  /** Shown by itself when somebody first came to the tab. */
  featureFirstTime?: boolean;
  isModal?: boolean;
};

export function PodTracker_Tutorial({
  componentId,
  aemData,
  featureFirstTime,
  isModal,
}: PodTracker_TutorialProps) {
  useEffect(() => void markTutorialSeen(CustomerProperties.POD_TRACKER), []);

  const close = () => {
    if (featureFirstTime) {
      void new ThingsHelper('CUSTOMER').updateProperty(CustomerProperties.POD_TRACKER, ThingValues.Accepted);
    }
    if (isModal) void Navigation.dismissModal(componentId);
    else void Navigation.pop(componentId);
  };

  return (
    <TutorialFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.POD_TRACKER_TUTORIAL_HEADER)}
      onClose={close}
      renderStories={(isFirstTime) => (
        <StoryListItem
          assetsFolderName={AEM_PAGES.POD_TRACKER_TUTORIAL_PELORA}
          loop
          aemData={aemData}
          showWizard={isFirstTime}
          analyticsTopic="pod_tracker"
          progressContainerStyle={{ marginTop: ScaledValue(42) }}
        />
      )}
    />
  );
}
