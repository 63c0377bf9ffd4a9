/*
 * Shows the data of one device, starts its firmware update and runs its factory reset or removal.
 * The address picks the device from the store; the sections show the last copy seen, while presses
 * act on the current one. Reset and removal are two flow controls that live as long as the screen,
 * each drawn by its own overlay, and while either is under way the screen does not close itself.
 * An update may first pass through the overlay that asks for background syncing.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { showAlert } from '#app/design/feedback/alerts';
import { ScaledValue } from '#app/design/tokens';
import { letGo } from '#app/device/sdk/connection';
import { isDeviceBonded } from '#app/device/sdk/deviceReads';
import { showRoot } from '#app/foundation/roots';
import { useAppSelector } from '#app/foundation/store/store';
import { useDevice } from '#app/foundation/store/useDevice';
import { supportedDevice } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { answerInTime } from '#app/screens/controls/device/answers';
import { useReachable } from '#app/screens/home/devices/useReachable';
import {
  type DataSyncingPermissionHandle,
  DataSyncingPermissionOverlay,
} from '#app/screens/home/notices/DataSyncingPermissionOverlay';
import { hasFirmwareUpdate } from '#app/services/devices/hasFirmwareUpdate';
import { runAfterInteractions } from '#platform/interactions';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { FirmwareUpgrade, type FirmwareUpgradeHandle } from '../firmware/FirmwareUpgrade';
import { DeviceFlowOverlay } from '../removal/DeviceFlowOverlay';
import { createDeviceFlow, type FlowServices } from '../removal/deviceFlow';
import { prepareJob } from '../removal/deviceJob';
import { removalFlow, resetFlow } from '../removal/flows';
import {
  DeviceSettingsFactoryReset,
  DeviceSettingsFirmwareUpdate,
  DeviceSettingsInfo,
  DeviceSettingsRemoveDevice,
} from './sections';
import { firmwareVersionOf, graphicsVersionOf } from './versions';

type DeviceAdvancedSettingsProps = ScreenProps & { deviceAddress: string; currentDeviceType?: string };

/** What a device is, its update, and the two ways to part with it. */
export function DeviceAdvancedSettings({
  componentId,
  tenant,
  aemData,
  deviceAddress,
  currentDeviceType,
}: DeviceAdvancedSettingsProps) {
  const device = useDevice(deviceAddress);
  /** What is read on the screen does not vanish with the device, while a sheet still speaks of it. */
  const [shown, setShown] = useState(device);
  // Setting state while rendering makes React render again at once with the new copy. The
  // comparison ends that loop, and the check for a device keeps the last copy once the store has
  // none.
  if (device && device !== shown) setShown(device);
  const isReachable = useReachable(device);
  /** It takes nothing but its firmware until it has it. */
  const isWaiting = device?.isInUpdateMode === true;
  const canSyncInBackground = !useAppSelector(({ app }) => app.isAndroid12orLess);
  const [isSettled, setIsSettled] = useState(false);
  // Both refs are null until isSettled mounts the overlays, so the optional calls let an earlier
  // press pass without effect.
  const firmwareUpdate = useRef<FirmwareUpgradeHandle>(null);
  const syncPermission = useRef<DataSyncingPermissionHandle>(null);

  // The initialiser runs once, so the progress of both flows survives later renders; explain
  // therefore keeps the aemData of the first render.
  const [{ reset, removal }] = useState(() => {
    const services: FlowServices = {
      prepare: prepareJob,
      letGo,
      // The parameter hides the screen's own deviceAddress: the flow says which device it means.
      isBonded: (deviceAddress) => answerInTime(() => isDeviceBonded(deviceAddress)),
      explain(reason) {
        // Only 'failed' gets the general message; any other reason, including one added later, is
        // told with the text from aemData.
        if (reason === 'failed')
          return showAlert('An error occurred', null, [{ text: 'OK', style: 'cancel' }]);
        showAlert(
          getAemRawHeaderLabel(aemData.DEVICE_SETT_ERROR_TITLE),
          getAemRawTextLabel(aemData.DEVICE_SETT_ERROR_BODY),
          [{ text: getAemRawTextLabel(aemData.DEVICE_SETT_ERROR_BTN_OK), style: 'cancel' }],
        );
      },
    };
    return {
      reset: createDeviceFlow(resetFlow, services),
      removal: createDeviceFlow(removalFlow, services),
    };
  });

  // The effect does nothing but return its cleanup. Since reset and removal stay the same objects,
  // the flows are ended when the screen goes and not on a render in between.
  useEffect(
    () => () => {
      reset.end();
      removal.end();
    },
    [reset, removal],
  );

  const close = () => {
    if (!reset.isUnderWay() && !removal.isUnderWay()) void Navigation.pop(componentId);
    // By React Native's convention true means that the back press is dealt with. It is returned
    // even when a flow keeps the screen open, so that the press goes no further.
    return true;
  };
  useBackKey(componentId, close);
  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      // The overlays are mounted only after running interactions, which keeps their work out of
      // the opening transition.
      runAfterInteractions(() => setIsSettled(true));
    },
  });

  // A device in update mode passes true here in place of the firmware source from the store.
  const startUpdate = () =>
    firmwareUpdate.current?.startUpdate(isWaiting || device?.firmware?.firmwareSource, device);
  const onFwUpdateClick = () => {
    // The question comes first only if the phone can sync in the background, the device is not
    // waiting for firmware and its syncing is still off. In that case the update starts from
    // onDismissed; otherwise it starts at once.
    if (canSyncInBackground && !isWaiting && !device?.backgroundSyncEnabled)
      syncPermission.current?.show(device, false);
    else startUpdate();
  };

  const goToRoot = () => void Navigation.popToRoot(componentId);
  const model = supportedDevice(currentDeviceType, tenant)?.label;

  // For the firmware section a device in update mode counts as reachable and as having an update,
  // whatever else is known of it, while reset and removal go by isReachable alone. Cancelling a
  // flow leaves the screen only if the device is already gone: the reset then calls showRoot, the
  // removal pops to the root of the stack.
  return (
    <RectView dynamicTheme>
      <Header
        title={getAemRawHeaderLabel(aemData.DEVICE_SETT_ADVANCED_SETTINGS_HEADER, ' ')}
        onPressLeft={close}
        leftIconConfig={{ name: 'back', size: ScaledValue(18) }}
      />
      <ScrollView overScrollMode="never" style={styles.scroller} contentContainerStyle={styles.content}>
        <View style={styles.sections}>
          <DeviceSettingsInfo
            aemData={aemData}
            model={model ?? ''}
            serialNumber={shown?.serialNumber ?? ''}
            deviceAddress={shown?.deviceAddress ?? ''}
          />
          <DeviceSettingsFirmwareUpdate
            aemData={aemData}
            firmwareVersion={firmwareVersionOf(shown ?? {})}
            graphicsVersion={graphicsVersionOf(shown ?? {})}
            hasUpdate={isWaiting || hasFirmwareUpdate(shown?.firmware)}
            isReachable={isWaiting || isReachable}
            onFwUpdateClick={onFwUpdateClick}
          />
          <DeviceSettingsFactoryReset
            aemData={aemData}
            isConnected={isReachable}
            onResetData={() => reset.open(device)}
          />
        </View>
        <DeviceSettingsRemoveDevice
          aemData={aemData}
          isConnected={isReachable}
          onRemoveDevice={() => removal.open(device)}
        />
      </ScrollView>
      {isSettled && (
        <>
          {canSyncInBackground && (
            <DataSyncingPermissionOverlay
              ref={syncPermission}
              aemData={aemData}
              onDismissed={() => {
                // Dismissing the question does not call off the update: the overlay is hidden,
                // then the update that was asked for begins.
                syncPermission.current?.hide();
                startUpdate();
              }}
            />
          )}
          <FirmwareUpgrade ref={firmwareUpdate} aemData={aemData} currentDevice={device} />
          <DeviceFlowOverlay
            flow={resetFlow}
            control={reset}
            aemData={aemData}
            onCancel={() => reset.isDeviceGone() && showRoot()}
            onFinish={showRoot}
          />
          <DeviceFlowOverlay
            flow={removalFlow}
            control={removal}
            aemData={aemData}
            onCancel={() => removal.isDeviceGone() && goToRoot()}
            onFinish={goToRoot}
          />
        </>
      )}
    </RectView>
  );
}

/**
 * The content grows to at least the height of the scroller, and space-between then pushes the
 * removal section to the bottom; on a longer page rowGap still keeps it apart from the sections
 * above.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'space-between', rowGap: ScaledValue(30) },
  sections: { padding: ScaledValue(27), paddingBottom: 0, rowGap: ScaledValue(30) },
});
