import { appActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { maintenance } from '#app/services/http/maintenance';
import { type AlertButton, systemAlerts } from '#platform/alerts';
import { inUserLanguage } from '../texts/ownWords';

export const COMMON = {
  EXCEPTION_TITLE: 'Ops..',
  EXCEPTION_MESSAGE: 'Something went wrong. Please, try again in few minutes',
  EXCEPTION_CTA: 'Close',
} as const;

const setBusy = (isBusy: boolean) => store.dispatch(appActions.setUIBusy(isBusy));

/** One alert at a time: one that finds another up, or the maintenance page, is answered as if it had been read. */
export function showAlert(title?: unknown, message?: unknown, buttons?: readonly AlertButton[]) {
  const given = Array.isArray(buttons) && buttons.length > 0 ? (buttons as readonly AlertButton[]) : [];
  if (store.getState().app.uiBusy || maintenance.isShown()) {
    confirm(given);
    return;
  }
  setBusy(true);
  const closing: AlertButton[] = [{ text: COMMON.EXCEPTION_CTA, style: 'cancel' }];
  systemAlerts.show(
    inUserLanguage(typeof title === 'string' ? title : COMMON.EXCEPTION_TITLE),
    inUserLanguage(typeof message === 'string' ? message : COMMON.EXCEPTION_MESSAGE),
    (given.length > 0 ? given : closing).map((button) => ({
      ...button,
      text: button.text && inUserLanguage(button.text),
      onPress: () => {
        setBusy(false);
        if (typeof button.onPress === 'function') button.onPress();
      },
    })),
    { cancelable: false },
  );
}

/** The screen that asked must not wait for a press that never comes; of a choice, the harmless answer is taken. */
function confirm(buttons: readonly AlertButton[]) {
  const answer = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel');
  if (typeof answer?.onPress === 'function') setTimeout(answer.onPress);
}
