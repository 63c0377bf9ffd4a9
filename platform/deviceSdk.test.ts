/*
 * Checks that SDK calls wait for an implementation, and that one throwing listener does not keep
 * an event from the others.
 */
import { expect, test, vi } from 'vitest';
import { provideDeviceSdk, VindelSDK, type VindelSdk, vindelEvents } from './deviceSdk';

test('calls made before the devices are there are carried out once they are', async () => {
  // This has to come before anything is provided in this module, or the call would not wait.
  const early = VindelSDK.getBuzzLevel('AA');
  const getBuzzLevel = vi.fn(async (_address: string) => ({ buzzLevel: 3 }));
  provideDeviceSdk({ getBuzzLevel } as unknown as VindelSdk);
  expect(await early).toEqual({ buzzLevel: 3 });
  await VindelSDK.getBuzzLevel('BB');
  expect(getBuzzLevel.mock.calls).toEqual([['AA'], ['BB']]);
});

test('events reach the listeners of their name until they are removed, also when one of them fails', () => {
  const heard: number[] = [];
  // Set before the first event, because the listener's error comes up again from a timer, which
  // runAllTimers sets off below.
  vi.useFakeTimers();
  vindelEvents.addListener('onLedChange', () => {
    throw new Error('broken listener');
  });
  const first = vindelEvents.addListener('onLedChange', ({ ledLevel }) => heard.push(ledLevel));
  const second = vindelEvents.addListener('onLedChange', ({ ledLevel }) => heard.push(ledLevel));
  const report = (ledLevel: number) => vindelEvents.emit('onLedChange', { deviceAddress: 'AA', ledLevel });
  report(1);
  first.remove();
  report(2);
  second.remove();
  report(3);
  // 1 reaches both listeners, 2 only the second, 3 neither.
  expect(heard).toEqual([1, 1, 2]);
  expect(() => vi.runAllTimers()).toThrow('broken listener');
  vi.useRealTimers();
});
