import type { ComponentType } from 'react';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { store } from '#app/foundation/store/store';
import type { TenantConfig, TenantUrls } from '#app/foundation/tenant';

/** The market as screens see it: its addresses are those of the current locale. */
export type ScreenTenant = Omit<TenantConfig, 'urls'> & { urls: TenantUrls };

export type TenantProps = { tenant: ScreenTenant; locale: string | null };

function currentMarket(): TenantProps {
  const tenant = CurrentTenantHolder.get();
  const { locale } = store.getState().aem;
  const urls = { ...((locale && tenant?.urls?.[locale]) || tenant?.urls) } as TenantUrls;
  return { tenant: { ...tenant, urls }, locale };
}

/** Reads the market whenever the navigation draws the screen anew; a shown screen keeps its own. */
export function TenantProvider<Props extends object>(
  Screen: ComponentType<Props & TenantProps>,
): ComponentType<Props> {
  return function ScreenWithTenant(props: Props) {
    return <Screen {...props} {...currentMarket()} />;
  };
}
