import { base64ToBytes, bytesToBase64 } from './base64';
import { type PuffRecord, sentSecondsOf } from './puffRecord';

/** What a puff can have been counted for: each has its own conditions, so each is remembered by itself. */
export const Counted = { usage: 1, pods: 2, raw: 4 } as const;
export type Purpose = (typeof Counted)[keyof typeof Counted];

/** The puffs of one device whose counters share the part above the lowest ten bits. */
type Block = { marks: Uint32Array; purposes: Uint8Array; saved: string | null };

const BLOCK_BITS = 10;
const BLOCK_SIZE = 1 << BLOCK_BITS;

/** Blocks in Base64 by "address|number", as they stand in the dump. */
export type SavedCountedPuffs = Record<string, string>;

/**
 * Devices send again what they are not sure has arrived. A puff is known by its counter, and by a mark of what
 * else it says, since the counter starts again after a reset of the device.
 */
export type CountedPuffs = {
  /** True the first time only. `time` is what the puff's timestamp reads as. */
  count(puff: PuffRecord, time: number, purpose: Purpose): boolean;
  save(): SavedCountedPuffs;
  /** Adds what another phone has counted for this purpose. */
  restore(saved: SavedCountedPuffs, purpose: Purpose): void;
  /** Without a purpose, everything. */
  forget(purpose?: Purpose): void;
};

function markOf(puff: PuffRecord, time: number): number {
  let mark = Math.imul(sentSecondsOf(puff, time) ^ puff.duration, 0x9e3779b1);
  mark = Math.imul(mark ^ (mark >>> 15) ^ puff.powerLevel, 0x85ebca6b);
  return (mark ^ (mark >>> 13)) >>> 0 || 1;
}

const emptyBlock = (): Block => ({
  marks: new Uint32Array(BLOCK_SIZE),
  purposes: new Uint8Array(BLOCK_SIZE),
  saved: null,
});

function encode(block: Block): string {
  const bytes = new Uint8Array(BLOCK_SIZE * 5);
  bytes.set(new Uint8Array(block.marks.buffer));
  bytes.set(block.purposes, BLOCK_SIZE * 4);
  return bytesToBase64(bytes);
}

function decode(saved: string): Block {
  const bytes = base64ToBytes(saved);
  const block = emptyBlock();
  new Uint8Array(block.marks.buffer).set(bytes.subarray(0, BLOCK_SIZE * 4));
  block.purposes.set(bytes.subarray(BLOCK_SIZE * 4));
  return { ...block, saved };
}

export function createCountedPuffs(saved: SavedCountedPuffs = {}): CountedPuffs {
  const blocks = new Map(Object.entries(saved).map(([key, text]) => [key, decode(text)]));
  // Most puffs belong to the same block as the one before.
  let last: { deviceAddress: string; number: number; block: Block } | null = null;

  function blockOf({ deviceAddress, count }: PuffRecord): Block {
    const number = Math.floor(count / BLOCK_SIZE);
    if (last?.number === number && last.deviceAddress === deviceAddress) return last.block;
    const key = `${deviceAddress}|${number}`;
    const block = blocks.get(key) ?? emptyBlock();
    blocks.set(key, block);
    last = { deviceAddress, number, block };
    return block;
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
      return true;
    },
    save() {
      for (const block of blocks.values()) block.saved ??= encode(block);
      return Object.fromEntries([...blocks].map(([key, { saved }]) => [key, saved ?? '']));
    },
    restore(saved, purpose) {
      for (const [key, text] of Object.entries(saved)) {
        const block = blocks.get(key) ?? emptyBlock();
        const other = decode(text);
        for (const [place, mark] of other.marks.entries()) {
          const own = block.purposes[place] ?? 0;
          const isSame = own === 0 || block.marks[place] === mark;
          if (!isSame || !((other.purposes[place] ?? 0) & purpose)) continue;
          block.marks[place] = mark;
          block.purposes[place] = own | purpose;
        }
        block.saved = null;
        blocks.set(key, block);
      }
    },
    forget(purpose) {
      last = null;
      if (!purpose) return blocks.clear();
      for (const block of blocks.values()) {
        block.purposes = block.purposes.map((purposes) => purposes & ~purpose);
        block.saved = null;
      }
    },
  };
}
