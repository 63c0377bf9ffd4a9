import { startProgram } from '#app/startup/main';
import { Navigation } from '#platform/navigation';
import { startPanel } from '#simulator/panel/startPanel';
import { registerScreensToCome } from './registerScreensToCome';

const part = (id: string) => document.getElementById(id) as HTMLElement;

// What surrounds the phone waits for its first screen; calls to the devices wait for them.
const firstScreen = Navigation.events().registerComponentDidAppearListener(() => {
  firstScreen.remove();
  startPanel(part('panel'));
  void import('#simulator/devices/startDevices').then(({ startDevices }) => startDevices());
});

startProgram(part('root'));
registerScreensToCome();
