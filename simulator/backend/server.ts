/*
 * Runs the simulated backend over node:http, from the opened and, if new, seeded store to the
 * answers and the shutdown. A request first gets its general headers, then may meet a fault, then
 * goes to a route, and if none fits, to the assets or the built app. What is thrown on the way
 * ends in one catch, which makes an answer of it. The store, the faults and the log are created
 * once per backend and shared by its requests; the returned object gives the caller access to
 * them.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { dirname, join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { accountRoutes } from './accounts';
import { type Answer, INTERNAL_ERROR, json, Refusal } from './call';
import { contentRoutes } from './content';
import { eventRoutes } from './events';
import { createFaults, type Fault } from './faults';
import { findFile, sendBytes, sendFile } from './files';
import { firmwareRoutes } from './firmware';
import { outsideServiceRoutes } from './outsideServices';
import { maintenancePage, pageRoutes } from './pages/pages';
import { createRequestLog, type LoggedRequest } from './requestLog';
import { createRouter } from './router';
import { seed } from './seed';
import { requireLocal, simulatorRoutes } from './simulatorRoutes';
import { openStore } from './store';
import { thingRoutes } from './things';
import { usageRoutes } from './usage';
import { vaultRoutes } from './vault';
import { verificationRoutes } from './verification';

const here = dirname(fileURLToPath(import.meta.url));
const root = join(here, '..', '..');

const DEFAULT_LIMIT = 1_000_000;
const ASSETS = '/content/assets/';
/**
 * Searched in this order, so a file in the first folder hides one of the same name in the second.
 */
const assetFolders = [join(here, 'assets'), join(root, 'simulator', 'content', 'assets')];

export type BackendOptions = {
  /** 0 takes any free port. */
  port: number;
  host?: string;
  /** Null or nothing keeps everything in memory. */
  dataFile?: string | null;
  /** Where the built app lies. */
  appFolder?: string;
};

/**
 * Reads on past the limit but drops the pieces, so memory stays bounded and the client can finish
 * sending before it gets its 413. A body of exactly the limit still passes.
 */
function readBody(request: IncomingMessage, limit: number) {
  return new Promise<Buffer>((resolve, reject) => {
    const pieces: Buffer[] = [];
    let size = 0;
    request.on('data', (piece: Buffer) => {
      size += piece.length;
      if (size <= limit) pieces.push(piece);
      else pieces.length = 0;
    });
    request.on('end', () => {
      if (size > limit) reject(new Refusal(413, 'The body is too large.'));
      else resolve(Buffer.concat(pieces));
    });
    request.on('error', reject);
    // Close also follows a complete request, but the promise is settled by then and this reject
    // has no effect.
    request.on('close', () => reject(new Refusal(400, 'The request broke off.')));
  });
}

/**
 * Only a Refusal tells the client its message. Any other error goes to the console and is answered
 * with a general 500.
 */
const refusalAnswer = (error: unknown): Answer => {
  if (error instanceof Refusal) {
    return json({ result: { code: error.code, message: error.message } }, error.status);
  }
  console.error(error);
  return json({ result: { code: INTERNAL_ERROR, message: 'Internal server error.' } }, 500);
};

function allowOtherOrigins(request: IncomingMessage, response: ServerResponse) {
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE, HEAD, OPTIONS');
  response.setHeader(
    'Access-Control-Allow-Headers',
    request.headers['access-control-request-headers'] ?? '*',
  );
  response.setHeader('Access-Control-Max-Age', '600');
}

/**
 * A body that is no JSON gives undefined here instead of an error; refusing it is left to the
 * route.
 */
function propertyOfCommand(body: Buffer): string | undefined {
  try {
    return JSON.parse(body.toString('utf8'))?.property_type;
  } catch {
    return undefined;
  }
}

const wantsPage = (request: IncomingMessage) =>
  request.method === 'GET' && String(request.headers.accept ?? '').includes('text/html');

export async function startBackend({
  port,
  host = '127.0.0.1',
  dataFile = null,
  appFolder = join(root, 'dist'),
}: BackendOptions) {
  const store = openStore(dataFile);
  // Seeding ends before the server listens, so no request meets a half-filled store.
  if (store.isNew) await seed(store);
  const faults = createFaults();
  const log = createRequestLog();
  // Aborted by close; it ends the delays of faults that are still waiting.
  const closing = new AbortController();
  // Where several routes fit path and method, the first one wins, so the order of these lists
  // matters.
  const findRoute = createRouter([
    ...accountRoutes,
    ...vaultRoutes,
    ...thingRoutes,
    ...eventRoutes,
    ...usageRoutes,
    ...verificationRoutes,
    ...outsideServiceRoutes,
    ...contentRoutes,
    ...firmwareRoutes,
    ...pageRoutes,
    ...simulatorRoutes(faults, log),
  ]);

  const send = (request: IncomingMessage, response: ServerResponse, { status, headers, body }: Answer) =>
    sendBytes(
      request,
      response,
      typeof body === 'string' ? Buffer.from(body) : body,
      { 'Cache-Control': 'no-store', ...headers },
      status,
    );

  /** The answer of a route; null when the path belongs to a file. */
  async function runRoute(
    request: IncomingMessage,
    path: string,
    search: string,
    logged: LoggedRequest,
    command?: Buffer,
  ): Promise<Answer | null> {
    const found = findRoute(request.method ?? '', path);
    if (found === 'other-method') throw new Refusal(405, 'This address does not know that method.');
    if (!found) return null;
    const { headers } = request;
    const protocol = headers['x-forwarded-proto'] === 'https' ? 'https' : 'http';
    // Judged by the route and not by the request: HEAD runs a GET route, so it reads no body and
    // saves nothing.
    const isWriting = found.route.method !== 'GET';
    // A command's body was read in handle and is passed in, as the stream can be read only once.
    // The Host header goes into the origin only if it looks like a plain host; otherwise the
    // backend's own url stands in.
    const answer = await found.route.handle({
      params: found.params,
      query: new URLSearchParams(search),
      headers,
      body:
        command ??
        (isWriting ? await readBody(request, found.route.limit ?? DEFAULT_LIMIT) : Buffer.alloc(0)),
      origin: /^[\w.:[\]-]+$/.test(headers.host ?? '') ? `${protocol}://${headers.host}` : url,
      store,
      logged,
    });
    // What was answered has been kept: a crash right after it loses nothing.
    if (isWriting && !path.startsWith('/simulator/')) await store.save();
    return answer;
  }

  async function sendAsset(request: IncomingMessage, response: ServerResponse, path: string) {
    for (const folder of assetFolders) {
      const found = await findFile(folder, path.slice(ASSETS.length));
      if (found) return sendFile(request, response, found, 'no-cache');
    }
    throw new Refusal(404, 'There is no such file.');
  }

  async function sendApp(request: IncomingMessage, response: ServerResponse, path: string) {
    const found = await findFile(appFolder, path);
    if (found) {
      // The build names these files after their content.
      const isHashed = path.startsWith('/assets/');
      return sendFile(request, response, found, isHashed ? 'max-age=31536000, immutable' : 'no-cache');
    }
    // Pages of the app have no file of their own, so requests that accept HTML get the index.
    const index = await findFile(appFolder, 'index.html');
    if (index && (path === '/' || wantsPage(request))) return sendFile(request, response, index, 'no-cache');
    throw new Refusal(404, index ? 'There is nothing here.' : 'The app is not built yet: npm run build.');
  }

  async function meetFault(request: IncomingMessage, response: ServerResponse, fault: Fault) {
    // Lets an unread body flow away, since the fault answers without it.
    request.resume();
    if (fault.offline) return request.socket.destroy();
    // The response is left open on purpose; it ends when the client gives up or the backend
    // closes.
    if (fault.silent) return;
    const status = fault.status ?? 200;
    if (status === 503 && fault.body === undefined && wantsPage(request)) {
      return send(request, response, maintenancePage(null));
    }
    // A text is sent as it stands, so it may be broken JSON; other bodies are turned into JSON.
    if (typeof fault.body === 'string') {
      return send(request, response, {
        status,
        headers: { 'Content-Type': 'application/json' },
        body: fault.body,
      });
    }
    return send(request, response, json(fault.body ?? { result: { code: status } }, status));
  }

  async function handle(request: IncomingMessage, response: ServerResponse, logged: LoggedRequest) {
    // Splits at the first question mark only: '/a?b?c' gives '/a' and 'b?c'.
    const [rawPath = '/', search = ''] = (request.url ?? '/').split(/\?(.*)/s);
    const path = rawPath.replace(/\/{2,}/g, '/');
    const isSimulator = path.startsWith('/simulator/');
    response.setHeader('X-Content-Type-Options', 'nosniff');
    if (isSimulator) requireLocal(request);
    else allowOtherOrigins(request, response);
    // Answered before faults.take, so a browser's preflight does not use up the times of a fault.
    if (request.method === 'OPTIONS') return response.writeHead(204).end();

    // A fault may meet the change of one property only, which stands in the body.
    const isCommand = request.method === 'POST' && path === '/v1.0/commands';
    const command = isCommand ? await readBody(request, DEFAULT_LIMIT) : undefined;
    // The simulator's own addresses are spared, so a fault on * cannot block the way to its
    // removal.
    const fault = isSimulator
      ? undefined
      : faults.take(request.method ?? '', path, command && propertyOfCommand(command));
    if (fault?.delay) await wait(fault.delay, undefined, { signal: closing.signal });
    // False for a fault that only delays; its request goes on as usual after the wait.
    const fails =
      fault && (fault.offline || fault.silent || fault.status !== undefined || fault.body !== undefined);
    // The app shows the address that answered 503 as its maintenance page.
    const maintained = new URLSearchParams(search).get('dozizulocale');
    if (maintained && wantsPage(request)) return send(request, response, maintenancePage(maintained));
    if (fails && !fault.afterwards) return meetFault(request, response, fault);

    const answer = await runRoute(request, path, search, logged, command);
    // With afterwards the route has run and its changes are saved; only the answer is replaced or
    // lost.
    if (fails) return meetFault(request, response, fault);
    if (answer) return send(request, response, answer);
    if (request.method !== 'GET' && request.method !== 'HEAD') throw new Refusal(404, 'Unknown address.');
    if (path.startsWith(ASSETS)) return sendAsset(request, response, decodePath(path));
    // Without this, an unknown API address opened in a browser would get the app's index page.
    if (path.startsWith('/v1.0/') || path.startsWith('/content/')) throw new Refusal(404, 'Unknown address.');
    return sendApp(request, response, decodePath(path));
  }

  const server = createServer((request, response) => {
    const begun = Date.now();
    const logged: LoggedRequest = {
      at: new Date(begun).toISOString(),
      method: request.method ?? '',
      path: (request.url ?? '').split('?')[0] ?? '',
      status: 0,
      milliseconds: 0,
    };
    // Close comes after broken connections too. The status then stays 0, as only a fully written
    // response sets it.
    response.on('close', () => {
      if (logged.path.startsWith('/simulator/')) return;
      logged.milliseconds = Date.now() - begun;
      if (response.writableFinished) logged.status = response.statusCode;
      log.add(logged);
    });
    handle(request, response, logged).catch((error) => {
      request.resume();
      // Once headers are out, no second answer can be sent, so the connection is cut.
      if (closing.signal.aborted || response.headersSent) response.destroy();
      else return send(request, response, refusalAnswer(error));
    });
  });
  await new Promise<void>((resolve, reject) => {
    // A port that is already taken makes startBackend reject instead of leaving it waiting.
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
  // Asks the server for its port, since with port 0 the system has chosen one.
  const url = `http://${host}:${(server.address() as AddressInfo).port}`;

  return {
    url,
    state: store.state,
    faults,
    /** The latest requests, oldest first, without their secrets. */
    requests: log.entries,
    /** The bytes behind an upload of the state. */
    readUpload: store.blobs.read,
    async close() {
      closing.abort();
      const closed = new Promise((resolve) => server.close(resolve));
      // server.close waits for open connections; without cutting them, a silent request would hold
      // it up.
      server.closeAllConnections();
      await closed;
    },
  };
}

export type Backend = Awaited<ReturnType<typeof startBackend>>;

/**
 * A broken escape such as %zz becomes a 400; the bare URIError would end as a 500.
 */
function decodePath(path: string) {
  try {
    return decodeURIComponent(path);
  } catch {
    throw new Refusal(400, 'The address is not well formed.');
  }
}
