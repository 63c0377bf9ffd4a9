/*
 * Shows the shared tutorial; feature follows the spread, so props cannot override it.
 */
import { FeatureTutorial, type FeatureTutorialProps } from '#app/screens/tutorials/FeatureTutorial';

export const RozaDeVaza_Tutorial = (props: FeatureTutorialProps) => (
  <FeatureTutorial {...props} feature="finder" />
);
