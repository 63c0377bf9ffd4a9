/*
 * Puts the pairing flow on a screen. One pairing object, made on the first render, runs the flow
 * and reports back through the callbacks given here; its changes are merged into the shown state,
 * which the loader and the Bluetooth overlay draw. The mount effect starts and ends it, while the
 * search waits until the screen has appeared.
 */
import { useEffect, useState } from 'react';
import { BackHandler, StyleSheet } from 'react-native';
import { BrandLogo } from '#app/design/chrome/BrandLogo';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { showAlert } from '#app/design/feedback/alerts';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { showRoot } from '#app/foundation/roots';
import { Screens } from '#app/foundation/screens';
import { store } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { askNearbyDevices } from '../askNearbyDevices';
import { TurnOnBluetoothOverlay } from '../TurnOnBluetoothOverlay';
import { createPairing, firstShown, type PairingOutcome } from './pairing';
import { registerDevice } from './registerDevice';
import { SelectDeviceLoader } from './SelectDeviceLoader';

type Props = ScreenProps & { actionSource?: 'zeze'; onClose?: PairingOutcome };

/** Shows the devices near the phone, and pairs the one that the user taps. */
export function Pairing_SelectDevice({ componentId, aemData, tenant, actionSource, onClose }: Props) {
  const [shown, setShown] = useState(firstShown);
  // Built in a state initializer, so that renders caused by show keep the same pairing with its
  // timers and running attempt. It therefore holds on to the props of the first render.
  const [pairing] = useState(() => {
    const isAfterAgeCheck = actionSource === 'zeze';
    const dismiss = () => void Navigation.dismissModal(componentId);
    return createPairing({
      deviceType: store.getState().devices.deviceType,
      tenant,
      isAfterAgeCheck,
      onClose,
      register: registerDevice,
      // Merges onto the latest state, because several partial changes can follow each other before
      // the next render.
      show: (changes) => setShown((before) => ({ ...before, ...changes })),
      showFailure: (props) => pushStackScreen(componentId, Screens.Pairing_NoResults, undefined, props),
      explain: (error, onPress) =>
        showAlert('An error occurred', error, [{ text: 'OK', style: 'cancel', onPress }]),
      askPermissions: () => askNearbyDevices(['bluetoothScan', 'bluetoothConnect'], dismiss),
      leave: () => {
        // There is no screen to return to after the age check, so the root is asked for before
        // this modal goes.
        if (isAfterAgeCheck) void showRoot();
        dismiss();
      },
    });
  });

  useEffect(() => {
    pairing.start();
    // Also while the failure screen lies on top, which has no use for the key itself.
    const backKey = BackHandler.addEventListener('hardwareBackPress', pairing.onBackKey);
    return () => {
      backKey.remove();
      pairing.end();
    };
  }, [pairing]);

  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      // May run again when the screen reappears; the search refuses to begin while a device is
      // being paired or Bluetooth is off.
      runAfterInteractions(pairing.search);
    },
  });

  return (
    <RectView dynamicTheme style={styles.screen}>
      <Header transparentBackground onPressRight={shown.canClose ? pairing.close : undefined}>
        <BrandLogo />
      </Header>
      <SelectDeviceLoader aemData={aemData} shown={shown} pairing={pairing} />
      <TurnOnBluetoothOverlay aemData={aemData} isNeeded={shown.isBluetoothOff} />
    </RectView>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
