import { secureRecord } from './secureRecord';

export type VaultRecord = { pin_left_attempts?: number };

export const { get: getVault, set: setVault, reset: resetVault } = secureRecord<VaultRecord>('@Vault');
