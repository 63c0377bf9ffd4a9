/*
 * Answers for a simulated phone's location from switches instead of a device. Both halves read the
 * same location switch: the services report it and can ask the user to turn it on, while a
 * position also needs the fine location permission, which enabling does not ask for.
 */
import { systemAlerts } from './alerts';
import { permissionsControl } from './permissionSwitches';
import { LOCATION_ON, locationSwitch, placeSwitch } from './switches';
import { openSystemSettings } from './systemSettings';

export type PhonePosition = {
  coords: {
    latitude: number;
    longitude: number;
    accuracy: number;
    altitude: number | null;
    altitudeAccuracy: number | null;
    heading: number | null;
    speed: number | null;
  };
  timestamp: number;
};
export type PositionOptions = { enableHighAccuracy?: boolean; timeout?: number; maximumAge?: number };

export const locationServices = {
  /** 3 means on. */
  getStatus: async (): Promise<number> => locationSwitch.get(),
  subscribe: (listener: (status: number) => void): (() => void) => locationSwitch.subscribe(listener),
  /** The phone's own prompt to switch location on; a refusal is a failure. */
  async enable(): Promise<'already-enabled' | 'enabled'> {
    if (locationSwitch.get() === LOCATION_ON) return 'already-enabled';
    const question = 'To continue, turn on device location.';
    // A refusal rejects before the switch is touched.
    if (!(await systemAlerts.ask(question, 'Turn on', 'No thanks'))) throw new Error('Location stays off.');
    locationSwitch.set(LOCATION_ON);
    return 'enabled';
  },
  openSettings: (): void => openSystemSettings(),
};

export const position = {
  /** Where the simulated phone is; the options make no difference to it. */
  async getCurrent(_options?: PositionOptions): Promise<PhonePosition> {
    // Read afresh at each call, so a permission or switch that changes counts from the next
    // request on.
    const isAllowed = permissionsControl.state('fineLocation') === 'granted';
    if (!isAllowed || locationSwitch.get() !== LOCATION_ON) throw new Error('No position is available.');
    const unknown = { altitude: null, altitudeAccuracy: null, heading: null, speed: null };
    // The accuracy comes after the place and therefore wins over one that the place might carry.
    return { coords: { ...placeSwitch.get(), accuracy: 20, ...unknown }, timestamp: Date.now() };
  },
};
