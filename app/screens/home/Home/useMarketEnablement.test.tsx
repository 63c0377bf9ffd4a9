/*
 * Renders the hook with one connected and one disconnected device already in the store, and
 * expects the firmware check for the connected one alone. No connection event is sent, so the call
 * can come only from the hook's own pass over the store.
 */
import { renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { PELORA, signInWithDevices, ZARQ } from '#app/device/usage/usageFixture';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { provideDeviceSdk, type VindelSdk } from '#platform/deviceSdk';
import { checkFirmware } from './firmwareNotice';
import { useMarketEnablement } from './useMarketEnablement';

// Vitest lifts this mock above the imports, so the hook receives the fake checkFirmware.
vi.mock('./firmwareNotice', () => ({ checkFirmware: vi.fn() }));

it('checks a device that was connected before the screen opened', async () => {
  await signInWithDevices();
  // The SDK reports the same payload number, 42, that the tenant below names as '42'.
  provideDeviceSdk({ getDeviceMss: async () => ({ payload: 42 }) } as unknown as VindelSdk);
  store.dispatch(devicesActions.updateDevice(PELORA, { connected: true }));
  store.dispatch(devicesActions.updateDevice(ZARQ, { connected: false }));
  const props = { componentId: 'home', aemData: {}, tenant: { mrk_payload_code: '42' } };
  const { unmount } = renderHook(() => useMarketEnablement(props as unknown as ScreenProps));
  await vi.waitFor(() => expect(checkFirmware).toHaveBeenCalledExactlyOnceWith(PELORA, {}), 10_000);
  unmount();
});
