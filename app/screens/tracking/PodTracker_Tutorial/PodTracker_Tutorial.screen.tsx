/*
 * Fixes the shared tutorial to pods; set after the spread, the feature wins.
 */
import { FeatureTutorial, type FeatureTutorialProps } from '#app/screens/tutorials/FeatureTutorial';

export const PodTracker_Tutorial = (props: FeatureTutorialProps) => (
  <FeatureTutorial {...props} feature="pods" />
);
