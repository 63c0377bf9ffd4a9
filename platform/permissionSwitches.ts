/*
 * Keeps the phone's answer for each permission and decides what a refusal leads to. Permissions
 * are asked for in groups, and an answer given through setGroup is written to each name of the
 * group. Both the states and the refusals live in phone switches, so they outlast a reload when
 * the page has storage. A first refusal is just noted, a second one blocks the group, and setting
 * a state through permissionsControl wipes the note.
 */
import { createPhoneSwitch } from './phoneSwitch';

export type PermissionName =
  | 'fineLocation'
  | 'coarseLocation'
  | 'backgroundLocation'
  | 'bluetoothScan'
  | 'bluetoothConnect'
  | 'bluetoothAdvertise'
  | 'notifications'
  | 'camera';
export type PermissionState = 'granted' | 'denied' | 'blocked' | 'ask';

export type PermissionGroup = { names: PermissionName[]; question: string; allow: string };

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

const states = createPhoneSwitch<Partial<Record<PermissionName, PermissionState>>>('permissions', {});
/**
 * Holds the first name of a group as the mark for the whole group, such as 'bluetoothScan' for the
 * three Bluetooth names.
 */
const refusedOnce = createPhoneSwitch<string[]>('refusedPermissions', []);

export const groupOf = (name: PermissionName) => groups.find(({ names }) => names.includes(name));

export function setGroup(group: PermissionGroup, state: PermissionState): PermissionState {
  // Writes the group in one new object, so listeners hear of it once; the switch ignores a set
  // with the same object.
  states.set({ ...states.get(), ...Object.fromEntries(group.names.map((name) => [name, state])) });
  return state;
}

export function refuse(group: PermissionGroup): PermissionState {
  const [name = ''] = group.names;
  // After a second refusal the phone does not ask again.
  if (refusedOnce.get().includes(name)) return setGroup(group, 'blocked');
  // The stored state stays 'ask' here, which is what lets the next request put the question a
  // second time.
  refusedOnce.set([...refusedOnce.get(), name]);
  return 'denied';
}

export const permissionsControl = {
  set(name: PermissionName, state: PermissionState): void {
    states.set({ ...states.get(), [name]: state });
    // Drops the names of the whole group, because the mark may stand under another name than the
    // one being set.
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
