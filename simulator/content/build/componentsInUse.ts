import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '../../..');

/** The binding tables name every component of the service, also those that no screen has ever shown. */
const isRelevant = (path: string) => /\.tsx?$/.test(path) && !/\.test\.|content[\\/]bindings/.test(path);

const sources = ['app', 'simulator/backend/markets'].flatMap((folder) =>
  (readdirSync(join(root, folder), { recursive: true }) as string[])
    .filter(isRelevant)
    .map((path) => readFileSync(join(root, folder, path), 'utf8')),
);

const spelled = new Set(sources.flatMap((source) => source.match(/[A-Z][A-Z0-9]*(_+[A-Z0-9]+)+/g) ?? []));

const quoted = new Set(
  sources.flatMap((source) => [...source.matchAll(/'([A-Z0-9_]+)'/g)].map(([, name]) => name)),
);

/** Names that are put together while the app runs: `NOTIFICATION_${kind}_TEXT`. */
const composed = sources
  .flatMap((source) => [...source.matchAll(/`([A-Z0-9_]*)\$\{[^}`]+\}([A-Z0-9_]*)`/g)])
  .map(([, start = '', end = '']) => ({ start, end }))
  .filter(({ start, end }) => start || end);

/** Whether the app's code or a market's configuration reads the component, as far as names can tell. */
export const isInUse = (component: string) =>
  spelled.has(component) ||
  composed.some(
    ({ start, end }) =>
      component.startsWith(start) &&
      component.endsWith(end) &&
      quoted.has(component.slice(start.length, component.length - end.length)),
  );
