/*
 * Stores, changes and checks the user's tenant id, PIN and security answer in the backend's vault.
 * Each call passes through `vaultRequest`, which lays the call's own headers over those of the
 * session. Result codes are not turned into failures here, so callers must read them from the
 * answer.
 */
import { getIoTPlatformHeaders, type Headers } from './headers';
import { apiUrl, type BackendAnswer, type RequestSettings, requestBody } from './requests';

/**
 * The call's headers are spread last, so a given `X-pin` replaces the session's. When
 * `tenantHeaders` gets no PIN it leaves the key out, and the session's PIN stays. The method is
 * POST unless `settings` names another, as `pinValidate` does.
 */
async function vaultRequest<Data>(path: string, headers: Headers, settings: Partial<RequestSettings> = {}) {
  const [ownHeaders] = await getIoTPlatformHeaders();
  return requestBody<BackendAnswer<Data>>({
    url: apiUrl(`/vault${path}`),
    method: 'POST',
    ...settings,
    headers: { ...ownHeaders, ...headers },
  });
}

/** The PIN that the vault is to have; the session holds it only once the backend has accepted it. */
const tenantHeaders = (tenantId: string | undefined, tenantUserId: string, pin?: string): Headers => ({
  'X-tenant-id': tenantId,
  'X-tenant-user-id': tenantUserId,
  ...(pin && { 'X-pin': pin }),
});

export const tenantUserIdStore = (tenantId: string | undefined, tenantUserId: string, pin?: string) =>
  vaultRequest('/tenant/user-id/store', tenantHeaders(tenantId, tenantUserId, pin));

/** The old id travels in the header, the new one in the body. */
export const tenantUserIdUpdate = (
  tenantId: string | undefined,
  newTenantUserID: string,
  tenantUserId: string,
  pin?: string,
) =>
  vaultRequest('/tenant/user-id/update', tenantHeaders(tenantId, tenantUserId, pin), {
    data: { newTenantUserID },
  });

/**
 * The new PIN goes encrypted in the body; `pin` only fills the `X-pin` header.
 */
export const pinStore = (
  tenantId: string | undefined,
  tenantUserId: string,
  encryptedPin: string,
  pin?: string,
) => vaultRequest('/pin/store', tenantHeaders(tenantId, tenantUserId, pin), { data: { encryptedPin } });

export const pinUpdate = (
  tenantId: string | undefined,
  tenantUserId: string,
  newEncryptedPin: string,
  pin?: string,
) => vaultRequest('/pin/update', tenantHeaders(tenantId, tenantUserId, pin), { data: { newEncryptedPin } });

/** The PIN is right when the answer's result code is 0. */
export const pinValidate = (pin: string, tenantUserId: string) =>
  vaultRequest('/pin/validate', { 'X-pin': pin, 'X-tenant-user-id': tenantUserId }, { method: 'GET' });

/**
 * Adds no headers, so the session's go out unchanged. A wrong answer need not be an error: look at
 * `valid` in the data.
 */
export const securityAnswerValidate = (
  customerId: string | number,
  securityAnswer: string,
  everLoggedTimestamp: string | number | undefined,
) =>
  vaultRequest<{ valid?: boolean; tenant_user_id?: string }>(
    '/security-answer/validate',
    {},
    { data: { customerId, securityAnswer, everLoggedTimestamp } },
  );
