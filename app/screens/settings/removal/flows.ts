export type Operation =
  | 'findDevice'
  | 'countOthers'
  | 'stopReconnecting'
  | 'deleteThing'
  | 'dropFromIndex'
  | 'reportToCRM'
  | 'clearDeviceType'
  | 'dropRecord'
  | 'dropEntry'
  | 'tellSurvey'
  | 'refreshThings'
  | 'resetDevice'
  | 'disconnect';

/** A number is how many percent are done by then. */
type Stage = { step: Operation | number; isForData: boolean };

export type Flow = {
  /** Of its content keys. */
  prefix: 'RESET_DEVICE' | 'REMOVE_DEVICE';
  /** The analytics names of its steps begin with it. */
  name: 'factory_reset' | 'remove_device';
  confirmationField: string;
  /** Whether the view of its progress takes the place of the one before. */
  replacesView: boolean;
  keepKey: string;
  stages: readonly Stage[];
};

const always = (...steps: (Operation | number)[]): Stage[] =>
  steps.map((step) => ({ step, isForData: false }));
/** Only when the device's data at the backend goes too. */
const withData = (...steps: (Operation | number)[]): Stage[] =>
  steps.map((step) => ({ step, isForData: true }));

export const resetFlow: Flow = {
  prefix: 'RESET_DEVICE',
  name: 'factory_reset',
  confirmationField: 'factor_reset_bluetooth_confirmation',
  replacesView: false,
  keepKey: 'BTN_RESET',
  stages: [
    // One that has left meanwhile keeps its place in the app, for it could not be reset.
    ...always('findDevice', 'countOthers'),
    ...withData(25, 'deleteThing', 'dropFromIndex', 50),
    ...always('reportToCRM', 'clearDeviceType', 'dropRecord', 75, 'dropEntry', 'tellSurvey', 90),
    ...withData('refreshThings'),
    // One that leaves halfway has to come back for it.
    ...always('resetDevice', 'stopReconnecting'),
  ],
};

export const removalFlow: Flow = {
  prefix: 'REMOVE_DEVICE',
  name: 'remove_device',
  confirmationField: 'remove_device_bluetooth_confirmation',
  replacesView: true,
  keepKey: 'BTN_UNPAIR',
  stages: [
    ...always('stopReconnecting'),
    ...withData(25, 'deleteThing'),
    ...always('dropFromIndex', 'clearDeviceType', 'reportToCRM', 50, 'dropRecord', 75, 'dropEntry'),
    ...withData(90, 'refreshThings'),
    ...always('tellSurvey', 'disconnect'),
  ],
};
