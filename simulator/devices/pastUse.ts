/*
 * Invents the puffs of days that nobody simulated, from a span of time and a first counter value.
 * One generator yields the times, and both counting and building run through it, so the number
 * reserved on the device matches the records made later. Chance comes from a hash and not from
 * Math.random, since a second pass has to give the same puffs.
 */
import type { DevicePuff } from '#platform/deviceEvents';
import { flavours } from '#simulator/backend/flavours';
import { writeDeviceTime } from './deviceTime';
import { newPod, podFieldsOf, takesPods } from './pods';
import type { SimulatedDevice } from './simulatedDevice';

/** A time of daily use without the phone. Its puffs are worked out anew whenever they are wanted. */
export type PastUse = { from: number; to: number; firstCount: number };

const PUFFS_IN_POD = 240;
const FIRST_HOUR = 7;
const HOURS_AWAKE = 16;

/** Always the same for the same place, and spread as if thrown. */
function dice(place: number): number {
  // Math.imul stays within 32 bits and >>> 0 drops the sign, so the result runs from 0 up to, but
  // not including, 1.
  let value = Math.imul(place ^ 0x2f6e2b1, 0x9e3779b1);
  value = Math.imul(value ^ (value >>> 15), 0x85ebca6b);
  return ((value ^ (value >>> 13)) >>> 0) / 2 ** 32;
}

/** The puffs of a person: a few together, more of them at the weekend, and some quiet days. */
function* timesOf({ from, to }: PastUse): Generator<number> {
  const day = new Date(from);
  for (day.setHours(0, 0, 0, 0); day.getTime() <= to; day.setDate(day.getDate() + 1)) {
    const dayNumber = Math.round(day.getTime() / 86_400_000);
    const isWeekend = day.getDay() % 6 === 0;
    // About 6 days in 100 stay empty; otherwise a weekday gets 6 to 11 sessions and a weekend day
    // 6 to 14.
    const sessions = dice(dayNumber) < 0.06 ? 0 : 6 + Math.floor(dice(-dayNumber) * (isWeekend ? 9 : 6));
    for (let session = 0; session < sessions; session += 1) {
      const chance = dice(dayNumber * 32 + session);
      // The fifth of 8 sessions with a chance of 0.5 starts at 7 + 4.4 / 8 * 16 = 15.8, which is
      // 15:48. The factor 0.8 leaves a gap between sessions, so the times only rise.
      const hours = FIRST_HOUR + ((session + chance * 0.8) / sessions) * HOURS_AWAKE;
      const start = new Date(day).setHours(0, 0, Math.round(hours * 3600));
      const puffs = 3 + Math.floor(chance * 9);
      for (let puff = 0; puff < puffs; puff += 1) {
        const time = start + puff * 42_000;
        if (time >= from && time <= to) yield time;
      }
    }
  }
}

export function countPuffs(use: PastUse): number {
  let count = 0;
  for (const _ of timesOf(use)) count += 1;
  return count;
}

const heats = [35, 45, 55, 55, 65];

export function* puffsOf(device: SimulatedDevice, use: PastUse): Generator<DevicePuff> {
  const { deviceAddress } = device;
  let taken = 0;
  let pod = null;
  for (const time of timesOf(use)) {
    const inPod = taken % PUFFS_IN_POD;
    if (takesPods(device)) {
      // The puffs of one pod share the value of taken - inPod, so they share a flavour; squaring
      // favours the front of the list.
      const article = flavours[Math.floor(dice(taken - inPod) ** 2 * flavours.length)]?.sku[1] ?? '';
      if (!pod || inPod === 0) pod = newPod(article, time);
      // The 121st puff of a pod leaves 100 - 47 = 53 and the 240th leaves 6.
      pod = { ...pod, puffCount: inPod + 1, remainingVolume: 100 - Math.floor((inPod * 95) / PUFFS_IN_POD) };
    }
    const chance = dice(use.firstCount + taken);
    yield {
      count: use.firstCount + taken,
      deviceAddress,
      timestamp: writeDeviceTime(time),
      duration: 900 + Math.floor(chance * 24) * 100,
      powerLevel: heats[Math.floor(chance * heats.length)] ?? 0,
      ...podFieldsOf(pod),
    };
    taken += 1;
  }
}
