/*
 * Checks that concurrent setDfuStatus calls keep both notes; unserialised, each could write back a
 * map lacking the other's.
 */
import { expect, test } from 'vitest';
import { getFirmwareUpdateInfo, setDfuStatus } from './firmwareUpdateInfo';

test('two devices that tell their news together are both noted', async () => {
  await Promise.all([setDfuStatus('one', true), setDfuStatus('other', true)]);
  expect((await getFirmwareUpdateInfo())[0]?.dfu_statuses).toEqual({ one: true, other: true });
});
