import { showAlert } from '#app/design/feedback/alerts';
import { permissions } from '#platform/permissions';

/** Null when the phone could not even ask, which the user is told. */
export async function askForCamera(): Promise<boolean | null> {
  try {
    return (await permissions.request('camera')) === 'granted';
  } catch (error) {
    showAlert('An error occurred', error instanceof Error ? error.message : String(error), [
      { text: 'OK', style: 'cancel' },
    ]);
    return null;
  }
}
