import { expect, it, vi } from 'vitest';
import { createLimitControl, type LimitServices, onlyDigits, type StoredLimit } from './limitControl';

function setUp(stored: Partial<StoredLimit> = {}) {
  const device: Partial<StoredLimit> = {};
  // True means that the device took the setting; only then does the control store it.
  const take = (change: Partial<StoredLimit>) => {
    Object.assign(device, change);
    return true;
  };
  // Switched on with a limit of 50 unless a test says otherwise; null stands for a setting never
  // stored.
  const kept: StoredLimit = { isOn: true, limit: 50, kind: 1, ...stored };
  const services = {
    read: vi.fn(async () => ({ ...kept })),
    store: vi.fn(async (change: Partial<StoredLimit>) => void Object.assign(kept, change)),
    isSupported: vi.fn(async (): Promise<boolean | null> => true),
    setOn: vi.fn(async (isOn: boolean) => take({ isOn })),
    setLimit: vi.fn(async (limit: number) => take({ limit })),
    setKind: vi.fn(async (kind: number) => take({ kind })),
    clearRecords: vi.fn(async () => undefined),
  } satisfies LimitServices;
  return { control: createLimitControl(services), services, device, kept };
}

it('gives a device that comes into reach what is stored for it', async () => {
  const { control, device, services } = setUp();
  await control.load(false);
  expect(control.getState()).toMatchObject({ isLoaded: true, isOn: true, limit: 50, kind: 1 });
  expect(device).toEqual({});
  await control.load(true);
  expect(device).toEqual({ isOn: true, limit: 50, kind: 1 });
  expect(services.clearRecords).not.toHaveBeenCalled();
});

it('takes no answer for no "no", and gives the device what is due once it answers', async () => {
  const { control, device, services } = setUp();
  // Only the first question stays unanswered. Loading out of reach doesn't ask, so the answer of
  // true comes with the last load.
  services.isSupported.mockResolvedValueOnce(null);
  await control.load(true);
  expect(control.getState().isSupported).toBeNull();
  expect(device).toEqual({});
  await control.load(false);
  await control.load(true);
  expect(control.getState().isSupported).toBe(true);
  expect(device).toEqual({ isOn: true, limit: 50, kind: 1 });
});

it('starts switched off, with sound and vibration', async () => {
  const { control, kept, device } = setUp({ isOn: null, limit: null, kind: null });
  await control.load(true);
  // Missing values are stored as defaults, but a missing limit stays null. As the limit is off,
  // the device gets no limit at all, only the switch and the kind.
  expect(kept).toEqual({ isOn: false, limit: null, kind: 3 });
  expect(device).toEqual({ isOn: false, kind: 3 });
});

it('keeps nothing that the device has not taken', async () => {
  const { control, services, kept } = setUp();
  await control.load(true);
  // A refusal ends the choice before anything is stored or the state changes, and switchTo then
  // clears no records.
  services.setOn.mockResolvedValueOnce(false);
  services.setLimit.mockResolvedValueOnce(false);
  expect(await control.switchTo(false)).toBe(false);
  expect(await control.setLimit(80)).toBe(false);
  expect(kept).toMatchObject({ isOn: true, limit: 50 });
  expect(control.getState()).toMatchObject({ isOn: true, limit: 50 });
  expect(services.clearRecords).not.toHaveBeenCalled();
});

it('removes what was counted when it is switched off, unless it is on again by then', async () => {
  const { control, services } = setUp();
  await control.load(true);
  await control.switchTo(false);
  expect(services.clearRecords).toHaveBeenCalledOnce();
  // The three switches queue up at once. Clearing after the second one queues behind the third,
  // finds the limit on again and does nothing, so the count stays at one.
  await Promise.all([control.switchTo(true), control.switchTo(false), control.switchTo(true)]);
  expect(services.clearRecords).toHaveBeenCalledOnce();
  expect(control.getState().isOn).toBe(true);
});

it('leaves the device with the latest choice while older ones are being sent', async () => {
  const { control, device } = setUp();
  // The first load sends 50, then 80 is taken and stored, and the last load reads and sends 80.
  // Without turns, the first load could still send its 50 after the 80.
  await Promise.all([control.load(true), control.setLimit(80), control.load(true)]);
  expect(device.limit).toBe(80);
  expect(control.getState().limit).toBe(80);
});

// Everything but digits goes first, then the leading zeros, so "000" leaves an empty text and not
// "0".
it.each([
  ['0012', '12'],
  ['000', ''],
  ['12a3', '123'],
  ['1,500', '1500'],
])('reads %s as %s', (typed, read) => expect(onlyDigits(typed)).toBe(read));
