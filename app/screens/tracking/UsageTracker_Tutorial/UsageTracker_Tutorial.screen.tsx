/*
 * Fixes the shared tutorial to usage; set after the spread, the feature wins.
 */
import { FeatureTutorial, type FeatureTutorialProps } from '#app/screens/tutorials/FeatureTutorial';

export const UsageTracker_Tutorial = (props: FeatureTutorialProps) => (
  <FeatureTutorial {...props} feature="usage" />
);
