import { startProgram } from '#app/startup/main';
import { startPanel } from '#simulator/panel/startPanel';

const part = (id: string) => document.getElementById(id) as HTMLElement;

startProgram(part('root'));
startPanel(part('panel'));
// The first screen does not wait for them.
void import('#simulator/devices/startDevices').then(({ startDevices }) => startDevices());
