type DeviceFlag = 'isOnConnectionStateListenerEnabled';

/** By flag, who has switched it off: pairing and an update may be at work at the same time. */
const flags = new Map<DeviceFlag, Set<unknown>>();

export const DevicePropertyHolder = {
  /** Enabled again once everybody who has switched it off has taken that back. */
  set(flag: DeviceFlag, value: boolean, owner?: object) {
    const owners = flags.get(flag) ?? new Set();
    if (value) owners.delete(owner);
    else owners.add(owner);
    flags.set(flag, owners);
  },
  /** An unset flag counts as enabled. */
  get(flag: DeviceFlag) {
    const owners = flags.get(flag);
    return owners && owners.size === 0;
  },
};
