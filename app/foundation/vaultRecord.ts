import { secureRecord } from './secureRecord';

type VaultRecord = {
  pin_left_attempts?: number;
  /** Whose attempts these are. */
  userId?: string;
};

export const { get: getVault, set: setVault, reset: resetVault } = secureRecord<VaultRecord>('@Vault');

/** By user, the id of the vault before: under it the backend has the history until that is sent under the new one. */
export const formerVaults = secureRecord<Record<string, string | null>>('@FormerVaults');
