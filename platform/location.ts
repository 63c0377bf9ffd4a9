import { systemAlerts } from './alerts';
import { createPhoneSwitch } from './phoneSwitch';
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

const servicesOn = 3;
const status = createPhoneSwitch('location', servicesOn);
const place = createPhoneSwitch('position', { latitude: 52.52, longitude: 13.405 });
let isFailing = false;

export const locationServices = {
  /** 3 means on. */
  getStatus: async (): Promise<number> => status.get(),
  subscribe: (listener: (status: number) => void): (() => void) => status.subscribe(listener),
  /** The phone's own prompt to switch location on; a refusal is a failure. */
  async enable(): Promise<'already-enabled' | 'enabled'> {
    if (status.get() === servicesOn) return 'already-enabled';
    const question = 'To continue, turn on device location.';
    if (!(await systemAlerts.ask(question, 'Turn on', 'No thanks'))) throw new Error('Location stays off.');
    status.set(servicesOn);
    return 'enabled';
  },
  openSettings: (): void => openSystemSettings(),
};

export const position = {
  /** Where the simulated phone is; the options make no difference to it. */
  async getCurrent(_options?: PositionOptions): Promise<PhonePosition> {
    if (isFailing || status.get() !== servicesOn) throw new Error('No position is available.');
    const unknown = { altitude: null, altitudeAccuracy: null, heading: null, speed: null };
    return { coords: { ...place.get(), accuracy: 20, ...unknown }, timestamp: Date.now() };
  },
};

export const locationControl = {
  on: servicesOn,
  status: status.get,
  setStatus: status.set,
  subscribe: status.subscribe,
  position: place.get,
  setPosition(latitude: number, longitude: number): void {
    place.set({ latitude, longitude });
  },
  failPosition(on: boolean): void {
    isFailing = on;
  },
};
