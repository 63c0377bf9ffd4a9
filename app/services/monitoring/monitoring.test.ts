/*
 * Runs setNewRelic with and without a token and checks both the stored flag and the calls that
 * reach the monitoring SDK.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { sdkRecords } from '#platform/sdks';
import { buildSettings } from '#platform/settings';
import { getIsNewRelicStarted, recordNewRelicMetric, setNewRelic } from './monitoring';

vi.setConfig({ testTimeout: 30_000 });
const until = <T>(check: () => T | Promise<T>) => vi.waitFor(check, 20_000);

beforeEach(() => sdkRecords.clear());

test.each([
  { token: '', isStarted: false, calls: [] },
  { token: 'key', isStarted: true, calls: ['start', 'attribute', 'metric'] },
])('with the token "$token" figures are reported: $isStarted', async ({ token, isStarted, calls }) => {
  buildSettings.MONITORING_TOKEN = token;
  setNewRelic();
  // setNewRelic returns before the flag is written, so the flag is polled; recordNewRelicMetric
  // reads it and could otherwise drop the figure.
  await until(async () => expect(await getIsNewRelicStarted()).toEqual([isStarted, null]));
  await recordNewRelicMetric('queueSize', 'RNCustomMetricCategory', 3);
  expect(sdkRecords.entries('monitoring').map(({ call }) => call)).toEqual(calls);
});
