import { secureRecord } from './secureRecord';

type VaultRecord = {
  pin_left_attempts?: number;
  /** Whose attempts these are. */
  userId?: string;
};

export const { get: getVault, set: setVault, reset: resetVault } = secureRecord<VaultRecord>('@Vault');
