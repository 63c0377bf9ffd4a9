import { provideDeviceSdk } from '#platform/deviceSdk';
import { registerPanelSection } from '#simulator/panel/registerPanelSection';
import { DevicesSection } from './DevicesSection';
import { sdk } from './pageDevices';

/** Puts the simulated devices within reach of the phone. */
export function startDevices(): void {
  provideDeviceSdk(sdk);
  registerPanelSection({ title: 'Devices', Component: DevicesSection });
}
