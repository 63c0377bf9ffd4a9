/*
 * Keeps one tenant in memory for all importers, storing undefined as null.
 */
import type { TenantConfig } from '../tenant';

let current: TenantConfig | null = null;

export const CurrentTenantHolder = {
  set(tenant: TenantConfig | null | undefined) {
    current = tenant ?? null;
  },
  get: () => current,
};
