import { createHash, randomBytes, randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync } from 'node:fs';
import { mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { type Account, type BackendState, emptyState } from './state';

export const newSecret = () => randomBytes(32).toString('base64url');

const hashOf = (token: string) => createHash('sha256').update(token).digest('base64url');

function readState(dataFile: string | null): BackendState | null {
  if (!dataFile || !existsSync(dataFile)) return null;
  try {
    const state = JSON.parse(readFileSync(dataFile, 'utf8')) as BackendState;
    if (state.version === 1 && Array.isArray(state.accounts)) return state;
  } catch {
    // Set aside below, as any file that is not ours.
  }
  const aside = `${dataFile}.unreadable-${Date.now()}`;
  renameSync(dataFile, aside);
  console.error(`The stored data could not be read. It was kept as ${aside}; a new file is begun.`);
  return null;
}

/** The uploaded bytes: files beside the data file, or the memory when there is none. */
function openBlobs(folder: string | null) {
  const memory = new Map<string, Buffer>();
  if (folder) mkdirSync(folder, { recursive: true });
  return {
    async write(bytes: Buffer) {
      const blob = randomUUID();
      if (folder) await writeFile(join(folder, blob), bytes, { mode: 0o600 });
      else memory.set(blob, bytes);
      return blob;
    },
    async read(blob: string) {
      return folder ? readFile(join(folder, blob)) : (memory.get(blob) ?? Buffer.alloc(0));
    },
    async remove(blob: string) {
      if (folder) await rm(join(folder, blob), { force: true });
      else memory.delete(blob);
    },
  };
}

/**
 * The whole state lives in memory and in one file. `save` completes once the file holds everything that was changed
 * before the call; calls that come together share one write.
 */
export function openStore(dataFile: string | null) {
  if (dataFile) mkdirSync(dirname(dataFile), { recursive: true });
  const stored = readState(dataFile);
  const state = stored ?? emptyState();
  let changes = 0;
  let written = 0;
  let writing: Promise<void> | null = null;

  async function write(file: string) {
    const version = changes;
    const fresh = `${file}.new`;
    await mkdir(dirname(file), { recursive: true });
    await writeFile(fresh, JSON.stringify(state), { mode: 0o600 });
    await rename(fresh, file);
    written = version;
  }

  async function save() {
    changes += 1;
    const own = changes;
    if (!dataFile) return;
    while (written < own) {
      writing ??= write(dataFile).finally(() => {
        writing = null;
      });
      await writing;
    }
  }

  return {
    state,
    isNew: stored === null,
    save,
    /** Tokens for one visit to a partner's page; they need not outlive the process. */
    partnerTokens: new Map<string, string>(),
    blobs: openBlobs(dataFile && `${dataFile}.uploads`),
    startSession(accountId: string) {
      const token = newSecret();
      state.sessions[hashOf(token)] = { accountId, startedAt: new Date().toISOString() };
      return token;
    },
    endSession(token: string) {
      delete state.sessions[hashOf(token)];
    },
    endOtherSessions(account: Account, token: string) {
      const own = hashOf(token);
      for (const [hash, session] of Object.entries(state.sessions)) {
        if (session.accountId === account.id && hash !== own) delete state.sessions[hash];
      }
    },
    /** Undefined for an unknown token, null when the token outlived its account. */
    accountOfToken(token: string): Account | null | undefined {
      const session = token ? state.sessions[hashOf(token)] : undefined;
      if (!session) return undefined;
      return state.accounts.find(({ id }) => id === session.accountId) ?? null;
    },
    accountOfEmail(email: string) {
      const wanted = email.trim().toLowerCase();
      return state.accounts.find((account) => account.email === wanted);
    },
  };
}

export type Store = ReturnType<typeof openStore>;
