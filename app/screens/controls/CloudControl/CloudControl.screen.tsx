/*
 * Frames the power controls as a modal with a header, a tutorial and three ways out: the cross,
 * the back key and a lost Bluetooth connection. The panel itself waits until the opening animation
 * is over and a device record exists. Until then just the header is drawn on the screen's
 * background.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { useBluetoothLoss } from '../device/useBluetoothLoss';
import { askForReview } from './askForReview';
import { PowerPanel } from './PowerPanel';

/** How much vapour a device makes. */
export function CloudControl({
  componentId,
  aemData,
  tenant,
  deviceAddress,
}: ScreenProps & { deviceAddress: string }) {
  const device = useDevice(deviceAddress);
  // Stays false during the opening, so the costly panel does not mount while the modal is still
  // moving.
  const [isSettled, setIsSettled] = useState(false);
  const dismiss = () => void Navigation.dismissModal(componentId);

  useNavigationAppear(componentId, { onAppear: splash.hide });
  // Runs once per mount. The review request waits with the panel, so it cannot interrupt the
  // opening.
  useEffect(() => {
    const { cancel } = runAfterInteractions(() => {
      setIsSettled(true);
      void askForReview();
    });
    // Leaving before the interactions end cancels the task, so no state is set and no review is
    // asked for on a closed screen.
    return cancel;
  }, []);

  // Serves the cross and the back key alike. Returning true follows the React Native convention
  // for a back press that has been handled.
  const close = () => {
    logClick('close');
    dismiss();
    return true;
  };
  useBackKey(componentId, close);
  // Takes dismiss rather than close, because a lost connection is not a click and must not be
  // logged as one.
  useBluetoothLoss(dismiss, { alsoAtOpening: true });

  // Pushed onto this modal's own stack, so the controls remain underneath.
  const showTutorial = () => {
    logClick('tutorial');
    const props = { deviceAddress, type: 'slide' };
    pushStackScreen(componentId, Screens.CloudControl_Tutorial, undefined, props);
  };

  return (
    <RectView imageVisible={false} style={styles.screen}>
      <Header
        title={getAemRawHeaderLabel(aemData.CLOUD_CONTROL_HEADER, ' ')}
        leftIconPlay
        tutorialLabel={getAemRawTextLabel(aemData.CLOUD_CONTROL_TUTORIAL)}
        onPressLeft={showTutorial}
        rightIconConfig={{ name: 'close' }}
        onPressRight={close}
      />
      {isSettled && device && <PowerPanel device={device} aemData={aemData} tenant={tenant} />}
    </RectView>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: '#1A1A18' } });
