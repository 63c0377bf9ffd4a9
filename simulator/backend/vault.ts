/*
 * Keeps one tenant user id and one encrypted PIN for each account and answers checks against them.
 * Storing an id starts a new vault; updating the id or writing the PIN changes the vault in place,
 * and the request must name its present id. Neither check compares with a plain PIN on record: one
 * derives the id anew from the PIN sent, the other tries to open the encrypted PIN with the
 * security answer.
 */
import { keyedHash } from '#app/foundation/keyedHash';
import { decryptWithPassphrase } from '#app/foundation/passphraseCipher';
import { headerOf, json, jsonFields, ok, Refusal, type Route, signedIn, textOf } from './call';
import { findMarket } from './markets/markets';
import type { Account } from './state';

const WRONG_PIN = 4001;

const TENANT_USER_ID = /^[\w-]{1,200}$/;

const requireMarket = (tenantId: string) => {
  if (!findMarket(tenantId)) throw new Refusal(404, 'Unknown market.');
};

function requireTenantUserId(value: string) {
  if (!TENANT_USER_ID.test(value)) throw new Refusal(400, 'That is no tenant user id.');
  return value;
}

/** The vault that the request names; an id that the backend no longer has is unknown. */
function vaultOf(account: Account, tenantUserId: string) {
  if (!account.vault || account.vault.tenantUserId !== tenantUserId) {
    throw new Refusal(404, 'Unknown tenant user id.');
  }
  return account.vault;
}

export const vaultRoutes: Route[] = [
  {
    method: 'POST',
    path: '/v1.0/vault/tenant/user-id/store',
    handle: (call) => {
      const account = signedIn(call);
      requireMarket(headerOf(call, 'x-tenant-id'));
      // Replaces the whole vault, so an encrypted PIN from before is gone until it is stored
      // again.
      account.vault = { tenantUserId: requireTenantUserId(headerOf(call, 'x-tenant-user-id')) };
      return ok();
    },
  },
  {
    method: 'POST',
    path: '/v1.0/vault/tenant/user-id/update',
    handle: (call) => {
      const account = signedIn(call);
      requireMarket(headerOf(call, 'x-tenant-id'));
      const vault = vaultOf(account, headerOf(call, 'x-tenant-user-id'));
      // The vault is the account's own object, so this assignment is enough; the encrypted PIN
      // stays as it was.
      vault.tenantUserId = requireTenantUserId(textOf(jsonFields(call), 'newTenantUserID'));
      return ok();
    },
  },
  ...[
    { path: '/v1.0/vault/pin/store', field: 'encryptedPin' },
    { path: '/v1.0/vault/pin/update', field: 'newEncryptedPin' },
  ].map(
    ({ path, field }): Route => ({
      method: 'POST',
      path,
      handle: (call) => {
        const vault = vaultOf(signedIn(call), headerOf(call, 'x-tenant-user-id'));
        vault.encryptedPin = textOf(jsonFields(call), field, 2000);
        return ok();
      },
    }),
  ),
  {
    method: 'GET',
    path: '/v1.0/vault/pin/validate',
    handle: (call) => {
      const { id, vault } = signedIn(call);
      const derived = keyedHash(id, `${id}${headerOf(call, 'x-pin')}`);
      // The derived id must equal both the one in the vault and the one in the request. Without a
      // vault the left side is undefined and the PIN counts as wrong.
      const right = vault?.tenantUserId === derived && headerOf(call, 'x-tenant-user-id') === derived;
      return right ? ok() : json({ result: { code: WRONG_PIN, message: 'The PIN is wrong.' } });
    },
  },
  {
    method: 'POST',
    path: '/v1.0/vault/security-answer/validate',
    handle: async (call) => {
      const { id, vault } = signedIn(call);
      const fields = jsonFields(call);
      if (String(fields.customerId) !== id) throw new Refusal(404, 'Unknown customer.');
      // The answer is right when it opens the PIN that was locked with it.
      const pin = await decryptWithPassphrase(vault?.encryptedPin ?? '', textOf(fields, 'securityAnswer'));
      // A failed opening that gives null counts as a wrong answer, and so does any text but four
      // digits: `0417` is valid, `417` is not.
      const valid = /^\d{4}$/.test(pin ?? '');
      return ok({ valid, ...(valid && { tenant_user_id: vault?.tenantUserId }) });
    },
  },
];
