/*
 * Wraps the shared tutorial; feature follows the spread, so lock wins.
 */
import { FeatureTutorial, type FeatureTutorialProps } from '#app/screens/tutorials/FeatureTutorial';

export const Autolock_Tutorial = (props: FeatureTutorialProps) => (
  <FeatureTutorial {...props} feature="lock" />
);
