import { store } from '#app/foundation/store/store';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { qeloWorldThunks } from '#app/services/thunks';

/** Asks for the market's feed; dark markets have none. */
export function loadFeed({ light, urls }: ScreenTenant): void {
  if (light !== false && urls.AEM_QELO_WORLD)
    void store.dispatch(qeloWorldThunks.getData(urls.AEM_QELO_WORLD));
}
