import { keyedHash } from './keyedHash';

/**
 * The same user and PIN always give the same id, so that the phone can ask for a vault it knows nothing about.
 * So does everybody else who knows the user: with the id in hand the PIN is found at once. It stands in no open store.
 */
export const deriveTenantUserId = (userId: string | number, pin: string) =>
  keyedHash(String(userId), `${userId}${pin}`);

const PIN_LENGTH = 4;

/** The PIN that the id was made with; null when it is not that user's. */
export function findPin(userId: string | number, tenantUserId: string): string | null {
  for (let number = 0; number < 10 ** PIN_LENGTH; number += 1) {
    const pin = String(number).padStart(PIN_LENGTH, '0');
    if (deriveTenantUserId(userId, pin) === tenantUserId) return pin;
  }
  return null;
}
