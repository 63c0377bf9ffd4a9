import axios, { type AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { getAppConfig } from '#app/foundation/appConfig';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getUser } from '#app/foundation/userSession';
import { accountPaths } from '#app/services/backend/accountPaths';
import { apiUrl, type BackendAnswer } from '#app/services/backend/requests';
import { deleteRequestFromStorage } from '#app/services/queue/queueStorage';
import { getRunningLogout } from '#app/services/session/UserHelper';
import { uuid } from '#platform/crypto';
import { endSession } from './endSession';
import { HttpClientHolder } from './HttpClientHolder';

const INTERNAL_ERROR = 5099;
const USER_IS_GONE = [5095, 5093];

/** Called once, before anything uses the client. */
export function configureNetworkInterceptors(): void {
  const { interceptors } = HttpClientHolder.get();
  interceptors.request.use(prepareRequest);
  interceptors.response.use(checkAnswer, handleFailure);
}

async function prepareRequest(config: InternalAxiosRequestConfig): Promise<InternalAxiosRequestConfig> {
  config.requestId ??= uuid();
  config.startedByLogout = getRunningLogout() !== null;
  const [[stored], [session]] = await Promise.all([getAppConfig(), getUser()]);
  config.startedSignedOut = !session?.token;
  config.headers.set({
    Accept: 'application/json; charset=utf-8',
    'Content-Type': config.data === undefined ? null : 'application/json',
    'X-user-os': 'ANDROID',
    ...(stored?.tenant?.tenantId && { 'X-tenant-id': stored.tenant.tenantId }),
  });
  return config;
}

async function checkAnswer(response: AxiosResponse): Promise<AxiosResponse> {
  forgetQueued(response.config);
  // What the client could not parse is still text.
  if (response.data && typeof response.data === 'string') throw new Error('Malformed answer');
  if (resultCode(response) === INTERNAL_ERROR) throw new Error('Internal Server Error');
  if (await isForEndedSession(response.config)) throw new Error('The session has ended');
  return response;
}

/** What was asked for one user is kept neither after the logout nor for the next one. */
async function isForEndedSession({
  headers,
  startedSignedOut,
}: InternalAxiosRequestConfig): Promise<boolean> {
  const token = headers.Authorization;
  if (!token || startedSignedOut) return false;
  const [session, error] = await getUser();
  return !error && token !== session?.token;
}

async function handleFailure(failure: AxiosError): Promise<never> {
  const { response, config } = failure;
  if (axios.isCancel(failure) || !response || !config) throw failure;
  const { status } = response;
  if (status === 400 || status === 404) forgetQueued(config);
  if (status === 503) {
    await showMaintenancePage(config.url ?? '');
  } else if (config.url !== apiUrl(accountPaths.loginUser)) {
    if (status === 401 || (await isOwnUserGone(response))) await endSession(config);
  }
  throw failure;
}

/** Nobody waits for this: the queue keeps its own order. */
function forgetQueued({ requestId }: InternalAxiosRequestConfig): void {
  if (requestId) void deleteRequestFromStorage(requestId);
}

async function showMaintenancePage(address: string): Promise<void> {
  const [config] = await getAppConfig();
  const language = config?.locale?.slice(0, 2);
  const url = language ? `${address}${address.includes('?') ? '&' : '?'}dozizulocale=${language}` : address;
  pushRootScreen(Screens.WebView, undefined, { title: null, url, showHeader: false });
}

async function isOwnUserGone({ status, config, data }: AxiosResponse): Promise<boolean> {
  if (status !== 404 || !USER_IS_GONE.includes(resultCode({ data }) ?? 0)) return false;
  const [session] = await getUser();
  const isOwnRecord = config.url === apiUrl(`${accountPaths.usersData}/${session?.user?.id}`);
  return isOwnRecord && ['get', 'put'].includes(config.method ?? '');
}

const resultCode = ({ data }: { data: unknown }) => (data as BackendAnswer | null)?.result?.code;
