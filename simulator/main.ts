import { startProgram } from '#app/startup/main';
import { Navigation } from '#platform/navigation';
import { startPanel } from '#simulator/panel/startPanel';
import { registerScreensToCome } from './registerScreensToCome';

const part = (id: string) => document.getElementById(id) as HTMLElement;

function startSurroundings() {
  startPanel(part('panel'));
  void import('#simulator/devices/startDevices').then(({ startDevices }) => startDevices());
}

// Until then calls to the devices wait. The turn in which the screen is drawn is left to it.
const firstScreen = Navigation.events().registerComponentDidAppearListener(() => {
  firstScreen.remove();
  setTimeout(startSurroundings, 50);
});

startProgram(part('root'));
registerScreensToCome();
