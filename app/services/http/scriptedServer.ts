/*
 * Runs a loopback HTTP server for tests and points buildSettings.BASE_URL at it, so that requests
 * built on that address arrive here. A request is read to its end and recorded before the current
 * `play` script answers it; a test swaps `play` to change what comes next.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buildSettings } from '#platform/settings';

export type ReceivedRequest = {
  method?: string;
  url?: string;
  headers: IncomingMessage['headers'];
  body: string;
};
/** Answers one request; one that never ends its response is silence. */
export type Script = (request: ReceivedRequest, response: ServerResponse) => void;

/** A real server for tests that plays whatever the test tells it and keeps what it was sent. */
export async function startScriptedServer() {
  const received: ReceivedRequest[] = [];
  const server = { received, play: answer(200, { result: { code: 0 }, data: {} }) as Script, close };
  const http = createServer(async (message, response) => {
    const { method, url, headers } = message;
    let body = '';
    for await (const chunk of message) body += chunk;
    const request = { method, url, headers, body };
    received.push(request);
    server.play(request, response);
  });
  // Port 0 lets the system pick a free one, which can be read only once the server listens.
  await new Promise<void>((resolve) => http.listen(0, '127.0.0.1', resolve));
  buildSettings.BASE_URL = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;

  function close(): Promise<void> {
    // Closing waits for open connections, and one left in silence would not end by itself.
    http.closeAllConnections();
    return new Promise((resolve) => http.close(() => resolve()));
  }
  return server;
}

export function answer(status: number, body: object | string): Script {
  return (_request, response) => {
    response.writeHead(status).end(typeof body === 'string' ? body : JSON.stringify(body));
  };
}

export const silence: Script = () => {};

export const offline: Script = (_request, response) => void response.destroy();
