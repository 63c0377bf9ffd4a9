import { uuid } from './crypto';
import { readStore, requestResult, type StoreName, writeStore } from './database';
import { createEmitter } from './emitter';

type Content = Blob | Uint8Array<ArrayBuffer>;
/**
 * What stands under a path. The content has a key of its own, so that a move needs no copy of it; what was appended
 * since lies behind it, under keys that begin with that one.
 */
type Entry = { contentKey: string; type: string; appended?: number };
type StoredFile = { content: Content; type: string };

const applicationFolder = '/data/user/0/com.qor.dozizu.mobile';
const fileStore: StoreName = 'files';
const addressByPath = new Map<string, string>();

const typesByExtension: Record<string, string> = {
  svg: 'image/svg+xml',
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  gif: 'image/gif',
  webp: 'image/webp',
  mp4: 'video/mp4',
  webm: 'video/webm',
  json: 'application/json',
  zip: 'application/zip',
};

// A browser keeps blobs beside its database, and moves them without reading them. Test pages cannot store any.
const keepsBlobs = structuredClone(new Blob()) instanceof Blob;

const PART_LENGTH = 2 ** 19;
const encoder = new TextEncoder();

const toContent = (bytes: Uint8Array): Content =>
  keepsBlobs ? new Blob([bytes as Uint8Array<ArrayBuffer>]) : new Uint8Array(bytes);

type Pieces = Iterable<string> | AsyncIterable<string>;

/** Several times as fast as the browser's encoder. False when the text has other letters than those of ASCII. */
function copyAscii(text: string, target: Uint8Array, start: number): boolean {
  for (let place = 0; place < text.length; place += 1) {
    const code = text.charCodeAt(place);
    if (code > 127) return false;
    target[start + place] = code;
  }
  return true;
}

/** Encoded here, in parts of moderate length: the browser takes longer to make a blob of a text. */
async function blobOf(pieces: Pieces): Promise<Blob> {
  const parts: Blob[] = [];
  const buffer = new Uint8Array(PART_LENGTH);
  let length = 0;
  const endPart = () => {
    parts.push(new Blob([buffer.subarray(0, length)]));
    length = 0;
  };
  for await (const piece of pieces) {
    if (length + piece.length > PART_LENGTH) endPart();
    if (piece.length <= PART_LENGTH && copyAscii(piece, buffer, length)) {
      length += piece.length;
      continue;
    }
    for (let rest = piece; rest; ) {
      const { read, written } = encoder.encodeInto(rest, buffer.subarray(length));
      length += written;
      rest = rest.slice(read);
      if (rest) endPart();
    }
  }
  endPart();
  return new Blob(parts);
}

async function bytesOf(pieces: Pieces): Promise<Uint8Array<ArrayBuffer>> {
  let text = '';
  for await (const piece of pieces) text += piece;
  return encoder.encode(text);
}

const toBytes = async (content: Content): Promise<Uint8Array<ArrayBuffer>> =>
  'arrayBuffer' in content ? new Uint8Array(await content.arrayBuffer()) : content;

async function joined(parts: readonly Content[]): Promise<Content> {
  if (keepsBlobs) return new Blob([...parts]);
  const all = await Promise.all(parts.map(toBytes));
  const bytes = new Uint8Array(all.reduce((length, part) => length + part.length, 0));
  let place = 0;
  for (const part of all) {
    bytes.set(part, place);
    place += part.length;
  }
  return bytes;
}

export const directories = {
  temporary: `${applicationFolder}/cache`,
  document: `${applicationFolder}/files`,
  cache: `${applicationFolder}/cache`,
};

/** Pictures and films under such an address lie in the phone's own files. */
export const isFileAddress = (address: string): boolean =>
  address.startsWith('file://') || address.startsWith(`${applicationFolder}/`);

function normalise(path: string): string {
  const plain = path.startsWith('file://') ? path.slice('file://'.length) : path;
  return plain.replace(/\/{2,}/g, '/').replace(/(.)\/$/, '$1');
}

const missing = (path: string) => new Error(`ENOENT: no such file or directory, open '${path}'`);
const guessType = (path: string) => typesByExtension[path.split('.').pop()?.toLowerCase() ?? ''] ?? '';
// A folder is stored under its path with a final "/", so that an empty one exists too.
const inFolder = (folder: string) => IDBKeyRange.bound(`${folder}/`, `${folder}/\uffff`);

const changes = createEmitter<[folder: string]>();

/** Calls back whenever something else stands at the path than before. */
export const watchFile = (path: string, onChange: () => void) =>
  changes.subscribe((changed) => {
    const name = normalise(path);
    if (name === changed || name.startsWith(`${changed}/`)) onChange();
  });

function forgetAddresses(folder: string): void {
  for (const [path, address] of addressByPath) {
    if (path !== folder && !path.startsWith(`${folder}/`)) continue;
    addressByPath.delete(path);
    if (address.startsWith('blob:')) URL.revokeObjectURL(address);
  }
  changes.emit(folder);
}

export function forgetFileAddresses(): void {
  forgetAddresses('');
}

const contentRange = ({ contentKey }: Entry) => IDBKeyRange.bound(contentKey, `${contentKey}/\uffff`);

async function readFile(path: string): Promise<StoredFile> {
  const name = normalise(path);
  const { parts, type } = await readStore(fileStore, async (store) => {
    const entry = await requestResult<Entry | undefined>(store.get(name));
    if (!entry) throw missing(name);
    return { parts: await requestResult<Content[]>(store.getAll(contentRange(entry))), type: entry.type };
  });
  const [first, ...appended] = parts;
  return { content: first && appended.length === 0 ? first : await joined(parts), type };
}

async function dropFiles(store: IDBObjectStore, names: string | IDBKeyRange): Promise<void> {
  const entries = await requestResult<(Entry | null)[]>(store.getAll(names));
  for (const entry of entries) if (entry) store.delete(contentRange(entry));
  await requestResult(store.delete(names));
}

async function writeFile(path: string, content: Content, type = guessType(path)): Promise<void> {
  const name = normalise(path);
  const entry: Entry = { contentKey: uuid(), type };
  const put = (kept: Content) =>
    writeStore(fileStore, async (store) => {
      await dropFiles(store, name);
      store.put(kept, entry.contentKey);
      await requestResult(store.put(entry, name));
    });
  await put(content).catch(async (error) => {
    if (!('arrayBuffer' in content)) throw error;
    // A private window of Safari keeps no blobs.
    await put(await toBytes(content));
  });
  forgetAddresses(name);
}

export const files = {
  async exists(path: string): Promise<boolean> {
    const name = normalise(path);
    return readStore(fileStore, async (store) => {
      if ((await requestResult(store.count(name))) > 0) return true;
      return (await requestResult(store.count(inFolder(name)))) > 0;
    });
  },
  async readText(path: string): Promise<string> {
    return new TextDecoder().decode(await files.readBytes(path));
  },
  async readBytes(path: string): Promise<Uint8Array> {
    return toBytes((await readFile(path)).content);
  },
  /** A long text can come piece by piece, so that it never has to be held as one. */
  async writeText(path: string, text: string | AsyncIterable<string>): Promise<void> {
    const pieces = typeof text === 'string' ? [text] : text;
    await writeFile(path, keepsBlobs ? await blobOf(pieces) : await bytesOf(pieces));
  },
  /** Costs what the text costs, however long the file is already. */
  async appendText(path: string, text: string): Promise<void> {
    const name = normalise(path);
    const bytes = encoder.encode(text);
    await writeStore(fileStore, async (store) => {
      const entry = await requestResult<Entry | undefined>(store.get(name));
      const { contentKey, appended = 0, type } = entry ?? { contentKey: uuid(), type: guessType(path) };
      const place = entry ? `/${String(appended).padStart(9, '0')}` : '';
      store.put(bytes, contentKey + place);
      await requestResult(store.put({ contentKey, type, appended: entry ? appended + 1 : 0 }, name));
    });
    forgetAddresses(name);
  },
  writeBytes(path: string, bytes: Uint8Array): Promise<void> {
    return writeFile(path, toContent(bytes));
  },
  /** Puts the file in the place of whatever was there, in one step. */
  async move(from: string, to: string): Promise<void> {
    const [source, target] = [normalise(from), normalise(to)];
    if (source === target) return;
    await writeStore(fileStore, async (store) => {
      const entry = await requestResult<Entry | undefined>(store.get(source));
      if (!entry) throw missing(source);
      await dropFiles(store, target);
      await requestResult(store.put(entry, target));
      await requestResult(store.delete(source));
    });
    forgetAddresses(source);
    forgetAddresses(target);
  },
  async copy(from: string, to: string): Promise<void> {
    const file = await readFile(from);
    await writeFile(to, file.content, file.type);
  },
  async remove(path: string): Promise<void> {
    const name = normalise(path);
    await writeStore(fileStore, async (store) => {
      await dropFiles(store, name);
      await dropFiles(store, inFolder(name));
    });
    forgetAddresses(name);
  },
  async makeDirectory(path: string): Promise<void> {
    await writeStore(fileStore, (store) => requestResult(store.put(null, `${normalise(path)}/`)));
  },
  /** The names in a folder; a folder that was never made is an error. */
  async list(path: string): Promise<string[]> {
    const folder = normalise(path);
    const keys = await readStore(fileStore, (store) => requestResult(store.getAllKeys(inFolder(folder))));
    if (keys.length === 0) throw missing(folder);
    const names = keys.map(
      (key) =>
        String(key)
          .slice(folder.length + 1)
          .split('/')[0] ?? '',
    );
    return [...new Set(names)].filter((name) => name !== '');
  },
  async freeSpace(): Promise<number> {
    const estimate = await globalThis.navigator?.storage?.estimate?.();
    return Math.max(0, (estimate?.quota ?? 0) - (estimate?.usage ?? 0));
  },
  /** An address under which pictures and videos can show the file; null when there is none. */
  async uri(path: string): Promise<string | null> {
    const name = normalise(path);
    const known = addressByPath.get(name);
    if (known) return known;
    const file = await readFile(name).catch(() => null);
    if (!file) return null;
    const address = URL.createObjectURL(new Blob([file.content], { type: file.type }));
    addressByPath.set(name, address);
    return address;
  },
};

type TransferOptions = { headers?: Record<string, string>; signal?: AbortSignal };
type DownloadOptions = TransferOptions & {
  /** Whenever a piece has come. */
  onProgress?: () => void;
};

function watched({ body }: Response, onProgress: () => void): Response {
  const watch = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
    transform(piece, controller) {
      onProgress();
      controller.enqueue(piece);
    },
  });
  return new Response(body?.pipeThrough(watch));
}

export const transfer = {
  /** Every status resolves; the file then holds the body of that answer. A broken transfer leaves no file. */
  async download(
    url: string,
    path: string,
    { onProgress, ...options }: DownloadOptions = {},
  ): Promise<{ status: number }> {
    const response = await fetch(url, options);
    const type = response.headers.get('content-type')?.split(';')[0]?.trim();
    // No file of the app is a page or a message: with status 200 that is somebody's refusal.
    if (response.status === 200 && (type === 'text/html' || type === 'application/json'))
      throw new Error('The answer is no file.');
    const answer = onProgress ? watched(response, onProgress) : response;
    // A blob stays where the browser has it: the page would stand still while it copies a large one.
    const content = keepsBlobs ? await answer.blob() : new Uint8Array(await answer.arrayBuffer());
    await writeFile(path, content, type || undefined);
    return { status: response.status };
  },
  async upload(
    url: string,
    path: string,
    options: TransferOptions & { method?: 'PUT' | 'POST' } = {},
  ): Promise<{ status: number; body: string }> {
    const { content } = await readFile(path);
    const response = await fetch(url, { method: 'PUT', ...options, body: content });
    return { status: response.status, body: await response.text() };
  },
};
