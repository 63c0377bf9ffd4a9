/*
 * Completes requests before the HTTP client sends them and judges their outcome. Preparation also
 * records whether a logout was running and whether nobody was signed in; the later steps use these
 * marks to tell which session a request belongs to. An answer, or a refusal with 400 or 404, takes
 * the request out of the stored queue, while other failures leave it there.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import { getUser } from '#app/foundation/userSession';
import { isUserGone } from '#app/services/backend/account';
import { accountPaths } from '#app/services/backend/accountPaths';
import { apiUrl, isBackendAnswer, isOwnBackend, resultCode } from '#app/services/backend/requests';
import { deleteRequestFromStorage } from '#app/services/queue/queueStorage';
import { getRunningLogout } from '#app/services/session/UserHelper';
import { uuid } from '#platform/crypto';
import type { HttpResponse } from '#platform/http';
import type { ClientRequest } from './clientRequest';
import { endSession } from './endSession';
import { HttpClientHolder } from './HttpClientHolder';
import { coverForMaintenance } from './maintenance';
import type { HttpFailure } from './sendRequest';

const INTERNAL_ERROR = 5099;

/** Called once, before anything uses the client. */
export function configureNetworkInterceptors(): void {
  HttpClientHolder.get().interceptors = { prepare, checkAnswer, handleFailure };
}

async function prepare(request: ClientRequest): Promise<ClientRequest> {
  // Read before the first await, so that a logout starting in the meantime does not claim this
  // request. endSession returns at once for marked requests, since the logout waits for them.
  const startedByLogout = getRunningLogout() !== null;
  const [[config], [session]] = await Promise.all([getAppConfig(), getUser()]);
  const { tenantId } = config?.tenant ?? {};
  // A caller's own isAnswer wins because request is spread after it; the marks and common headers
  // further down override the caller's.
  return {
    ...(isOwnBackend(request.url) && { isAnswer: isBackendAnswer }),
    ...request,
    requestId: request.requestId ?? uuid(),
    startedByLogout,
    startedSignedOut: !session?.token,
    headers: {
      ...request.headers,
      Accept: 'application/json; charset=utf-8',
      'Content-Type': request.data === undefined ? null : 'application/json',
      'X-user-os': 'ANDROID',
      ...(tenantId && { 'X-tenant-id': tenantId }),
    },
  };
}

async function checkAnswer(response: HttpResponse, request: ClientRequest): Promise<void> {
  // Comes before the checks that throw: the backend has answered, so the queue must not send the
  // request again.
  forgetQueued(request);
  if (resultCode(response) === INTERNAL_ERROR) throw new Error('Internal Server Error');
  if (await isForEndedSession(request)) throw new Error('The session has ended');
}

/** What was asked for one user is kept neither after the logout nor for the next one. */
async function isForEndedSession({ headers, startedSignedOut }: ClientRequest): Promise<boolean> {
  const token = headers?.Authorization;
  if (!token || startedSignedOut) return false;
  const [session, error] = await getUser();
  // If the session cannot be read, the answer passes. A request sent with token-1 fails here after
  // a logout and also once token-2 is stored.
  return !error && token !== session?.token;
}

async function handleFailure({ response }: HttpFailure, request: ClientRequest): Promise<void> {
  if (!response) return;
  const { status } = response;
  if (status === 400 || status === 404) forgetQueued(request);
  if (!isOwnBackend(request.url)) return;
  if (status === 503) {
    await coverForMaintenance(request.url);
  } else if (request.url !== apiUrl(accountPaths.loginUser)) {
    // A refused login does not get here: its 401 concerns the credentials, not a session.
    if (status === 401 || (await isOwnUserGone(response, request))) await endSession(request);
  }
}

/** Nobody waits for this: the queue keeps its own order. */
function forgetQueued({ requestId }: ClientRequest): void {
  if (requestId) void deleteRequestFromStorage(requestId);
}

async function isOwnUserGone(response: HttpResponse, { url, method = 'GET' }: ClientRequest) {
  if (!isUserGone(response)) return false;
  const [session] = await getUser();
  return url === apiUrl(`${accountPaths.usersData}/${session?.user?.id}`) && ['GET', 'PUT'].includes(method);
}
