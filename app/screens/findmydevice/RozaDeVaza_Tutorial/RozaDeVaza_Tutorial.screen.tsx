import type { ControlTutorialProps } from '#app/screens/controls/tutorial/ControlTutorial';
import { Introduction } from '../Introduction';

export const RozaDeVaza_Tutorial = (props: ControlTutorialProps) => (
  <Introduction {...props} feature="finder" />
);
