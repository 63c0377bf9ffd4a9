/*
 * Checks the order of the writes and what a failed write changes. The property writes and the
 * switching of the tips are replaced by mocks that add a line to one shared list, so a single
 * comparison covers which calls were made and in which order.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fail, ok } from '#app/foundation/resultPair';
import * as suggestions from '#app/services/notifications/suggestionNotifications';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import type { NotificationChoice } from './notificationChoices';
import { saveNotificationChoices } from './saveNotificationChoices';

vi.mock('#app/services/notifications/suggestionNotifications');

const choice = (command: string, enabled = false) => ({ command, enabled }) as NotificationChoice;

let steps: string[];
/**
 * Names the property whose write is to fail in a test.
 */
let refused: string;

beforeEach(() => {
  steps = [];
  refused = '';
  // The step is noted as soon as the call is made, so even the last write, which is not awaited,
  // is in the list when the save resolves.
  vi.spyOn(ThingsHelper.prototype, 'updateProperty').mockImplementation(async (type, data) => {
    steps.push(`${type} ${data}`);
    return type === refused ? fail('no thing') : ok(true);
  });
  vi.mocked(suggestions.enableSuggestionNotifications).mockImplementation(
    async () => void steps.push('tips on'),
  );
  vi.mocked(suggestions.disableSuggestionNotifications).mockImplementation(
    async () => void steps.push('tips off'),
  );
});

it('writes the choices in turn, and switches the tips with theirs', async () => {
  const choices = [
    choice('DEVICEERROR'),
    choice('SUGGESTIONS', true),
    choice(''),
    choice('FIRMWAREUPDATE', true),
  ];
  expect(await saveNotificationChoices(choices)).toBe(true);
  // The choice with an empty command leaves no step, and the closing property comes after all the
  // others.
  expect(steps).toEqual([
    'DEVICEERROR refused',
    'SUGGESTIONS accepted',
    'tips on',
    'FIRMWAREUPDATE accepted',
    'MANAGENOTIFICATION accepted',
  ]);
});

it('goes on after a choice that cannot be written, but is not done', async () => {
  refused = 'DEVICEERROR';
  expect(await saveNotificationChoices([choice('DEVICEERROR'), choice('SUGGESTIONS')])).toBe(false);
  // The second choice is still written and the tips are switched, but the closing
  // MANAGENOTIFICATION write is absent.
  expect(steps).toEqual(['DEVICEERROR refused', 'SUGGESTIONS refused', 'tips off']);
});
