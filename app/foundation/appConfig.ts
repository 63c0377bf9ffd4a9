import { secureRecord } from './secureRecord';
import type { TenantConfig } from './tenant';

export type PairedDeviceEntry = {
  id?: string | number;
  userId?: string;
  deviceAddress: string;
  deviceName?: string;
  deviceRssi?: number;
  deviceColor?: string | number;
  deviceTypeId?: number;
};

export type AppConfig = {
  tenant?: TenantConfig | null;
  /** Language and country of the content, as "de_DE". */
  locale?: string;
  devices?: PairedDeviceEntry[];
  sfmcUUID?: string;
  sfmcInit?: boolean;
  alreadyAskedForNotificationPermissions?: boolean;
  acceptedSAV?: boolean;
  isFirstTimeTutorial?: boolean;
  /** The open document-scan verification. */
  sessionId?: string | null;
  /** A new account that waits for its confirmation by e-mail. */
  unconfirmedEmail?: string | null;
  branchIoParams?: Record<string, unknown> | null;
  /** Epoch milliseconds, or -1 when the user asked not to be reminded. */
  lastLoginDate?: number;
  isSnoozedNotificationsPermissionCheck?: boolean;
};

export const {
  get: getAppConfig,
  set: setAppConfig,
  reset: resetAppConfig,
} = secureRecord<AppConfig>('@AppConfig');
