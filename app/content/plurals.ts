import { store } from '#app/foundation/store/store';
import { languageOf } from '#platform/language';
import type { AEMComponent } from './aem/AEMComponent';
import { AEMHelper } from './aem/AEMHelper';
import { AEM_PAGES } from './aem/aemPages';

type Component = AEMComponent | null | undefined;

/** The text that suits the number in the user's language: French says "0 bouffée". Without a singular the plural serves. */
export function formFor(count: number | null, one: Component, many: Component): Component {
  const language = languageOf(store.getState().aem.locale);
  const isOne = count !== null && new Intl.PluralRules(language).select(count) === 'one';
  return isOne && one?.getRaw?.('text') ? one : many;
}

const ofPage = (page: string, key: string) => new AEMHelper().getPage(page).getComponent(page, key);

/** Singulars that no screen lists among its texts. */
export const singulars = {
  podUsed: () => ofPage(AEM_PAGES.POD_TRACKER, 'POD_TRACKER_ZANDOR_POD_USED'),
  puffADay: () => ofPage(AEM_PAGES.USAGE_ALERTS, 'USAGE_ALERTS_PUFF_COUNT_ONE'),
};
