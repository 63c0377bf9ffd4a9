/*
 * Frames the battery settings of one device: a header with tutorial and close buttons, and below
 * it the panel that does the work. The device is looked up by its address, and without a record
 * only the header is drawn. The cross, the back key and a lost Bluetooth connection all leave
 * through the same close.
 */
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
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { useBluetoothLoss } from '../device/useBluetoothLoss';
import { BatteryPanel } from './BatteryPanel';

/** How a device saves its battery, and how it warns of a low one. */
export function BatteryControl({
  componentId,
  aemData,
  deviceAddress,
}: ScreenProps & { deviceAddress: string }) {
  const device = useDevice(deviceAddress);

  useNavigationAppear(componentId, { onAppear: splash.hide });

  // Logs a close click whichever of the three ways led here, a lost connection included.
  const close = () => {
    logClick('close');
    void Navigation.dismissModal(componentId);
  };
  // Returning true claims the key as handled, so that the modal is not left a second time by a
  // default action.
  useBackKey(componentId, () => {
    close();
    return true;
  });
  useBluetoothLoss(close);

  const showTutorial = () => {
    logClick('tutorial');
    const props = { deviceAddress, type: 'slide' };
    pushStackScreen(componentId, Screens.BatteryControl_Tutorial, undefined, props);
  };

  return (
    <RectView dynamicTheme style={styles.screen}>
      <Header
        title={getAemRawHeaderLabel(aemData.BATT_PREF_HEADER, ' ')}
        leftIconPlay
        tutorialLabel={getAemRawTextLabel(aemData.BATT_PREF_TUTORIAL)}
        onPressLeft={showTutorial}
        rightIconConfig={{ name: 'close' }}
        onPressRight={close}
      />
      {device && <BatteryPanel device={device} componentId={componentId} aemData={aemData} />}
    </RectView>
  );
}

const styles = StyleSheet.create({ screen: { backgroundColor: '#1A1A18' } });
