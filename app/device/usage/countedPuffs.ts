import { base64ToBytes, bytesToBase64 } from './base64';
import { groupBy } from './lists';
import { type PuffRecord, sentSecondsOf } from './puffRecord';

/** What a puff can have been counted for: each has its own conditions, so each is remembered by itself. */
export const Counted = { usage: 1, pods: 2, raw: 4 } as const;
export type Purpose = (typeof Counted)[keyof typeof Counted];

/** What goes along with a collection into the archive, so that a history sent again to another phone counts no more. */
export const purposes: { [collection: string]: Purpose | undefined } = {
  daily: Counted.usage,
  podstracker: Counted.pods,
};

/** The puffs of one device whose counters share the part above the lowest ten bits. */
type Block = {
  marks: Uint32Array;
  purposes: Uint8Array;
  /** The last day on which the device told of one of them. */
  day: number;
  saved: string | null;
  /** Places that have changed since the last `takeUnsaved`. */
  unsaved: Set<number>;
};

const BLOCK_BITS = 10;
const BLOCK_SIZE = 1 << BLOCK_BITS;
const DAY_MS = 86_400_000;
/** A device that has told of newer puffs for so long will not come back to these. */
const DAYS_KEPT = 30;
/** Its latest ones stay in any case, since the phone's clock may be wrong for a while. */
const BLOCKS_KEPT = 4;

/** Blocks in Base64 by "address|number", as they stand in the dump and in the archive. */
export type SavedCountedPuffs = Record<string, string>;

/** Places by their block. */
export type UnsavedPuffs = ReadonlyMap<string, ReadonlySet<number>>;

/** Puffs by their block: place, mark and purposes of each. */
export type CountedNews = Record<string, [place: number, mark: number, purposes: number][]>;

/**
 * Devices send again what they are not sure has arrived. A puff is known by its counter, and by a mark of what
 * else it says, since the counter starts again after a reset of the device.
 */
export type CountedPuffs = {
  /** True the first time only. `time` is what the puff's timestamp reads as. */
  count(puff: PuffRecord, time: number, purpose: Purpose): boolean;
  save(): SavedCountedPuffs;
  /** The days that belong to the saved blocks. */
  days(): Record<string, number>;
  unsavedCount(): number;
  /** Which puffs were counted since the last call. */
  takeUnsaved(): UnsavedPuffs;
  /** For those that could not be saved. */
  putBack(unsaved: UnsavedPuffs): void;
  tell(unsaved: UnsavedPuffs): CountedNews;
  /** Repeats what `tell` has told. */
  repeat(news: CountedNews): void;
  /** Adds what another phone has counted for this purpose. */
  restore(saved: SavedCountedPuffs, purpose: Purpose): void;
  /** Everything. To take it out of the file, too, see `saveAnew`. */
  forget(): void;
};

function markOf(puff: PuffRecord, time: number): number {
  let mark = Math.imul(sentSecondsOf(puff, time) ^ puff.duration, 0x9e3779b1);
  mark = Math.imul(mark ^ (mark >>> 15) ^ puff.powerLevel, 0x85ebca6b);
  return (mark ^ (mark >>> 13)) >>> 0 || 1;
}

const today = () => Math.floor(Date.now() / DAY_MS);

const emptyBlock = (): Block => ({
  marks: new Uint32Array(BLOCK_SIZE),
  purposes: new Uint8Array(BLOCK_SIZE),
  day: today(),
  saved: null,
  unsaved: new Set(),
});

function encode(block: Block): string {
  const bytes = new Uint8Array(BLOCK_SIZE * 5);
  bytes.set(new Uint8Array(block.marks.buffer));
  bytes.set(block.purposes, BLOCK_SIZE * 4);
  return bytesToBase64(bytes);
}

function decode(saved: string, day = today()): Block {
  const bytes = base64ToBytes(saved);
  const block = emptyBlock();
  new Uint8Array(block.marks.buffer).set(bytes.subarray(0, BLOCK_SIZE * 4));
  block.purposes.set(bytes.subarray(BLOCK_SIZE * 4));
  return { ...block, day, saved };
}

const deviceOf = (key: string) => key.slice(0, key.lastIndexOf('|'));

export function createCountedPuffs(
  saved: SavedCountedPuffs = {},
  days: Record<string, number> = {},
): CountedPuffs {
  const blocks = new Map(Object.entries(saved).map(([key, text]) => [key, decode(text, days[key])]));
  // Most puffs belong to the same block as the one before.
  let last: { deviceAddress: string; number: number; block: Block } | null = null;

  function blockAt(key: string): Block {
    const block = blocks.get(key) ?? emptyBlock();
    blocks.set(key, block);
    return block;
  }

  function blockOf({ deviceAddress, count }: PuffRecord): Block {
    const number = Math.floor(count / BLOCK_SIZE);
    if (last?.number === number && last.deviceAddress === deviceAddress) return last.block;
    const block = blockAt(`${deviceAddress}|${number}`);
    block.day = today();
    last = { deviceAddress, number, block };
    return block;
  }

  function dropOld(): void {
    for (const keys of groupBy([...blocks.keys()].reverse(), deviceOf).values()) {
      const dayOf = (key: string) => Math.min(blocks.get(key)?.day ?? 0, today());
      const [latest, ...others] = keys.sort((one, other) => dayOf(other) - dayOf(one));
      for (const key of others.slice(BLOCKS_KEPT - 1)) {
        if (dayOf(latest) - dayOf(key) > DAYS_KEPT) blocks.delete(key);
      }
    }
    last = null;
  }

  return {
    count(puff, time, purpose) {
      const block = blockOf(puff);
      const place = puff.count % BLOCK_SIZE;
      const mark = markOf(puff, time);
      const earlier = block.marks[place] === mark ? (block.purposes[place] ?? 0) : 0;
      if (earlier & purpose) return false;
      block.marks[place] = mark;
      block.purposes[place] = earlier | purpose;
      block.saved = null;
      block.unsaved.add(place);
      return true;
    },
    save() {
      dropOld();
      for (const block of blocks.values()) block.saved ??= encode(block);
      return Object.fromEntries([...blocks].map(([key, { saved }]) => [key, saved ?? '']));
    },
    days: () => Object.fromEntries([...blocks].map(([key, { day }]) => [key, day])),
    unsavedCount: () => [...blocks.values()].reduce((sum, { unsaved }) => sum + unsaved.size, 0),
    takeUnsaved() {
      const changed = [...blocks].filter(([, { unsaved }]) => unsaved.size > 0);
      const taken = new Map(changed.map(([key, { unsaved }]) => [key, unsaved]));
      for (const [, block] of changed) {
        block.unsaved = new Set();
        block.day = today();
      }
      return taken;
    },
    putBack(unsaved) {
      for (const [key, places] of unsaved) {
        const block = blocks.get(key);
        for (const place of places) block?.unsaved.add(place);
      }
    },
    tell(unsaved) {
      const news: CountedNews = {};
      for (const [key, places] of unsaved) {
        const { marks = [], purposes = [] } = blocks.get(key) ?? {};
        news[key] = [...places].map((place) => [place, marks[place] ?? 0, purposes[place] ?? 0]);
      }
      return news;
    },
    repeat(news) {
      for (const [key, puffs] of Object.entries(news)) {
        const block = blockAt(key);
        for (const [place, mark, purposes] of puffs) {
          block.marks[place] = mark;
          block.purposes[place] = purposes;
        }
        block.saved = null;
      }
    },
    restore(saved, purpose) {
      for (const [key, text] of Object.entries(saved)) {
        const block = blockAt(key);
        const other = decode(text);
        for (const [place, mark] of other.marks.entries()) {
          const own = block.purposes[place] ?? 0;
          const isSame = own === 0 || block.marks[place] === mark;
          if (!isSame || !((other.purposes[place] ?? 0) & purpose)) continue;
          block.marks[place] = mark;
          block.purposes[place] = own | purpose;
          block.unsaved.add(place);
        }
        // At once, since years of blocks come one by one here and would have to be encoded together by `save`.
        block.saved = encode(block);
      }
    },
    forget() {
      last = null;
      blocks.clear();
    },
  };
}
