/*
 * Spreads six titles of one language over the tutorial pages, so that a translator writes each
 * title once. The result is a part of a language's `pages`.
 */
import type { PagesTexts } from './textTables';

type Titles = Record<'battery' | 'power' | 'findMyDevice' | 'usage' | 'dailyLimit' | 'pods', string>;

/** Tutorials have a page for each device model; a feature is called the same on all of them. */
export function tutorialTitles({
  battery,
  power,
  findMyDevice,
  usage,
  dailyLimit,
  pods,
}: Titles): PagesTexts {
  const models = ['', '-tovrel', '-pelora'];
  // The empty suffix stands for the page without a model in its name: 'battery-tutorial' yields
  // that page, '-tovrel' and '-pelora'.
  const titled = (page: string, component: string, title: string) =>
    models.map((model) => [page + model, { [component]: title }]);
  // The joined page names are not checked by the compiler; a slip in one shows up in `unreadTexts`
  // instead.
  return {
    ...Object.fromEntries([
      ...titled('battery-tutorial', 'BATT_TUTORIAL_HEADER', battery),
      ...titled('cloud-control-tutorial', 'CLOUD_TUTORIAL_HEADER', power),
      ...titled('find-my-vape-tutorial', 'FMV_TUTORIAL_HEADER', findMyDevice),
      ...titled('usage-tracker-tutorial', 'UT_TUTORIAL_HEADER', usage),
    ]),
    'usage-alerts-tutorial-tovrel': { USAGE_ALERTS_TUTORIAL: dailyLimit },
    'usage-alerts-tutorial-pelora': { USAGE_ALERTS_TUTORIAL: dailyLimit },
    'pod-tracker-tutorial-pelora': { POD_TRACKER_TUTORIAL_HEADER: pods },
  };
}
