/*
 * Ties createPlaceRefresh to the store, the phone's position and the address service, and decides
 * when it runs: as soon as the user's consent is there, and again shortly after each return to the
 * app. Addresses go to the store; the hook itself returns only whether a run is under way.
 */
import { useEffect, useRef, useState } from 'react';
import { notePosition } from '#app/device/bluetooth/RozaDeVazaJob';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { devicesActions } from '#app/foundation/store/actions';
import { type RootState, store, useAppSelector } from '#app/foundation/store/store';
import { selectPropertyValueByType } from '#app/foundation/store/things';
import { ThingValues } from '#app/foundation/thingValues';
import { reverseGeocode } from '#app/services/backend/addresses';
import { appState } from '#platform/appState';
import { position } from '#platform/location';
import { createPlaceRefresh } from './placeRefresh';
import { checkAppPreciseLocationEnabled } from './usePhonePermissions';

/**
 * Times are in milliseconds: it gives up after 20 seconds and accepts a position up to one second
 * old.
 */
const POSITION = { enableHighAccuracy: true, timeout: 20_000, maximumAge: 1000 };
const BACK_MS = 1000;

export const selectIsAllowed = ({ things }: RootState) =>
  selectPropertyValueByType(things, CustomerProperties.OPT_IN_ROZADEVAZA) === ThingValues.Accepted;

/**
 * A rejected position request is caught in the refresh, which goes on with the places already
 * known.
 */
async function noteOwnPosition(): Promise<void> {
  if (!(await checkAppPreciseLocationEnabled())) return;
  // Chosen before the wait for the position, so a device that connects meanwhile is left out of
  // this round.
  const connected = store.getState().devices.devices.filter((device) => device.connected);
  if (connected.length === 0) return;
  const addresses = connected.map(({ deviceAddress }) => deviceAddress);
  notePosition(addresses, await position.getCurrent(POSITION));
}

async function findAddress(latitude: number, longitude: number): Promise<string | null> {
  const [answer] = await reverseGeocode(latitude, longitude);
  // Null leaves the stored address as it is.
  return answer?.results?.[0]?.formatted_address ?? null;
}

/** Keeps places and addresses up to date while the screen is open; true while it is at it. */
export function usePlaces(onReturn: () => void): boolean {
  const isAllowed = useAppSelector(selectIsAllowed);
  const [isRunning, setIsRunning] = useState(false);
  // Lets the subscription call the newest onReturn without subscribing again on each render.
  const latest = useRef(onReturn);
  latest.current = onReturn;
  // The initializer runs once, so a single refresh keeps track of its runs while the screen is
  // open. Its services read the store when called, not the values of the first render.
  const [refresh] = useState(() =>
    createPlaceRefresh({
      devices: () => store.getState().devices.devices,
      isAllowed: () => selectIsAllowed(store.getState()),
      notePosition: noteOwnPosition,
      findAddress,
      setAddress: (address, decodedAddress) =>
        store.dispatch(devicesActions.updateDevice(address, { decodedAddress })),
      onRunning: setIsRunning,
    }),
  );

  useEffect(() => {
    if (isAllowed) void refresh();
  }, [isAllowed, refresh]);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const stop = appState.subscribe((state) => {
      // Any change of state cancels the waiting timer, so leaving again within the second drops
      // the refresh.
      clearTimeout(timer);
      if (state !== 'active') return;
      timer = setTimeout(async () => {
        if (!(await checkAppPreciseLocationEnabled())) return;
        void refresh();
        // Does not wait for the refresh, and without precise location it is not reached at all.
        latest.current();
      }, BACK_MS);
    });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [refresh]);

  return isRunning;
}
