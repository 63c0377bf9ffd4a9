import { plainStore } from '#platform/plainStore';

const KEY = 'root';
const RESTORE_LIMIT_MS = 5000;
const WRITE_DELAY_MS = 100;
const REPLACED = '(ROOT) REPLACED';

/** State, slice, field: what lies below is written in one piece, whose text is kept for the next write. */
const PIECE_DEPTH = 3;

type Slices = Record<string, object>;

export type ReplacedAction<State> = { type: typeof REPLACED; payload: State };

/** Lets the persistor replace the whole state. */
export const persisted =
  <State, Action extends { type: string }>(reducer: (state: State | undefined, action: Action) => State) =>
  (state: State | undefined, action: Action | ReplacedAction<State>): State =>
    action.type === REPLACED ? (action as ReplacedAction<State>).payload : reducer(state, action as Action);

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A list stays a list and a record a record, whatever a damaged entry holds in its place. */
const fits = (live: unknown, stored: unknown) =>
  Array.isArray(live) ? Array.isArray(stored) : !isRecord(live) || isRecord(stored);

/** Lays the stored fields over the live ones, slice by slice. */
function merge<State extends Slices>(
  live: State,
  stored: unknown,
  isWanted: (slice: string, field: string) => boolean,
): State {
  if (!isRecord(stored)) return live;
  const slices = Object.entries(live).map(([name, slice]) => {
    const fields = isRecord(stored[name]) ? Object.entries(stored[name]) : [];
    const taken = fields
      .filter(([field, value]) => fits(Reflect.get(slice, field), value) && isWanted(name, field))
      .map(([field, value]) => [
        field,
        Array.isArray(value) ? value.filter((entry) => entry !== null) : value,
      ]);
    return [name, { ...slice, ...Object.fromEntries(taken) }];
  });
  return Object.fromEntries(slices);
}

function parse(text: string | null): unknown {
  try {
    return text === null ? null : JSON.parse(text);
  } catch {
    return null;
  }
}

/** Gives what JSON.stringify gives, but builds only changed pieces anew: the state holds whole documents. */
function createSerializer() {
  const texts = new WeakMap<object, string>();

  const piece = (value: object) => {
    const text = texts.get(value) ?? JSON.stringify(value);
    if (text !== undefined) texts.set(value, text);
    return text;
  };

  const serialize = (value: unknown, depth: number): string | undefined => {
    if (typeof value !== 'object' || value === null) return JSON.stringify(value);
    // A failed request would take its headers along, and with them the session token.
    if (value instanceof Error) return JSON.stringify({ name: value.name, message: value.message });
    if (depth === 0 || 'toJSON' in value) return piece(value);
    if (Array.isArray(value)) return `[${value.map((entry) => serialize(entry, depth - 1) ?? 'null')}]`;
    const fields = Object.entries(value).flatMap(([name, field]) => {
      const text = serialize(field, depth - 1);
      return text === undefined ? [] : `${JSON.stringify(name)}:${text}`;
    });
    return `{${fields}}`;
  };

  return (state: Slices) => serialize(state, PIECE_DEPTH) ?? '{}';
}

type PersistedStore<State> = {
  getState(): State;
  dispatch(action: ReplacedAction<State>): unknown;
  subscribe(listener: () => void): () => void;
};

/**
 * Keeps the whole state in one entry, so that a page that ends during a write leaves the old or the new one.
 * The fields of a run, named as "slice.field", begin anew with each one.
 */
export function createPersistor<State extends Slices>(
  store: PersistedStore<State>,
  forStorage: (state: State) => State,
  fieldsOfRun: readonly string[] = [],
) {
  const initial = store.getState();
  const serialize = createSerializer();
  let isRestored = false;
  let isStoredStateKnown = false;
  let savedState: State | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let lastWrite = Promise.resolve();

  const read = async () => {
    const stored = parse(await plainStore.getItem(KEY));
    const live = store.getState();
    // When the store answers late, what was changed since then is newer than what it holds.
    const isUntouched = (slice: string, field: string) =>
      Reflect.get(live[slice] ?? {}, field) === Reflect.get(initial[slice] ?? {}, field);
    const isWanted = (slice: string, field: string) =>
      !fieldsOfRun.includes(`${slice}.${field}`) && (!isRestored || isUntouched(slice, field));
    store.dispatch({ type: REPLACED, payload: merge(live, stored, isWanted) });
    isStoredStateKnown = true;
  };

  const write = async () => {
    // An entry that could not be read is never overwritten unseen.
    if (!isStoredStateKnown) await read();
    const state = store.getState();
    if (state === savedState) return;
    await plainStore.setItem(KEY, serialize(forStorage(state)));
    savedState = state;
  };

  /** Completes once the present state has been written, or could not be. */
  const flush = () => {
    clearTimeout(timer);
    timer = undefined;
    // The next change writes again.
    lastWrite = lastWrite.then(write).catch(() => {});
    return lastWrite;
  };

  const scheduleWrite = () => {
    if (isRestored) timer ??= setTimeout(flush, WRITE_DELAY_MS);
  };

  const restored = new Promise<void>((resolve) => {
    const finish = () => {
      clearTimeout(limit);
      if (!isRestored) {
        isRestored = true;
        scheduleWrite();
      }
      resolve();
    };
    const limit = setTimeout(finish, RESTORE_LIMIT_MS);
    read().then(finish, finish);
  });

  store.subscribe(scheduleWrite);

  return {
    /** Completes in bounded time, also when the store does not answer. */
    whenRestored: () => restored,
    isRestored: () => isRestored,
    flush,
  };
}
