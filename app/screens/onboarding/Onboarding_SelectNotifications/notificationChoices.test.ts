/*
 * Checks how offered preferences are grouped and how a single choice is flipped.
 */
import { expect, it } from 'vitest';
import type { NotificationPreference } from '#app/foundation/tenant';
import { groupNotifications, toggleChoice } from './notificationChoices';

/**
 * The cast lets a test give only the fields that matter. Without os an entry counts for every
 * system.
 */
const entry = (type: string, command: string, os?: string | string[]) =>
  ({ type, command, label: '', description: '', os }) as NotificationPreference;

const overview = (groups: ReturnType<typeof groupNotifications>) =>
  groups.map(({ type, choices }) => [type, ...choices.map(({ command, enabled }) => [command, enabled])]);

it('groups what this system offers by the first appearance of each kind', () => {
  // A is for ios alone and drops out, so SHOP first appears with C, after DEVICE.
  const groups = groupNotifications([
    entry('SHOP', 'A', ['ios']),
    entry('DEVICE', 'B', ['ios', 'android']),
    entry('SHOP', 'C', 'android'),
    entry('DEVICE', 'D'),
  ]);
  expect(overview(groups)).toEqual([
    ['DEVICE', ['B', false], ['D', false]],
    ['SHOP', ['C', false]],
  ]);
  // D has index 3 in the offered list, hence id 3. The fallback of -1 would match no choice and
  // fail the test.
  const last = groups[0]?.choices[1]?.id ?? -1;
  expect(overview(toggleChoice(groups, last))).toEqual([
    ['DEVICE', ['B', false], ['D', true]],
    ['SHOP', ['C', false]],
  ]);
});

it('has no group without an offer', () => {
  expect(groupNotifications(undefined)).toEqual([]);
});
