import { ControlTutorial, type ControlTutorialProps } from '../tutorial/ControlTutorial';

export const Autolock_Tutorial = (props: ControlTutorialProps) => (
  <ControlTutorial {...props} feature="lock" />
);
