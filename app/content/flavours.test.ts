// @vitest-environment node
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { FlavorHelper, getPodFlavourInfoFromId, getPodFlavourInfoFromSku } from './flavours';

/**
 * The sku comes as a list, as one string and not at all, because the lookup has to cope with each
 * form; the ids mix numbers and strings for the same reason.
 */
const catalogue = [
  { id: 7, sku: ['MINT-18', 'MINT-12'], name: 'Mint', icon: '/mint.webp' },
  { id: '8', sku: 'BERRY-18 BERRY-12', name: 'Berry', icon: '/berry.webp' },
  { id: 9, name: 'No pod yet' },
];
/**
 * The 500 answer carries a valid catalogue, so only its status can make that load fail.
 */
const answers: Record<string, [number, unknown]> = {
  '/full': [200, catalogue],
  '/empty': [200, []],
  '/object': [200, { message: 'soon' }],
  '/gone': [500, catalogue],
};
const server = createServer(({ url = '' }, response) => {
  const [status, body] = answers[url] ?? [404, null];
  response.writeHead(status).end(JSON.stringify(body));
});
let origin = '';

beforeAll(async () => {
  // Port 0 lets the system pick a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  await new FlavorHelper().loadJSON(`${origin}/full`, 'https://assets');
});
afterAll(() => server.close());

test.each([
  ['/empty', []],
  ['/object', { message: 'soon' }],
  ['/gone', null],
])('%s leaves the last catalogue in place', async (path, expected) => {
  expect(await new FlavorHelper().loadJSON(origin + path)).toEqual(expected);
  // The three flavours come from the load in beforeAll, since every helper reads the same store.
  expect(new FlavorHelper().getFlavors()).toHaveLength(3);
});

// A list needs the whole sku, so "MINT" finds nothing; a string matches any part of it, so "ERRY"
// finds Berry.
test.each([
  ['MINT-12', 'Mint'],
  ['MINT', undefined],
  ['BERRY-12', 'Berry'],
  ['ERRY', 'Berry'],
  ['berry-12', undefined],
  [undefined, undefined],
])('the pod %s is %s', (sku, name) => {
  expect(getPodFlavourInfoFromSku(sku)?.name).toBe(name);
});

test('an id is found by value and type, with its icon address', () => {
  expect(getPodFlavourInfoFromId(7)?.icon).toBe('https://assets/mint.webp');
  expect(getPodFlavourInfoFromId('7')).toBeNull();
});
