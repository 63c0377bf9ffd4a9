import { pushModalScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { devicesActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import type { SupportedDeviceConfig } from '#app/foundation/tenant';

/** Begins the pairing of a further device; where a market has a single model there is nothing to choose. */
export function openPairing(models: readonly SupportedDeviceConfig[] | undefined): void {
  const [model, ...others] = models ?? [];
  const isChosen = model && others.length === 0;
  if (isChosen) store.dispatch(devicesActions.setDeviceType(model));
  const screen = isChosen ? Screens.Pairing_AlreadyUsedDevice : Screens.Pairing_SelectDeviceType;
  void pushModalScreen(screen, undefined, { type: 'slide', isModal: true });
}
