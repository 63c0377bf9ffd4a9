import { createServer } from 'node:net';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { startBackend } from './server';

const USUAL_PORT = 8080;
const host = process.env.HOST ?? '127.0.0.1';

const isFree = (port: number) =>
  new Promise<boolean>((resolve) => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, host, () => probe.close(() => resolve(true)));
  });

async function freePort(wanted: number) {
  for (let port = wanted; port < wanted + 100; port += 1) if (await isFree(port)) return port;
  throw new Error(`No port is free from ${wanted} on.`);
}

const port = await freePort(Number(process.env.PORT) || USUAL_PORT);
// Two servers at once would overwrite each other's file; a browser tells them apart by their port, too.
const fileName = port === USUAL_PORT ? 'backend.json' : `backend-${port}.json`;
const dataFolder = join(dirname(fileURLToPath(import.meta.url)), '../../.data');

const backend = await startBackend({
  port,
  host,
  dataFile: process.env.DATA_FILE ?? join(dataFolder, fileName),
});
console.log(`DOZIZU runs at ${backend.url.replace('127.0.0.1', 'localhost')}`);
// The first phone would wait a second for the words.
void import('#simulator/content/documents');

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => backend.close().then(() => process.exit(0)));
}
