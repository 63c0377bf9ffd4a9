/*
 * Shows the shared tutorial; `feature` comes last, so props cannot replace it.
 */
import { FeatureTutorial, type FeatureTutorialProps } from '#app/screens/tutorials/FeatureTutorial';

export const CloudControl_Tutorial = (props: FeatureTutorialProps) => (
  <FeatureTutorial {...props} feature="cloud" />
);
