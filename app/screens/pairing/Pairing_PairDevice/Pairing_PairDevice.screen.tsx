/*
 * Explains how to put the device into pairing mode, opens the device selection as a modal and
 * deals with its outcome. The selection reports back through `finish`. After a successful pairing,
 * that looks for a skin the device brings: a new one is recorded and shown on its own screen, and
 * without one the whole pairing modal closes.
 */
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { getAvailableThemes } from '#app/content/skins/availability';
import { checkThemeUnlocked, setThemeUnlockedThing } from '#app/content/skins/themeRecords';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { pushModalScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { getStoreDeviceByAddress } from '#app/foundation/store/devices';
import { store } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import type { PairingOutcome } from '../Pairing_SelectDevice/pairing';
import { PairingModeView } from '../PairingModeView';
import { findUnlockedTheme } from './findUnlockedTheme';

/** The skin that the new device brings, when the user does not have it yet. */
async function unlockTheme(deviceAddress?: string): Promise<string | null> {
  // Reads the store at the moment of the call, so a device saved while the selection was open is
  // found; a value taken at render could be out of date.
  const device = getStoreDeviceByAddress(store.getState(), deviceAddress);
  const theme = device && findUnlockedTheme(device, getAvailableThemes(), CurrentTenantHolder.get());
  // The stored record is asked last, and only for a theme that has an id and is not the default.
  // An unknown device ends here too, with `null`.
  if (!theme?.id || theme.default || (await checkThemeUnlocked(theme.id))) return null;
  // Awaited before the id is returned, so the unlock screen opens only for a theme that has been
  // recorded.
  await setThemeUnlockedThing(theme.id);
  return theme.id;
}

/** Tells how the device is made ready for pairing, and leads on to the search. */
export function Pairing_PairDevice({
  componentId,
  modalComponentId = componentId,
  aemData,
}: ScreenProps & { modalComponentId?: string }) {
  const goBack = () => {
    void Navigation.pop(componentId);
    return true;
  };
  useNavigationAppear(componentId, { onAppear: splash.hide });
  useBackKey(componentId, goBack);

  const finish: PairingOutcome = async (isPaired, _, deviceAddress) => {
    // Without a pairing the user stays on this screen and can start the search again.
    if (!isPaired) return;
    // An error while unlocking counts as no new skin, so a pairing that worked still ends with the
    // modal closing.
    const themeId = await unlockTheme(deviceAddress).catch(() => null);
    if (!themeId) {
      void Navigation.dismissModal(modalComponentId);
      return;
    }
    new AnalyticsHelper().logFirebaseEventScreenView('device_theme_unlocked');
    // The modal stays open on this path, as the new screen is pushed on to it.
    pushStackScreen(modalComponentId, Screens.ThemeUnlock, undefined, { themeId });
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <PairingModeView
      film="Step_end.mp4"
      header={textOf('PAIRING_ADD_NEW_DEVICE') || ' '}
      title={textOf('PAIRING_PAIR_YOUR_DEVICE')}
      hints={[textOf('PAIRING_PRESS_BUTTON_FIVE_TIMES'), textOf('PAIRING_PAIRING_MODE')]}
      notice={textOf('PAIRING_KEEP_DEVICE_CLOSE')}
      button={getAemRawCtaItemLabel(aemData.PAIRING_BTN_BLINKING)}
      onBack={goBack}
      onNext={() => void pushModalScreen(Screens.Pairing_SelectDevice, undefined, { onClose: finish })}
    />
  );
}
