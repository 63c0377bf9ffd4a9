/*
 * Answers the app's permission questions from the stored states and shows a system alert when a
 * state is still open. A request looks up the state, then the group, and waits for the alert's
 * button, which writes the result through setGroup or refuse. Requests for one group share a
 * single open alert.
 */
import { type AlertButton, alertsControl, systemAlerts } from './alerts';
import {
  groupOf,
  type PermissionGroup,
  type PermissionName,
  type PermissionState,
  permissionsControl,
  refuse,
  setGroup,
} from './permissionSwitches';
import { inPhoneLanguage } from './phoneWords';
import { openSystemSettings } from './systemSettings';

export type { PermissionName };
export type PermissionAnswer = 'granted' | 'denied' | 'never_ask_again';

/**
 * An open state reads as 'denied', the answer a request gives when nobody can be asked.
 */
const answerByState: Record<PermissionState, PermissionAnswer> = {
  granted: 'granted',
  denied: 'denied',
  blocked: 'never_ask_again',
  ask: 'denied',
};

/**
 * Keyed by the group object itself, which works because groupOf hands out the same objects each
 * time.
 */
const asking = new Map<PermissionGroup, Promise<PermissionState>>();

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
  // Once answered, the entry must go; otherwise later requests would get the old answer and a
  // second refusal could never happen.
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
      // Without the reuse, refusing bluetoothScan would leave bluetoothConnect at 'ask', and a
      // second alert in the same call could block the group. Waiting in turn also keeps alerts of
      // different groups from overlapping.
      answers[name] = answered ? answers[answered] : await permissions.request(name);
    }
    return answers;
  },
  openAppSettings: (): void => openSystemSettings(),
};
