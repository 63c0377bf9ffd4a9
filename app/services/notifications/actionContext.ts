import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { store } from '#app/foundation/store/store';
import type { TenantConfig, TenantUrls } from '#app/foundation/tenant';
import type { PushData, PushPayload } from './pushPayload';

/** What held when a notification came; its action judges by this, however late it is pressed. */
export type ActionContext = {
  source: PushData;
  /** Missing when the message is about a device that is paired no more. */
  deviceAddress?: string;
  currentScreen?: string;
  tenant: TenantConfig | null;
  urls: TenantUrls;
};

export function captureActionContext(notification?: PushPayload | PushData | null): ActionContext {
  const source = (notification?.userInfo ?? notification?.data ?? notification ?? {}) as PushData;
  const tenant = CurrentTenantHolder.get();
  const { aem, devices } = store.getState();
  const urls = tenant?.urls?.[aem.locale ?? ''] ?? (tenant?.urls as TenantUrls | undefined);
  return {
    source,
    deviceAddress: source.deviceAddress ?? devices.devices[Number(source.deviceIndex) || 0]?.deviceAddress,
    currentScreen: CurrentScreenHolder.get()?.componentName,
    tenant,
    urls: urls ?? {},
  };
}
