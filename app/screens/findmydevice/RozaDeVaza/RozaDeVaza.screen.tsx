/*
 * Holds one chosen address for the whole screen and derives the device, the alert and the map's
 * coordinates from it. A marker press, the selector and a return to the app all set that address,
 * and an effect then moves the map. The card reports the start of a ring through onStartPing,
 * which locks the map for a moment and centres it. The map is mounted after the opening
 * interactions, and the effect waits until it reports that it is ready. When the screen goes, the
 * devices in the store are told to stop ringing.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { glide } from '#app/design/motion/motion';
import { UsageTracker_DeviceSelector } from '#app/design/pickers/UsageTracker_DeviceSelector';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { colors } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { store, useAppSelector } from '#app/foundation/store/store';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { DevicePill } from '#app/screens/tracking/UsageTracker/DevicePill';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { runAfterInteractions } from '#platform/interactions';
import type { MapViewHandle } from '#platform/map/MapView';
import { Navigation } from '#platform/navigation';
import { splash } from '#platform/splash';
import { chooseAlertType, type FmvAlertType } from './alertTypes';
import { FmvPermissionAlerts } from './FmvPermissionAlerts';
import { MyDevicesMap, ring } from './MyDevicesMap';
import { RozaDeVazaMap } from './RozaDeVazaMap';
import { usePhonePermissions } from './usePhonePermissions';
import { usePlaces } from './usePlaces';

/**
 * In degrees: 0.001 of latitude is about 111 metres.
 */
const SPAN = { latitudeDelta: 0.001, longitudeDelta: 0.001 };
/**
 * How long a press on the ring button locks the map; after that, only a ringing device keeps it
 * locked.
 */
const HELD_MS = 1000;

/**
 * Holds the types marked hasLearnHow in alerts. For a type without a screen here, learnHow returns
 * before it logs or opens anything.
 */
const guidance: Partial<Record<FmvAlertType, string>> = {
  NO_PRECISE_APP_LEVEL_LOCATION_PERMISSION: Screens.RozaDeVaza_HowToEnableLocation,
  NO_NEARBY_DEVICES_PERMISSION: Screens.RozaDeVaza_HowToEnableNearbyDevices,
};

/** Shows where the devices were last seen, and makes those nearby ring. */
export function RozaDeVaza({
  componentId,
  aemData,
  deviceAddress,
}: ScreenProps & { deviceAddress?: string }) {
  const devices = useAppSelector((state) => state.devices.devices);
  // Compared with true, so a state not yet known counts as offline; Bluetooth is treated the same
  // way.
  const isOnline = useAppSelector(({ app }) => app.isConnected === true);
  const isBluetoothOn = useAppSelector(({ app }) => app.bluetoothEnabled === true);
  // State without a setter keeps its first value, so later changes to the devices do not alter
  // where a return to the app leads. Without a parameter it is the first device, or undefined if
  // there is none.
  const [openedFor] = useState(deviceAddress ?? devices[0]?.deviceAddress);
  const [address, setAddress] = useState(openedFor);
  const [isOpened, setIsOpened] = useState(false);
  const [isMapReady, setIsMapReady] = useState(false);
  // The time of the last start, or 0 when the map is free. A time makes a later press a new value,
  // so the effect below starts its wait afresh.
  const [heldAt, setHeldAt] = useState(0);
  const map = useRef<MapViewHandle>(null);
  const selector = useRef<BottomSliderHandle>(null);

  const permitted = usePhonePermissions();
  // On a return to the app the choice goes back to the device the screen was opened for, and an
  // open selector closes.
  const isRefreshing = usePlaces(() => {
    setAddress(openedFor);
    selector.current?.hide();
  });
  const locationEnabled = permitted.isAppPreciseLocationEnabled;
  const device = useDevice(address) ?? undefined;
  // A refresh under way counts as a place, so NO_LAST_LOCATION waits until it has ended. A
  // connected device counts even without a stored location.
  const alertType = chooseAlertType({
    ...permitted,
    isOnline,
    isBluetoothOn,
    hasPlace: device?.connected === true || device?.location !== undefined || isRefreshing,
  });

  // The first device with a location steps in only when no device is found for the address. A
  // device without a location leaves both values undefined, and the map stays where it is.
  const { latitude, longitude } =
    (device ?? devices.find(({ location }) => location))?.location?.coords ?? {};
  // The check is against undefined because 0 is a valid coordinate. Depending on the two numbers
  // rather than the location object keeps a new record of the same place from moving the map
  // again.
  const showPlace = useCallback(() => {
    if (latitude !== undefined && longitude !== undefined)
      map.current?.animateToRegion({ latitude, longitude, ...SPAN });
  }, [latitude, longitude]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a device that is chosen may lie where the last one does.
  useEffect(() => {
    if (isMapReady) showPlace();
  }, [isMapReady, showPlace, address]);

  useEffect(() => {
    if (heldAt === 0) return;
    // The cleanup cancels the earlier timer: after presses at 0 and 600 ms the map is released at
    // 1600 ms, not at 1000.
    const timer = setTimeout(() => setHeldAt(0), HELD_MS);
    return () => clearTimeout(timer);
  }, [heldAt]);

  useEffect(() => {
    splash.hide();
    const opening = runAfterInteractions(() => setIsOpened(true));
    return () => {
      opening.cancel();
      // The store is read at this moment because the effect would otherwise see the list of the
      // first render. Each device is told to stop, whether it rings or not, and no answer is
      // awaited.
      for (const left of store.getState().devices.devices) void ring(left, false);
    };
  }, []);

  const close = () => {
    logClick('close');
    void Navigation.dismissModal(componentId);
  };
  // The back key takes the same path as the close button, so the same click is logged.
  useBackKey(componentId, () => {
    close();
    return true;
  });
  const showTutorial = () => {
    logClick('tutorial');
    pushStackScreen(componentId, Screens.RozaDeVaza_Tutorial, undefined, { deviceAddress: address });
  };
  const learnHow = (type: FmvAlertType) => {
    const screen = guidance[type];
    if (!screen) return;
    logClick('learn_how');
    pushStackScreen(componentId, screen);
  };

  const title = getAemRawHeaderLabel(aemData.FMV_HEADER, ' ');
  return (
    <View style={styles.screen}>
      <Header
        title={title}
        leftIconPlay
        tutorialLabel={getAemRawTextLabel(aemData.FMW_TUTORIAL)}
        onPressLeft={showTutorial}
        rightIconConfig={{ name: 'close' }}
        onPressRight={close}
      />
      <View style={styles.map}>
        {isOpened && (
          <>
            <RozaDeVazaMap
              device={device}
              hasMarker={isOnline && locationEnabled}
              label={title}
              isMapInteractionEnabled={heldAt === 0}
              onMarkerPress={({ deviceAddress }) => setAddress(deviceAddress)}
              onMapReady={() => setIsMapReady(true)}
              mapViewRef={map}
            />
            <FmvPermissionAlerts type={alertType} aemData={aemData} onLearnHowClick={learnHow} />
          </>
        )}
        <View style={[StyleSheet.absoluteFill, styles.loader, isMapReady && styles.over]} aria-hidden>
          <ActivityIndicator size="small" color={colors.warmYellow} />
        </View>
        {devices.length > 1 && (
          <View style={styles.chooser}>
            <DevicePill device={device} allDevices="" onPress={() => selector.current?.show()} />
          </View>
        )}
      </View>
      <MyDevicesMap
        device={device}
        locationEnabled={locationEnabled}
        aemData={aemData}
        onStartPing={() => {
          setHeldAt(Date.now());
          // Called directly because the address has not changed and the effect would not run,
          // though the user may have dragged the map away.
          showPlace();
        }}
      />
      <UsageTracker_DeviceSelector
        ref={selector}
        method={device?.deviceAddress}
        includeAll={false}
        aemData={aemData}
        onChange={(chosen) => {
          setAddress(chosen ?? undefined);
          selector.current?.hide();
        }}
      />
    </View>
  );
}

/**
 * The loader stays mounted and is only faded out, so it must let touches through to the map. The
 * chooser does the same for the space beside the pill.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  /** Its lower edge lies under the round corners of the card. */
  map: { flex: 1, marginBottom: -30 },
  loader: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.xoltBlack,
    pointerEvents: 'none',
    ...glide('opacity', 150),
  },
  over: { opacity: 0 },
  chooser: { position: 'absolute', top: 12, right: 0, left: '15%', pointerEvents: 'box-none' },
});
