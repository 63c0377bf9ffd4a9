/*
 * Lets a person change the simulated phone's facilities and the app's permissions. No value is
 * kept here: each control reads a shared store through useSyncExternalStore and writes back to it,
 * so several copies of this list on one page stay in step, and a change made elsewhere shows up
 * too.
 */
import { useSyncExternalStore } from 'react';
import { type PermissionName, type PermissionState, permissionsControl } from '../permissionSwitches';
import { networkControl } from '../reachability';
import { bluetoothSwitch, LOCATION_ON, locationSwitch } from '../switches';

/**
 * The order here is the order of the rows on the page.
 */
const permissionLabels: [PermissionName, string][] = [
  ['notifications', 'Notifications'],
  ['fineLocation', 'Location'],
  ['backgroundLocation', 'Location in the background'],
  ['bluetoothScan', 'Nearby devices'],
  ['camera', 'Camera'],
];

/**
 * The first of each pair is the stored value, the second only its label. A state that is missing
 * here would leave the select without a matching option.
 */
const answers: [PermissionState, string][] = [
  ['ask', 'Ask'],
  ['granted', 'Allowed'],
  ['denied', 'Refused'],
  ['blocked', 'Blocked'],
];

/**
 * A controlled input: it moves only once the store behind isOn has taken the new value.
 */
function Toggle({ label, isOn, onChange }: { label: string; isOn: boolean; onChange(on: boolean): void }) {
  return (
    <label className="phone-setting">
      {label}
      <input
        type="checkbox"
        role="switch"
        checked={isOn}
        aria-checked={isOn}
        onChange={(event) => onChange(event.target.checked)}
      />
    </label>
  );
}

/**
 * The name goes to setGroup, not to a setter for one permission, so a choice may concern more than
 * the row's own name.
 */
function PermissionChoice({ name, label }: { name: PermissionName; label: string }) {
  const state = useSyncExternalStore(permissionsControl.subscribe, () => permissionsControl.state(name));
  return (
    <label className="phone-setting">
      {label}
      <select
        value={state}
        onChange={(event) => permissionsControl.setGroup(name, event.target.value as PermissionState)}
      >
        {answers.map(([value, text]) => (
          <option key={value} value={value}>
            {text}
          </option>
        ))}
      </select>
    </label>
  );
}

/** The phone's own switches, as its settings page and the panel beside it show them. */
export function PhoneSwitches() {
  // There are three states but two positions: Unauthorized shows as off, and switching on from
  // there stores PoweredOn.
  const bluetooth = useSyncExternalStore(bluetoothSwitch.subscribe, bluetoothSwitch.get);
  // Only LOCATION_ON, which is 3, shows as on; switching off stores 0.
  const location = useSyncExternalStore(locationSwitch.subscribe, locationSwitch.get);
  const isOnline = useSyncExternalStore(networkControl.subscribe, networkControl.isOnline);
  return (
    <>
      <Toggle
        label="Bluetooth"
        isOn={bluetooth === 'PoweredOn'}
        onChange={(on) => bluetoothSwitch.set(on ? 'PoweredOn' : 'PoweredOff')}
      />
      <Toggle
        label="Location services"
        isOn={location === LOCATION_ON}
        onChange={(on) => locationSwitch.set(on ? LOCATION_ON : 0)}
      />
      <Toggle label="Network" isOn={isOnline} onChange={networkControl.setOnline} />
      <h3>Permissions of the app</h3>
      {permissionLabels.map(([name, label]) => (
        <PermissionChoice key={name} name={name} label={label} />
      ))}
    </>
  );
}
