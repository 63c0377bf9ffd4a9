import { getUser } from '#app/foundation/userSession';
import { getVault, setVault } from '#app/foundation/vaultRecord';
import { VaultConstants } from './VaultConstants';

const { DEFAULT_PIN_ATTEMPTS } = VaultConstants;

/** Wrong PINs count for the user who entered them, not for whoever signs in next on this phone. */
export async function readPinAttempts(): Promise<number> {
  const [[vault], [session]] = await Promise.all([getVault(), getUser()]);
  const isForeign = vault?.userId !== undefined && vault.userId !== String(session?.user?.id);
  return isForeign ? DEFAULT_PIN_ATTEMPTS : (vault?.pin_left_attempts ?? DEFAULT_PIN_ATTEMPTS);
}

export const savePinAttempts = (userId: string | number, pin_left_attempts: number = DEFAULT_PIN_ATTEMPTS) =>
  setVault({ pin_left_attempts, userId: String(userId) });
