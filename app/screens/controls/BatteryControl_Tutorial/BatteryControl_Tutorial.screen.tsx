import { ControlTutorial, type ControlTutorialProps } from '../tutorial/ControlTutorial';

export const BatteryControl_Tutorial = (props: ControlTutorialProps) => (
  <ControlTutorial {...props} feature="battery" />
);
