/*
 * Shows an error with a single OK button that runs the caller's follow-up.
 */
import { showAlert } from '#app/design/feedback/alerts';

export const showFailure = (error: unknown, onConfirm: () => void) =>
  showAlert('An error occurred', error, [{ text: 'OK', style: 'cancel', onPress: onConfirm }]);
