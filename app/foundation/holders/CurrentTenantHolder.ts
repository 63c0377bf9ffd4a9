import type { TenantConfig } from '../tenant';

let current: TenantConfig | null = null;

const isCountry = (country: string) => current?.country_iso === country;

const isLight = () => current?.light === true && isCountry('CA');
const isDark = () => current?.light === false && isCountry('CA');

export const CurrentTenantHolder = {
  set(tenant: TenantConfig | null | undefined) {
    current = tenant ?? null;
  },
  get: () => current,
  isLight,
  isDark,
  isGlobal: () => current?.light === true && !isCountry('CA'),
  isDemo: () => current?.light === true && isCountry('DM'),
  isCA: () => isCountry('CA'),
  isCALight: isLight,
  isCADark: isDark,
  isDE: () => isCountry('DE'),
  isFR: () => isCountry('FR'),
  isSA: () => isCountry('ZA'),
};
