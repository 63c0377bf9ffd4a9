import { ControlTutorial, type ControlTutorialProps } from '../tutorial/ControlTutorial';

export const CloudControl_Tutorial = (props: ControlTutorialProps) => (
  <ControlTutorial {...props} feature="cloud" />
);
