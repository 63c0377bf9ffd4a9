/*
 * Builds, once on import, a map from content page to the components with words that the app reads
 * there. It joins the keys of the bindings, the places that their renamed entries point to, and a
 * short list of those read without a binding. The sets drop what several bindings name twice.
 */
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { contentBindings } from '#app/content/bindings/bindingsOf';
import { pairingVideos } from '#app/content/downloads/videoFiles';
import type { PageName } from './textTables';

/** Read by widgets without a screen's binding. */
const readDirectly: readonly (readonly [PageName, string])[] = [
  [AEM_PAGES.MENU, 'MENU_FEEDBACK'],
  [AEM_PAGES.POD_TRACKER, 'POD_TRACKER_ZANDOR_POD_USED'],
  [AEM_PAGES.USAGE_ALERTS, 'USAGE_ALERTS_PUFF_COUNT_ONE'],
  [AEM_PAGES.YOUR_PREFERENCES, 'MNG_SECTION_SOME_WRONG'],
  [AEM_PAGES.YOUR_PREFERENCES, 'MNG_SECTION_TAKING_LONGER'],
];

function collect(): ReadonlyMap<PageName, ReadonlySet<string>> {
  const components = new Map<PageName, Set<string>>();
  const add = (page: PageName, component: string) => {
    // All sources pass through here, so a pairing video is left out whichever of them names it.
    if (component in pairingVideos) return;
    components.set(page, (components.get(page) ?? new Set()).add(component));
  };
  for (const { pages, keys, renamed = {} } of contentBindings) {
    for (const page of pages) {
      for (const component of keys[page] ?? []) add(AEM_PAGES[page], component);
    }
    for (const [page, component] of Object.values(renamed)) add(AEM_PAGES[page], component);
  }
  for (const [page, component] of readDirectly) add(page, component);
  return components;
}

/** Every component with words that the app can show, by the page it lies on. */
export const expectedComponents = collect();
