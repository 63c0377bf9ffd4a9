/*
 * Hands the English tutorial names to tutorialTitles and exports its result.
 */
import { tutorialTitles } from '../../build/tutorialTitles';

export const tutorials = tutorialTitles({
  battery: 'Battery',
  power: 'Power',
  findMyDevice: 'Find my device',
  usage: 'Usage',
  dailyLimit: 'Daily limit',
  pods: 'Pod tracker',
});
