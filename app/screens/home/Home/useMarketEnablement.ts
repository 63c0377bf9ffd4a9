/*
 * Ties the market enablement to the lifetime of the home screen. One enablement object is built
 * per mount, fed by two SDK events and by a pass over the devices already connected, and reset
 * when the screen goes. The firmware check is handed in as a service, so the enablement decides
 * when it runs.
 */
import { useEffect, useState } from 'react';
import { ConnectionStatus } from '#app/foundation/devices';
import { store } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { vindelEvents } from '#platform/deviceSdk';
import { createEnablementServices } from '../enablement/enablementServices';
import { endPayloadRun } from '../enablement/endPayloadRun';
import { createMarketEnablement, type MarketEnablement } from '../enablement/marketEnablement';
import { checkFirmware } from './firmwareNotice';

/** Devices that were connected before the screen opened do not report that again. */
function checkPresentDevices(enablement: MarketEnablement): void {
  for (const { deviceAddress, type, connected } of store.getState().devices.devices) {
    if (!connected) continue;
    // Imitates the SDK's connection event, with services given as discovered, so present devices
    // take the same path as those that connect later.
    void enablement.onConnectionStateChange({
      deviceAddress,
      connectionState: ConnectionStatus.Connected,
      deviceType: type ?? '',
      discoveryServicesState: 'discovered',
    });
  }
}

/** While the home screen is there, devices that connect are brought to the market's payload. */
export function useMarketEnablement({ componentId, tenant, aemData }: ScreenProps): void {
  // The initializer runs on the first render and keeps its componentId, tenant and aemData; later
  // props do not reach these services.
  const [enablement] = useState(() =>
    createMarketEnablement(
      createEnablementServices({
        componentId,
        tenant,
        checkFirmware: (deviceAddress) => void checkFirmware(deviceAddress, aemData),
      }),
    ),
  );

  useEffect(() => {
    endPayloadRun();
    const subscriptions = [
      vindelEvents.addListener('onConnectionStateChange', enablement.onConnectionStateChange),
      vindelEvents.addListener('onMarketEnableStateChange', enablement.onMarketEnableStateChange),
    ];
    // Comes after the listeners are registered, so state changes set off by these checks find a
    // receiver.
    checkPresentDevices(enablement);
    return () => {
      for (const subscription of subscriptions) subscription.remove();
      enablement.reset();
    };
  }, [enablement]);
}
