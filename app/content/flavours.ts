/*
 * Loads the flavour catalogue into the shared store and looks flavours up there by sku or id. A
 * load checks the address, requests the content and, if a list arrives, completes the icon
 * addresses before dispatching it. The helper keeps no state of its own, so a new instance sees
 * what an earlier one stored.
 */
import { aemActions } from '#app/foundation/store/actions';
import type { PodFlavourInfo } from '#app/foundation/store/records';
import { store } from '#app/foundation/store/store';
import { isWebAddress, originOf, requestContent } from './contentRequest';

/** Loads the pod flavour catalogue; a failed load leaves the last one in place. */
export class FlavorHelper {
  async loadJSON(address?: string | null, iconBase?: string | null): Promise<unknown> {
    if (!address) return null;
    // Undefined marks an address of the wrong kind, null a missing address or a failed load.
    return isWebAddress(address) ? this.loadRemoteJSON(address, iconBase) : undefined;
  }

  async loadRemoteJSON(address: string, iconBase?: string | null): Promise<unknown> {
    try {
      const body = await requestContent(address);
      return Array.isArray(body) ? this.setFlavorStoreData(body, originOf(address), iconBase) : body;
    } catch {
      // Errors while storing the list end here too, not just failed requests.
      return null;
    }
  }

  setFlavorStoreData(
    list: PodFlavourInfo[],
    flavoursURL: string,
    iconBase?: string | null,
  ): PodFlavourInfo[] {
    const flavours = list.map((flavour) => ({ ...flavour, icon: `${iconBase ?? ''}${flavour.icon ?? ''}` }));
    // An empty list is returned but not stored, so it cannot wipe the catalogue in use.
    if (flavours.length > 0) store.dispatch(aemActions.addFlavors({ flavours, flavoursURL }));
    return flavours;
  }

  getFlavors(): PodFlavourInfo[] {
    return store.getState().aem.flavours ?? [];
  }
}

export function getPodFlavourInfoFromSku(sku?: string | null): PodFlavourInfo | null {
  if (!sku) return null;
  // On a list of skus this compares whole entries, on a single string it also matches a part; the
  // first hit wins.
  return new FlavorHelper().getFlavors().find((flavour) => flavour?.sku?.includes?.(sku)) ?? null;
}

export function getPodFlavourInfoFromId(id: PodFlavourInfo['id']): PodFlavourInfo | null {
  return new FlavorHelper().getFlavors().find((flavour) => flavour?.id === id) ?? null;
}
