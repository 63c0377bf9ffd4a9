import { startProgram } from '#app/startup/main';
import { Navigation } from '#platform/navigation';
import { startPanel } from '#simulator/panel/startPanel';

const LONGEST_WAIT_MS = 1000;

const part = (id: string) => document.getElementById(id) as HTMLElement;

/** The first screen comes before the devices, whose calls wait; a question that precedes it does not hold them up. */
async function startDevicesLater() {
  await new Promise((resolve) => {
    Navigation.events().registerComponentDidAppearListener(resolve);
    setTimeout(resolve, LONGEST_WAIT_MS);
  });
  const { startDevices } = await import('#simulator/devices/startDevices');
  startDevices();
  const { startVerification } = await import('#simulator/verification/startVerification');
  startVerification();
}

void startDevicesLater();
startProgram(part('root'));
startPanel(part('panel'));
