/*
 * Finds files below a folder and sends them or ready-made bytes over HTTP, with compression,
 * revalidation and byte ranges. A path goes through findFile, and a result that is not null goes
 * to sendFile. There the content type decides: texts are read whole and handed to sendBytes, while
 * everything else is streamed from disk. Compressed copies of reusable contents are shared between
 * requests through one bounded map in memory.
 */
import { createHash } from 'node:crypto';
import { createReadStream } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, sep } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.webm': 'video/webm',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
  '.zip': 'application/zip',
};

/**
 * Decides two things: what sendBytes may compress, and which files sendFile reads whole instead of
 * streaming. Formats that are already packed, such as PNG, MP4 or WOFF2, stay out of it.
 */
const compressible = /^(text\/|application\/json|image\/svg|font\/ttf)/;
const SMALLEST_COMPRESSED = 1000;

const toBrotli = promisify(brotliCompress);
const toGzip = promisify(gzip);

const encodings = {
  br: (bytes: Buffer) =>
    toBrotli(bytes, {
      params: {
        [constants.BROTLI_PARAM_QUALITY]: 10,
        [constants.BROTLI_PARAM_SIZE_HINT]: bytes.length,
      },
    }),
  gzip: (bytes: Buffer) => toGzip(bytes, { level: 9 }),
};

/**
 * Holds promises rather than finished buffers, so requests that arrive while a content is still
 * being compressed wait for the same work.
 */
const compressed = new Map<string, Promise<Buffer>>();
const MOST_COMPRESSED = 500;

/** Each content is compressed once; its hash is both the name under which it is kept and its tag. */
function compress(encoding: keyof typeof encodings, tag: string, bytes: Buffer) {
  const key = `${encoding}:${tag}`;
  const known = compressed.get(key);
  if (known) return known;
  const work = encodings[encoding](bytes);
  compressed.set(key, work);
  // A Map keeps the order of insertion, so its first key is the oldest entry. The 501st entry
  // pushes that one out; being used again does not move an entry back.
  if (compressed.size > MOST_COMPRESSED) compressed.delete(compressed.keys().next().value ?? '');
  return work;
}

/** Sends a whole content: compressed when that helps, and only when the reader has not got it yet. */
export async function sendBytes(
  request: IncomingMessage,
  response: ServerResponse,
  bytes: Buffer,
  headers: Record<string, string>,
  status = 200,
) {
  const answer: Record<string, string> = { Vary: 'Accept-Encoding', ...headers };
  let body = bytes;
  // Only a 200 that may be stored gets a tag and a place in the map. One-off answers would push
  // out contents that are asked for again.
  const isReusable = status === 200 && answer['Cache-Control'] !== 'no-store';
  const type = headers['Content-Type'] ?? '';
  const accepted = String(request.headers['accept-encoding'] ?? '');
  // The order of this list is the preference: a reader that accepts both gets Brotli.
  const encoding = (['br', 'gzip'] as const).find((name) => new RegExp(`\\b${name}\\b`).test(accepted));
  const tag = createHash('sha256').update(bytes).digest('base64url').slice(0, 22);
  if (isReusable) {
    // The tag is weak because it is the hash of the uncompressed bytes and stays the same for the
    // Brotli, gzip and plain forms.
    answer.ETag = `W/"${tag}"`;
    if (request.headers['if-none-match'] === answer.ETag) {
      response.writeHead(304, answer).end();
      return;
    }
  }
  if (encoding && bytes.length >= SMALLEST_COMPRESSED && compressible.test(type)) {
    body = isReusable ? await compress(encoding, tag, bytes) : await toGzip(bytes);
    answer['Content-Encoding'] = isReusable ? encoding : 'gzip';
  }
  // Must follow the compression, as it counts the bytes that are really sent. HEAD gets the same
  // length without the body.
  answer['Content-Length'] = String(body.length);
  response.writeHead(status, answer);
  response.end(request.method === 'HEAD' ? undefined : body);
}

/** The file below the folder that the path names; null for anything outside, hidden or absent. */
export async function findFile(folder: string, path: string) {
  const pieces = path.split('/').filter(Boolean);
  // Refusing a leading dot covers ".." as well as hidden files, so "a/../b" ends here. Backslash
  // and colon have a meaning in Windows paths.
  if (pieces.length === 0 || pieces.some((piece) => piece.startsWith('.') || /[\\:\0]/.test(piece)))
    return null;
  const file = join(folder, ...pieces);
  // The separator matters: without it a sibling such as "site-old" would pass as lying inside
  // "site".
  if (!file.startsWith(folder.endsWith(sep) ? folder : folder + sep)) return null;
  const found = await stat(file).catch(() => null);
  return found?.isFile() ? { file, size: found.size, modified: found.mtime } : null;
}

/**
 * For a size of 1000, "bytes=0-499" gives 0 to 499, "bytes=900-" gives 900 to 999 and "bytes=-200"
 * gives 800 to 999. Null means that the whole file is sent, also for a list of several ranges.
 * "bytes=1000-" is understood but not valid, and sendFile answers it with 416.
 */
function readRange(header: string | undefined, size: number) {
  const match = /^bytes=(\d*)-(\d*)$/.exec(header ?? '');
  if (!match || (!match[1] && !match[2])) return null;
  const first = match[1] ? Number(match[1]) : Math.max(size - Number(match[2]), 0);
  const last = match[1] && match[2] ? Math.min(Number(match[2]), size - 1) : size - 1;
  return { first, last, isValid: first <= last && first < size };
}

/** Texts go whole and compressed; pictures and videos are streamed, in pieces when the player asks for them. */
export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  found: NonNullable<Awaited<ReturnType<typeof findFile>>>,
  cacheControl: string,
) {
  const type = types[extname(found.file).toLowerCase()] ?? 'application/octet-stream';
  const headers = { 'Content-Type': type, 'Cache-Control': cacheControl };
  if (compressible.test(type)) return sendBytes(request, response, await readFile(found.file), headers);

  const lastModified = found.modified.toUTCString();
  const common = { ...headers, 'Accept-Ranges': 'bytes', 'Last-Modified': lastModified };
  // Compared as text, since the HTTP date has whole seconds and the file's own time may be finer.
  if (request.headers['if-modified-since'] === lastModified) {
    response.writeHead(304, common).end();
    return;
  }
  const range = readRange(request.headers.range, found.size);
  if (range && !range.isValid) {
    response.writeHead(416, { ...common, 'Content-Range': `bytes */${found.size}` }).end();
    return;
  }
  const { first, last } = range ?? { first: 0, last: found.size - 1 };
  response.writeHead(range ? 206 : 200, {
    ...common,
    'Content-Length': String(last - first + 1),
    ...(range && { 'Content-Range': `bytes ${first}-${last}/${found.size}` }),
  });
  // An empty file has last = -1, which createReadStream cannot take as its end, so it is answered
  // before the stream is opened.
  if (request.method === 'HEAD' || found.size === 0) {
    response.end();
    return;
  }
  // A player that has seen enough closes the connection; that is no failure.
  await pipeline(createReadStream(found.file, { start: first, end: last }), response).catch(() => undefined);
}
