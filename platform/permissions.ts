import { type AlertButton, alertsControl, systemAlerts } from './alerts';
import { createPhoneSwitch } from './phoneSwitch';
import { inPhoneLanguage } from './phoneWords';
import { openSystemSettings } from './systemSettings';

export type PermissionName =
  | 'fineLocation'
  | 'coarseLocation'
  | 'backgroundLocation'
  | 'bluetoothScan'
  | 'bluetoothConnect'
  | 'bluetoothAdvertise'
  | 'notifications'
  | 'camera';
export type PermissionAnswer = 'granted' | 'denied' | 'never_ask_again';
export type PermissionState = 'granted' | 'denied' | 'blocked' | 'ask';

type PermissionGroup = { names: PermissionName[]; question: string; allow: string };

// One answer holds for the whole group, as on the phone.
const groups: PermissionGroup[] = [
  {
    names: ['fineLocation', 'coarseLocation'],
    question: "Allow DOZIZU to access this device's location?",
    allow: 'While using the app',
  },
  {
    names: ['backgroundLocation'],
    question: "Allow DOZIZU to access this device's location all the time?",
    allow: 'Allow all the time',
  },
  {
    names: ['bluetoothScan', 'bluetoothConnect', 'bluetoothAdvertise'],
    question: 'Allow DOZIZU to find, connect to and determine the relative position of nearby devices?',
    allow: 'Allow',
  },
  { names: ['notifications'], question: 'Allow DOZIZU to send you notifications?', allow: 'Allow' },
  { names: ['camera'], question: 'Allow DOZIZU to take pictures?', allow: 'While using the app' },
];

const answerByState: Record<PermissionState, PermissionAnswer> = {
  granted: 'granted',
  denied: 'denied',
  blocked: 'never_ask_again',
  ask: 'denied',
};

const states = createPhoneSwitch<Partial<Record<PermissionName, PermissionState>>>('permissions', {});
const refusedOnce = createPhoneSwitch<string[]>('refusedPermissions', []);
const asking = new Map<PermissionGroup, Promise<PermissionState>>();

const groupOf = (name: PermissionName) => groups.find(({ names }) => names.includes(name));

function setGroup(group: PermissionGroup, state: PermissionState): PermissionState {
  states.set({ ...states.get(), ...Object.fromEntries(group.names.map((name) => [name, state])) });
  return state;
}

function refuse(group: PermissionGroup): PermissionState {
  const [name = ''] = group.names;
  // After a second refusal the phone does not ask again.
  if (refusedOnce.get().includes(name)) return setGroup(group, 'blocked');
  refusedOnce.set([...refusedOnce.get(), name]);
  return 'denied';
}

function ask(group: PermissionGroup): Promise<PermissionState> {
  const pending = asking.get(group);
  if (pending) return pending;
  const answer = new Promise<PermissionState>((resolve) => {
    const buttons: AlertButton[] = [
      { text: inPhoneLanguage(group.allow), onPress: () => resolve(setGroup(group, 'granted')) },
      { text: inPhoneLanguage("Don't allow"), style: 'cancel', onPress: () => resolve(refuse(group)) },
    ];
    systemAlerts.show(inPhoneLanguage(group.question), '', buttons, { isStacked: true });
  });
  asking.set(group, answer);
  void answer.then(() => asking.delete(group));
  return answer;
}

export const permissions = {
  check: async (name: PermissionName): Promise<boolean> => permissionsControl.state(name) === 'granted',
  async request(name: PermissionName): Promise<PermissionAnswer> {
    const state = permissionsControl.state(name);
    const group = groupOf(name);
    // With no screen switched on there is nobody to ask.
    if (state !== 'ask' || !group || !alertsControl.isScreenOn()) return answerByState[state];
    return answerByState[await ask(group)];
  },
  async requestMany<Name extends PermissionName>(names: Name[]): Promise<Record<Name, PermissionAnswer>> {
    const answers = {} as Record<Name, PermissionAnswer>;
    for (const name of names) {
      // A refusal counts for the rest of its group too; nobody is asked the same thing twice in a row.
      const answered = names.find((other) => other in answers && groupOf(other) === groupOf(name));
      answers[name] = answered ? answers[answered] : await permissions.request(name);
    }
    return answers;
  },
  openAppSettings: (): void => openSystemSettings(),
};

export const permissionsControl = {
  set(name: PermissionName, state: PermissionState): void {
    states.set({ ...states.get(), [name]: state });
    refusedOnce.set(
      refusedOnce.get().filter((other) => !groupOf(name)?.names.includes(other as PermissionName)),
    );
  },
  /** The answer of the panel and the settings page, which show one choice for a group. */
  setGroup(name: PermissionName, state: PermissionState): void {
    for (const member of groupOf(name)?.names ?? [name]) permissionsControl.set(member, state);
  },
  state: (name: PermissionName): PermissionState => states.get()[name] ?? 'ask',
  subscribe: (listener: () => void): (() => void) => states.subscribe(listener),
};
