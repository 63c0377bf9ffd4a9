import { type AppConfig, getAppConfig } from '#app/foundation/appConfig';
import { getUser, type UserSession } from '#app/foundation/userSession';

/** A header without a value is not sent. */
export type Headers = Record<string, string | null | undefined>;

const textOf = (value: unknown) => (value === undefined || value === null ? undefined : String(value));

export async function getAccountHeaders(): Promise<Headers> {
  const [[session], [config]] = await Promise.all([getUser(), getAppConfig()]);
  return {
    Authorization: session?.token,
    'X-tenant-id': config?.tenant?.tenantId,
    'X-customer-id': textOf(session?.user?.id),
  };
}

export async function getVerificationHeaders(): Promise<Headers> {
  const { Authorization: _, ...headers } = await getAccountHeaders();
  return headers;
}

/** The headers of every call about the user's things, and the stored records they were made from. */
export async function getIoTPlatformHeaders(): Promise<[Headers, UserSession & AppConfig]> {
  const [[session], [config]] = await Promise.all([getUser(), getAppConfig()]);
  const headers = {
    Authorization: session?.token,
    'X-pin': session?.plainPin,
    'X-customer-id': String(session?.user?.id ?? null),
    'X-tenant-id': config?.tenant?.tenantId,
    'X-tenant-user-id': session?.tenantUserId,
  };
  return [headers, { ...session, ...config }];
}
