import { Mutex } from 'async-mutex';
import { createEmitter } from '#platform/emitter';

export type LimitState = {
  isLoaded: boolean;
  isOn: boolean;
  /** Null until one was chosen. */
  limit: number | null;
  /** How the device draws attention, as its own number. */
  kind: number;
  /** False when its firmware is too old; null until it has answered. */
  isSupported: boolean | null;
};

/** What is stored of the device; null for what is missing. */
export type StoredLimit = { isOn: boolean | null; limit: number | null; kind: number | null };

export type LimitServices = {
  read(): Promise<StoredLimit>;
  store(change: Partial<StoredLimit>): Promise<unknown>;
  /** Null when the device does not answer. */
  isSupported(): Promise<boolean | null>;
  /** False when the device does not take a setting. */
  setOn(isOn: boolean): Promise<boolean>;
  setLimit(limit: number): Promise<boolean>;
  setKind(kind: number): Promise<boolean>;
  /** Removes what was counted for the limit. */
  clearRecords(): Promise<void>;
};

const SOUND_AND_HAPTIC = 3;

const unread: LimitState = {
  isLoaded: false,
  isOn: false,
  limit: null,
  kind: SOUND_AND_HAPTIC,
  isSupported: null,
};

/**
 * The daily limit of one device: what was chosen is stored once the device has taken it. One thing at a time, so that
 * the device ends with the latest choice.
 */
export function createLimitControl(services: LimitServices) {
  const turns = new Mutex();
  const changes = createEmitter<[]>();
  let state = unread;

  function change(next: Partial<LimitState>) {
    state = { ...state, ...next };
    changes.emit();
  }

  /** Gives the device what is stored; one that does not answer is not asked on. */
  async function send() {
    const isSupported = await services.isSupported();
    if (isSupported !== null) change({ isSupported });
    const { isOn, limit, kind } = state;
    if (!isSupported || !(await services.setOn(isOn))) return;
    if (isOn && limit !== null && !(await services.setLimit(limit))) return;
    await services.setKind(kind);
  }

  const choose = (
    choice: Partial<Pick<LimitState, 'isOn' | 'limit' | 'kind'>>,
    isTaken: () => Promise<boolean>,
  ) =>
    turns.runExclusive(async () => {
      if (!(await isTaken())) return false;
      await services.store(choice);
      change(choice);
      return true;
    });

  return {
    getState: () => state,
    subscribe: changes.subscribe,

    /** At the start, and whenever the device comes into reach or goes out of it. */
    load: (isReachable: boolean) =>
      turns.runExclusive(async () => {
        const { isOn, limit, kind } = await services.read();
        if (isOn === null) void services.store({ isOn: false });
        if (kind === null) void services.store({ kind: SOUND_AND_HAPTIC });
        change({ isLoaded: true, isOn: isOn === true, limit, kind: kind ?? SOUND_AND_HAPTIC });
        // The app may have been closed before it came to that.
        if (isOn === false) await services.clearRecords();
        if (isReachable) await send();
      }),

    async switchTo(isOn: boolean): Promise<boolean> {
      const isDone = await choose({ isOn }, () => services.setOn(isOn));
      if (isDone && !isOn) await turns.runExclusive(() => (state.isOn ? undefined : services.clearRecords()));
      return isDone;
    },

    setLimit: (limit: number) => choose({ limit }, () => services.setLimit(limit)),
    setKind: (kind: number) => choose({ kind }, () => services.setKind(kind)),
  };
}

export const HIGHEST_LIMIT = 1999;

/** What stands in the field after typing: a number as people write it. */
export const onlyDigits = (text: string) => text.replace(/\D/g, '').replace(/^0+/, '');
