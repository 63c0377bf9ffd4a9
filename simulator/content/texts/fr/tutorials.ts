/*
 * Hands short French names for six topics to tutorialTitles and exports the result.
 */
import { tutorialTitles } from '../../build/tutorialTitles';

export const tutorials = tutorialTitles({
  battery: 'Batterie',
  power: 'Puissance',
  findMyDevice: 'Trouver mon appareil',
  usage: 'Utilisation',
  dailyLimit: 'Limite du jour',
  pods: 'Capsules',
});
