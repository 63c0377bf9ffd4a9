/*
 * Runs showAlert against the real store and reads the outcome from alertsControl. The tests turn
 * on the uiBusy flag: showing an alert sets it, a press on one of its buttons clears it, and a
 * call made in between is answered without being shown. Each test therefore closes the alert it
 * put up.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { aemActions, appActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { alertsControl } from '#platform/alerts';
import { showAlert } from './alerts';

// The store is shared by the tests; a flag left set would keep the next alert from being shown.
beforeEach(() => {
  store.dispatch(appActions.setUIBusy(false));
});

test('what is no text falls back to the default title, message and button', () => {
  showAlert(undefined, new Error('secret'));
  expect(alertsControl.current()).toMatchObject({
    title: 'Ops..',
    message: 'Something went wrong. Please, try again in few minutes',
    options: { cancelable: false },
  });
  alertsControl.press('Close');
  expect(store.getState().app.uiBusy).toBe(false);
});

test('the app’s own words come in the user’s language', () => {
  store.dispatch(aemActions.setLocale('de_DE'));
  showAlert('An error occurred', 'Timeout 7');
  expect(alertsControl.current()).toMatchObject({
    title: 'Ein Fehler ist aufgetreten',
    message: 'Timeout 7',
    buttons: [{ text: 'Schließen' }],
  });
  alertsControl.press('Schließen');
  store.dispatch(aemActions.setLocale(''));
});

test('an alert that finds another one up is not shown but answered', async () => {
  const first = vi.fn();
  const second = vi.fn();
  showAlert('First', '', [{ text: 'OK', style: 'cancel', onPress: first }]);
  showAlert('Second', '', [{ text: 'OK', style: 'cancel', onPress: second }]);
  expect(alertsControl.current()?.title).toBe('First');
  // The answer is put on a timeout, so it has not run yet when showAlert returns.
  expect(second).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(second).toHaveBeenCalledOnce());
  expect(first).not.toHaveBeenCalled();
  alertsControl.press('OK');
  expect(first).toHaveBeenCalledOnce();
  expect(alertsControl.current()).toBeNull();
});

test('a dropped question is answered with its harmless button only', async () => {
  const remove = vi.fn();
  const keep = vi.fn();
  showAlert('First');
  showAlert('Remove the device?', '', [
    { text: 'Remove', style: 'destructive', onPress: remove },
    { text: 'Keep', style: 'cancel', onPress: keep },
  ]);
  // Of two buttons the one with style 'cancel' is taken, though it is not the first.
  await vi.waitFor(() => expect(keep).toHaveBeenCalledOnce());
  expect(remove).not.toHaveBeenCalled();
  alertsControl.press('Close');
});

test("a button's own action may show the next alert", () => {
  showAlert('First', '', [{ text: 'OK', onPress: () => showAlert('Next') }]);
  // The flag is cleared before the button's own action runs; the other way round, 'Next' would
  // find the app busy and be dropped.
  alertsControl.press('OK');
  expect(alertsControl.current()?.title).toBe('Next');
  alertsControl.press('Close');
});
