import { useEffect, useState } from 'react';
import type { ConnectionReport } from '#app/device/events/connectionEvents';
import type { ScreenProps } from '#app/navigation/screenProps';
import { vindelEvents } from '#platform/deviceSdk';
import { runAfterInteractions } from '#platform/interactions';
import { createEnablementServices } from '../enablement/enablementServices';
import { createMarketEnablement, type MarketEnableReport } from '../enablement/marketEnablement';
import { checkFirmware } from './firmwareNotice';

/** While the home screen is there, devices that connect are brought to the market's payload. */
export function useMarketEnablement({ componentId, tenant, aemData }: ScreenProps): void {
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
    const subscriptions = [
      vindelEvents.addListener<ConnectionReport>(
        'onConnectionStateChange',
        enablement.onConnectionStateChange,
      ),
      vindelEvents.addListener<MarketEnableReport>(
        'onMarketEnableStateChange',
        enablement.onMarketEnableStateChange,
      ),
    ];
    const opening = runAfterInteractions(enablement.reset);
    return () => {
      opening.cancel();
      for (const subscription of subscriptions) subscription.remove();
      enablement.reset();
    };
  }, [enablement]);
}
