import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { controls } from './pageDevices';

const DAY_MS = 86_400_000;

/**
 * Uses the device on the days before today. The trackers count from the day on which they were allowed, so the
 * backend moves that day back as well, and the app is told.
 */
export async function takePast(deviceAddress: string, days: number): Promise<void> {
  const since = new Date(Date.now() - (days + 1) * DAY_MS).toISOString();
  try {
    await fetch('/simulator/opt-ins', { method: 'POST', body: JSON.stringify({ since }) });
    await new ThingsHelper('CUSTOMER').get();
  } catch {
    // Without the backend, or signed out, the puffs wait in the device as they would anyway.
  }
  controls.spendDays(deviceAddress, days);
}
