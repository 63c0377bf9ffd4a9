import type { PagesTexts } from '../../build/textTables';

const battery = { BATT_TUTORIAL_HEADER: 'Batterie' };
const power = { CLOUD_TUTORIAL_HEADER: 'Puissance' };
const findMyDevice = { FMV_TUTORIAL_HEADER: 'Trouver mon appareil' };
const usage = { UT_TUTORIAL_HEADER: 'Utilisation' };
const dailyLimit = { USAGE_ALERTS_TUTORIAL: 'Limite du jour' };

export const tutorials: PagesTexts = {
  'battery-tutorial': battery,
  'battery-tutorial-tovrel': battery,
  'battery-tutorial-pelora': battery,
  'cloud-control-tutorial': power,
  'cloud-control-tutorial-tovrel': power,
  'cloud-control-tutorial-pelora': power,
  'find-my-vape-tutorial': findMyDevice,
  'find-my-vape-tutorial-tovrel': findMyDevice,
  'find-my-vape-tutorial-pelora': findMyDevice,
  'usage-tracker-tutorial': usage,
  'usage-tracker-tutorial-tovrel': usage,
  'usage-tracker-tutorial-pelora': usage,
  'usage-alerts-tutorial-tovrel': dailyLimit,
  'usage-alerts-tutorial-pelora': dailyLimit,
  'pod-tracker-tutorial-pelora': { POD_TRACKER_TUTORIAL_HEADER: 'Capsules' },
};
