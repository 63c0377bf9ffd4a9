/*
 * Shows the shared feature tutorial for the battery; the feature comes after the spread props, so
 * a caller cannot replace it.
 */
import { FeatureTutorial, type FeatureTutorialProps } from '#app/screens/tutorials/FeatureTutorial';

export const BatteryControl_Tutorial = (props: FeatureTutorialProps) => (
  <FeatureTutorial {...props} feature="battery" />
);
