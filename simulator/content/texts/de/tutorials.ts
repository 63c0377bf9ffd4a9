/*
 * Hands the German tutorial names to tutorialTitles and exports its result.
 */
import { tutorialTitles } from '../../build/tutorialTitles';

export const tutorials = tutorialTitles({
  battery: 'Akku',
  power: 'Leistung',
  findMyDevice: 'Gerät finden',
  usage: 'Nutzung',
  dailyLimit: 'Tageslimit',
  pods: 'Pods',
});
