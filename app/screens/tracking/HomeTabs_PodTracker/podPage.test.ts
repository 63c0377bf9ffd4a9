/*
 * Checks the choice of page for the combinations where one condition has to win over another, such
 * as a record that outweighs a market's mere announcement.
 */
import { expect, test } from 'vitest';
import { choosePodPage } from './podPage';

/**
 * Each row names only what differs from this state.
 */
const nothing = { isOptedIn: false, hasDevice: false, hasRecord: false, isComingSoon: false };

test.each([
  ['a market that only announces it', { isComingSoon: true, isOptedIn: true }, 'comingSoon'],
  ['pods from a device that is gone', { isComingSoon: true, isOptedIn: true, hasRecord: true }, 'disclaimer'],
  ['pods, but no consent', { hasDevice: true, hasRecord: true }, 'optIn'],
  ['consent, but no pods', { isOptedIn: true, hasDevice: true }, 'disclaimer'],
  ['everything', { isOptedIn: true, hasDevice: true, hasRecord: true }, 'tracker'],
])('%s', (_, state, expected) => {
  expect(choosePodPage({ ...nothing, ...state })).toBe(expected);
});
