// @vitest-environment node
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { readStore, requestResult } from './database';
import { directories, files, transfer } from './files';
import { storeControl } from './storeControl';

const folder = `${directories.document}/things`;
let server: Server;
let origin: string;

beforeAll(async () => {
  server = createServer(async (request, response) => {
    if (request.url === '/broken') {
      // Announces 1000 bytes, sends 10 and cuts the connection once they are written: the status
      // arrives as 200, and only reading the body fails.
      response.writeHead(200, { 'Content-Length': '1000' });
      response.write('half of it', () => request.socket.destroy());
      return;
    }
    if (request.url === '/missing') {
      response.writeHead(404).end('nothing here');
      return;
    }
    if (request.url === '/login-page') {
      response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end('Log in first');
      return;
    }
    const chunks: Buffer[] = [];
    for await (const chunk of request) chunks.push(chunk);
    // latin1 turns each byte into one character, so the echo shows the body byte for byte.
    const body = Buffer.concat(chunks).toString('latin1');
    response.writeHead(200, { 'Content-Type': 'image/svg+xml; charset=utf-8' });
    response.end(`${request.method} ${request.headers['x-name'] ?? ''} ${body}`);
  });
  // Port 0 lets the system pick a free one, which is known only once the server listens; the
  // origin is therefore built afterwards.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => server.close());
beforeEach(() => storeControl.clearAll());

test('files are found by path, with or without the scheme, and listed by name', async () => {
  await files.writeText(`file://${folder}/b.txt`, 'grün');
  await files.writeBytes(`${folder}/a.bin`, new Uint8Array([0, 255]));
  await files.writeText(`${folder}/deeper/c.txt`, 'c');
  // Shares the beginning of the folder's name but not its "/", so it must neither be listed with
  // the folder nor removed with it.
  await files.writeText(`${folder}-else/d.txt`, 'd');

  expect(await files.readText(`${folder}/b.txt`)).toBe('grün');
  expect(await files.readBytes(`file://${folder}/a.bin`)).toEqual(new Uint8Array([0, 255]));
  // Names come in the order of the store's keys, not of writing. "deeper" was never made as a
  // folder: it is the first part of what follows the folder in the path of c.txt.
  expect(await files.list(folder)).toEqual(['a.bin', 'b.txt', 'deeper']);
  expect(await files.exists(folder)).toBe(true);

  await files.remove(folder);
  expect(await files.exists(folder)).toBe(false);
  expect(await files.exists(`${folder}-else/d.txt`)).toBe(true);
  // Removing what is no longer there is no error.
  await files.remove(folder);
});

test('what is appended comes after what was there, and goes with the file', async () => {
  const [log, other] = [`${folder}/log`, `${folder}/other`];
  // The first text makes the file and lies under its content key; "ö" follows under that key with
  // /000000000 and "c" with /000000001.
  for (const text of ['a', 'ö', 'c']) await files.appendText(log, text);
  expect(await files.readText(log)).toBe('aöc');
  // Only the entry moves, with its content key and its count, so "d" continues at /000000002.
  await files.move(log, other);
  await files.appendText(other, 'd');
  expect(await files.readText(other)).toBe('aöcd');
  // Writing drops the old content with everything appended to it and starts a new key, so "er"
  // follows "new" alone.
  await files.writeText(other, 'new');
  await files.appendText(other, 'er');
  expect(await files.readText(other)).toBe('newer');
  await files.remove(other);
  // Entries and contents share one store, so a count of zero also shows that no appended piece was
  // left behind.
  expect(await readStore('files', (store) => requestResult(store.count()))).toBe(0);
});

test('an empty folder exists and lists nothing; a missing one is an error, as is a missing file', async () => {
  // Stores an entry under the path with a final "/". Its name in the listing is empty and is
  // filtered out, but its key tells an empty folder from a missing one.
  await files.makeDirectory(folder);
  expect(await files.list(folder)).toEqual([]);
  await expect(files.list(`${folder}/none`)).rejects.toThrow('ENOENT');
  await expect(files.readText(`${folder}/none`)).rejects.toThrow('ENOENT');
  expect(await files.uri(`${folder}/none`)).toBeNull();
});

test('a move replaces the target in one step; one that fails leaves it as it was', async () => {
  await files.writeText(`${folder}/new`, 'new');
  await files.writeText(`${folder}/old`, 'old');
  await files.move(`${folder}/new`, `${folder}/old`);
  expect(await files.readText(`${folder}/old`)).toBe('new');
  expect(await files.exists(`${folder}/new`)).toBe(false);
  // The source is looked up before the target is dropped, so the old target survives.
  await expect(files.move(`${folder}/new`, `${folder}/old`)).rejects.toThrow('ENOENT');
  expect(await files.readText(`${folder}/old`)).toBe('new');
});

test('a download keeps the answer of every status, and its type for pictures', async () => {
  // The ending "image" is not in the table of types, so the type checked below can only come from
  // the answer, cut off before its charset.
  expect(await transfer.download(`${origin}/picture`, `${folder}/feed.image`)).toEqual({ status: 200 });
  const address = await files.uri(`${folder}/feed.image`);
  const shown = await fetch(address ?? '');
  expect(shown.headers.get('content-type')).toBe('image/svg+xml');
  expect(await transfer.download(`${origin}/missing`, `${folder}/page`)).toEqual({ status: 404 });
  expect(await files.readText(`${folder}/page`)).toBe('nothing here');
});

// One fails while its body is read, the other is refused for its type at status 200. Both happen
// before anything is written.
test.each(['broken', 'login-page'])(
  'a download that brings a %s leaves the file that was there',
  async (path) => {
    await files.writeText(`${folder}/film`, 'whole');
    await expect(transfer.download(`${origin}/${path}`, `${folder}/film`)).rejects.toThrow();
    expect(await files.readText(`${folder}/film`)).toBe('whole');
  },
);

test('an upload sends the file as it is, with the headers given', async () => {
  await files.writeText(`${folder}/archive.zip`, 'PK..');
  const answer = await transfer.upload(`${origin}/upload`, `${folder}/archive.zip`, {
    headers: { 'X-Name': 'archive' },
  });
  expect(answer).toEqual({ status: 200, body: 'PUT archive PK..' });
  // Already aborted before the upload begins, so the request is rejected without an answer.
  const stopped = AbortSignal.abort();
  await expect(
    transfer.upload(`${origin}/upload`, `${folder}/archive.zip`, { signal: stopped }),
  ).rejects.toThrow();
});

test('a long text of many pieces is the same when it is read again, whatever its letters', async () => {
  const plain = 'x'.repeat(300_000);
  // Where files are blobs, text is encoded in parts of 524,288 bytes. Two plain pieces do not fit
  // into one part; the mixed piece takes 9 bytes per repeat, 900,000 in all, and is cut across
  // parts; the doubled one is longer than a part by itself. "Größe" stops the quick ASCII copy
  // after two letters and is encoded again from its start.
  const pieces = [plain, 'Größe', plain, 'ä€😀'.repeat(100_000), `${plain.repeat(2)}é`, plain];
  async function* text() {
    yield* pieces;
  }
  await files.writeText('/long', text());
  // Compared outside expect, so that a failure does not print nearly two million characters.
  expect((await files.readText('/long')) === pieces.join('')).toBe(true);
});

test('a store that refuses blobs gets their bytes', async () => {
  // As in a browser, where the files are blobs; the store of this test then refuses them.
  vi.stubGlobal('structuredClone', <Value>(value: Value) => value);
  // Whether files are kept as blobs is decided once, when the module loads, so it has to be loaded
  // anew while the stub above lets blobs through.
  vi.resetModules();
  const browser = await import('./files');
  // From here on storing a blob fails, and writeFile has to try again with its bytes. Set any
  // earlier, it would already make the import fail.
  vi.stubGlobal('structuredClone', (value: unknown) => {
    if (value instanceof Blob) throw new DOMException('Blobs are not supported', 'DataCloneError');
    return value;
  });
  await browser.files.writeText(`${folder}/a.txt`, 'grün');
  await browser.transfer.download(`${origin}/icon.svg`, `${folder}/icon.svg`);
  expect(await browser.files.readText(`${folder}/a.txt`)).toBe('grün');
  expect(await browser.files.readText(`${folder}/icon.svg`)).toContain('GET');
  vi.unstubAllGlobals();
});
