/*
 * Shows the selected device large, with a selector, a pod widget and a drawer over it. The
 * selection lives in local state as an address; an effect copies it to the store and passes the
 * current record to the firmware overlay. The pod shown is derived from the device list and that
 * address on each render. Widget and drawer steer each other through refs: toggling the widget
 * snaps the drawer, and the drawer's resting position expands or compresses the widget.
 */
import { type RefObject, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getPodFlavourInfoFromSku } from '#app/content/flavours';
import { HeaderHome } from '#app/design/chrome/HeaderHome';
import { RectView } from '#app/design/chrome/RectView';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { useCountedSheet } from '#app/design/sheets/useOpenSheet';
import { devicesActions } from '#app/foundation/store/actions';
import { selectCurrentDevice } from '#app/foundation/store/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store, useAppSelector } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { openPairing } from '#app/screens/pairing/openPairing';
import type { FirmwareUpgradeHandle } from '#app/screens/settings/firmware/FirmwareUpgrade';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { HomepageDeviceBackground } from '../devices/HomepageDeviceBackground';
import { HomepageDeviceSelector } from '../devices/HomepageDeviceSelector';
import {
  HomepagePodWidget,
  type HomepagePodWidgetHandle,
  type PodWidgetCloudData,
} from '../devices/HomepagePodWidget';
import {
  HOMEPAGE_DEVICE_SELECTOR_MARGIN_BOTTOM,
  HOMEPAGE_HEADER_HEIGHT,
  homepageSizes,
} from '../devices/homepageSizes';
import { useReachable } from '../devices/useReachable';
import { HomepageDeviceDrawer } from '../drawer/HomepageDeviceDrawer';
import { FULL, type SnapSheetHandle } from '../drawer/SnapSheet';
import type { DataSyncingOverlayHandle } from '../history/DataSyncingOverlay';

/**
 * The three overlay refs belong to the parent and may still be null, which is why calls on them
 * here are optional.
 */
export type MyDevicesProps = ScreenProps & {
  rootComponentId?: string;
  totalDevices: number;
  maxDevicesOverlayRef: RefObject<{ show: () => void } | null>;
  dataSyncOverlayRef: RefObject<DataSyncingOverlayHandle | null>;
  firmwareUpdateOverlayRef: RefObject<FirmwareUpgradeHandle | null>;
  onFwUpdateClick: (device: DeviceRecord) => void;
};

/** The paired devices: one of them large, its pod, and a drawer with all that it can do. */
export function MyDevices({
  tenant,
  aemData,
  componentId,
  rootComponentId,
  totalDevices,
  maxDevicesOverlayRef,
  dataSyncOverlayRef,
  firmwareUpdateOverlayRef,
  onFwUpdateClick,
}: MyDevicesProps) {
  const devices = useAppSelector((state) => state.devices.devices);
  const { height } = useWindowDimensions();
  const { deviceHeight, deviceSelectorMarginTop } = homepageSizes(height);
  // This is an address and not a record, so updates to a device in the store show up without
  // touching the selection.
  const [selectedDeviceAddress, setSelectedDeviceAddress] = useState(devices[0]?.deviceAddress ?? null);
  const [fallbackUsed, setFallbackUsed] = useState(false);
  const { data, cloudData } = usePod(devices, selectedDeviceAddress);
  const podWidget = useRef<HomepagePodWidgetHandle>(null);
  const drawer = useRef<SnapSheetHandle>(null);

  // A device that was just paired stands first; after a removal the first one left does.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a device more or less changes the choice.
  useEffect(() => {
    // Runs on mount and when the count changes, even if the selected device is still there: with
    // A, B, C and C selected, removing B moves the selection to A. An empty list gives null.
    setSelectedDeviceAddress(devices[0]?.deviceAddress ?? null);
  }, [totalDevices]);
  useEffect(() => {
    // Without a device there is nothing to select, and the store keeps its previous selection.
    if (selectedDeviceAddress === null) return;
    store.dispatch(devicesActions.setDeviceSelected(selectedDeviceAddress));
    // The store is read after the dispatch, which is synchronous, so the overlay is given the
    // record that belongs to the new selection and not the one before.
    firmwareUpdateOverlayRef.current?.setCurrentDevice(selectCurrentDevice(store.getState()));
  }, [selectedDeviceAddress, firmwareUpdateOverlayRef]);

  const addDevice = () => {
    // A tenant without a limit counts as 0, so the overlay appears and pairing stays closed. With
    // a limit of 3, two devices lead on to pairing and three bring up the overlay.
    if (devices.length >= (tenant.num_max_devices ?? 0)) {
      maxDevicesOverlayRef.current?.show();
      return;
    }
    void new AnalyticsHelper().logFirebase({ event: { event_name: Events.TUTORIAL_ADD_DEVICE } });
    openPairing(tenant.supported_devices);
  };
  // True while the drawer rests at FULL; the other positions count as lowered for useCountedSheet.
  const [isDrawerRaised, setIsDrawerRaised] = useState(false);
  useCountedSheet(isDrawerRaised);
  // Position 0 leaves room for the expanded widget and position 1 compresses it, the same pairing
  // that onToggle uses below. Change both together, or widget and drawer will drive each other to
  // different states. Position 0 expands nothing when there is no pod data to show.
  const followDrawer = (index: number) => {
    setIsDrawerRaised(index === FULL);
    if (index === 0 && data) podWidget.current?.expand();
    if (index === 1) podWidget.current?.compress();
  };

  // The background comes first and is clipped to the panel. The band over it starts below header,
  // device and selector margin, and its box-none lets touches between its children reach what lies
  // beneath.
  return (
    <RectView src={ImageAssets.bg_rect_panel} dynamicTheme setFallbackUsed={setFallbackUsed}>
      <View style={styles.carousel}>
        <HomepageDeviceBackground
          selectedDeviceAddress={selectedDeviceAddress}
          devices={devices}
          tenant={tenant}
          aemData={aemData}
          deviceHeight={deviceHeight}
          dataSyncOverlayRef={dataSyncOverlayRef}
          onFwUpdateClick={onFwUpdateClick}
          fallbackUsed={fallbackUsed}
        />
      </View>
      <HeaderHome tenant={tenant} headerProps={{ isAbsolute: true }} />
      <View style={[styles.band, { top: HOMEPAGE_HEADER_HEIGHT + deviceHeight + deviceSelectorMarginTop }]}>
        <HomepageDeviceSelector
          devices={devices}
          onPairDevice={addDevice}
          selectedDeviceAddress={selectedDeviceAddress}
          onSelectDevice={setSelectedDeviceAddress}
        />
        <HomepagePodWidget
          ref={podWidget}
          data={data}
          cloudData={cloudData}
          aemData={aemData}
          onToggle={(isExpanded) => drawer.current?.snapTo(isExpanded ? 0 : 1)}
        />
      </View>
      <HomepageDeviceDrawer
        ref={drawer}
        tenant={tenant}
        aemData={aemData}
        componentId={componentId}
        rootComponentId={rootComponentId}
        deviceAddress={selectedDeviceAddress}
        withSmartPod={data !== null}
        onDrawerSnap={followDrawer}
      />
    </RectView>
  );
}

/** The pod of the current device, as long as the device is there and the catalogue knows its flavour. */
function usePod(devices: readonly DeviceRecord[], address: string | null) {
  // Read just to recompute isKnown: the flavour lookup does not take the catalogue as an argument,
  // so a pod that arrived first would otherwise stay unknown.
  const flavours = useAppSelector(({ aem }) => aem.flavours);
  // Right after a removal the selected address can still name the removed device for one render;
  // falling back to the first device bridges that. An empty list leaves device undefined.
  const device = devices.find(({ deviceAddress }) => deviceAddress === address) ?? devices[0];
  const isReachable = useReachable(device);
  const podData = device?.podData;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the catalogue may arrive after the pod.
  const isKnown = useMemo(
    () => getPodFlavourInfoFromSku(podData?.skuInformation) !== null,
    [podData?.skuInformation, flavours],
  );
  // All three conditions must hold. If the device goes out of reach, data turns null and
  // withSmartPod becomes false for the drawer as well.
  const data = podData && isReachable && isKnown ? podData : null;
  // Depends on the device alone, so the cloud settings stay available while the pod itself is
  // hidden.
  const cloudData: PodWidgetCloudData | null = device
    ? { cloudLevel: device.cloudLevel, autotuneOn: device.autotuneOn }
    : null;
  return { data, cloudData };
}

const styles = StyleSheet.create({
  carousel: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    rowGap: HOMEPAGE_DEVICE_SELECTOR_MARGIN_BOTTOM,
    pointerEvents: 'box-none',
  },
});
