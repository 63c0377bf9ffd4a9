/*
 * Shows the shared tutorial for the limit, whatever feature the props name.
 */
import { FeatureTutorial, type FeatureTutorialProps } from '#app/screens/tutorials/FeatureTutorial';

export const UsageAlerts_Tutorial = (props: FeatureTutorialProps) => (
  <FeatureTutorial {...props} feature="limit" />
);
