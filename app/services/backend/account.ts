/*
 * Carries out the account calls to the backend: looking up an email, signing up, logging in and
 * out, and reading or changing the user. Each function builds a request from its arguments and,
 * where needed, from the stored session and config, and leaves sending to the shared request
 * helpers. Results come back as a pair of value and error, so callers have to look at the second
 * entry. Calls made before a session exists send no account headers.
 */
import { type AppConfig, getAppConfig } from '#app/foundation/appConfig';
import type { ResultPair } from '#app/foundation/resultPair';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { getUser, type UserRecord, type UserSession } from '#app/foundation/userSession';
import { forceRetryConfig } from '#app/services/queue/retryPolicies';
import type { HttpResponse } from '#platform/http';
import { buildSettings } from '#platform/settings';
import { accountPaths } from './accountPaths';
import { getAccountHeaders } from './headers';
import { acceptedBody, apiUrl, requestBody, requestData, resultCode } from './requests';

export type LoginAnswer = { token?: string; userId?: string | number; user?: UserRecord };
export type UserAnswer = { user?: UserRecord };
export type UserFields = Partial<UserRecord> & { oldPassword?: string; password?: string };

const USER_IS_GONE = [5095, 5093];

/** What the backend says of a user's record once the account was deleted. */
export const isUserGone = (response: HttpResponse) =>
  response.status === 404 && USER_IS_GONE.includes(resultCode(response) ?? 0);

export async function checkEmail(email: string): Promise<ResultPair<{ exists?: boolean }>> {
  const [body, error] = await acceptedBody<{ exists?: boolean }>({
    url: apiUrl(`${accountPaths.emailExists}?email=${encodeURIComponent(email)}`),
    method: 'GET',
  });
  // An accepted answer without data gives null in both places of the pair.
  return [body?.data ?? null, error];
}

export const createUser = (payload: object) =>
  requestData<LoginAnswer>({ url: apiUrl(accountPaths.usersData), method: 'POST', data: payload });

export const login = ({ email, password }: { email: string; password: string }) =>
  requestData<LoginAnswer>({
    url: apiUrl(accountPaths.loginUser),
    method: 'POST',
    data: { email, password },
  });

/** The arguments stand in for a session that is not stored yet. */
export async function getUserInfo(
  userId?: string | number,
  token?: string,
  force = false,
): Promise<ResultPair<UserAnswer>> {
  const [session] = await getUser();
  // The stored id wins over the argument, which counts just while no session has one. The same id
  // goes into the path and the customer header, so the two cannot differ.
  const id = session?.user?.id ?? userId;
  // `Authorization` and the customer id are written after the spread, so they replace account
  // headers of the same name. An empty stored token also gives way to the argument.
  return requestData<UserAnswer>({
    url: apiUrl(`${accountPaths.usersData}/${id}`),
    method: 'GET',
    headers: {
      ...(await getAccountHeaders()),
      Authorization: session?.token || token,
      'X-customer-id': id === undefined ? undefined : String(id),
    },
    retryPolicy: force ? forceRetryConfig : undefined,
  });
}

/**
 * Changes the user whose id is in the stored session. With `force`, the request gets the forced
 * retry policy.
 */
export async function updateUser(fields: UserFields, force = false): Promise<ResultPair<UserAnswer>> {
  const [[session], [config]] = await Promise.all([getUser(), getAppConfig()]);
  const { phoneNumber } = fields;
  const isPrefixed = isSupportedService(SupportedServices.PHONE_PREFIX_INCLUDE, config?.tenant ?? {});
  // A number that already starts with a plus sign is left alone, so repeated calls do not add the
  // prefix twice as long as the prefix itself starts with one. With the prefix +49, 170 becomes
  // +49170.
  if (isPrefixed && phoneNumber && !phoneNumber.startsWith('+')) {
    // Written into the object that the caller passed in, so the caller sees the prefixed number as
    // well.
    fields.phoneNumber = `${config?.tenant?.mobile_prefix ?? ''}${phoneNumber}`;
  }
  return requestData<UserAnswer>({
    url: apiUrl(`${accountPaths.usersData}/${session?.user?.id}`),
    method: 'PUT',
    headers: await getAccountHeaders(),
    data: fields,
    retryPolicy: force ? forceRetryConfig : undefined,
  });
}

export const forgotPassword = (email: string) =>
  requestData({ url: apiUrl(accountPaths.resetPassword), method: 'POST', data: { email } });

export const sendActivationLink = (email: string) =>
  requestData({ url: apiUrl(accountPaths.resendActivationLink), method: 'POST', data: { email } });

/** Ends the session at the backend; `UserHelper` ends it on the phone. */
export const logout = (session: UserSession | null, config: AppConfig | null) =>
  requestData({
    url: apiUrl(accountPaths.logoutUser),
    method: 'POST',
    headers: {
      Authorization: session?.token,
      'X-customer-id': session?.user?.id === undefined ? undefined : String(session.user.id),
      'X-tenant-id': config?.tenant?.tenantId,
      'X-tenant-user-id': session?.tenantUserId,
      'X-user-os': 'ANDROID',
    },
  });

/** A token for one visit to a partner's web page. */
export async function getOneTimeToken(): Promise<ResultPair<string>> {
  const [session] = await getUser();
  // This goes to the partner service at its own base address, with the session token as the one
  // header set here.
  const [body, error] = await requestBody<{ oneTimeAuthToken?: string }>({
    url: `${buildSettings.PARTNER_AUTH_URL}/users/single-use-token`,
    method: 'GET',
    headers: { Authorization: session?.token },
  });
  // An answer without a token yields null without an error, so callers must check the token as
  // well.
  return [body?.oneTimeAuthToken ?? null, error];
}
