/*
 * Lays out the signed-in root: banners on top, the tabs, and the sheets and overlays that are
 * opened through refs. Work is split by occasion: some runs once after opening, some whenever the
 * screen appears, and some whenever the app becomes active. Firmware updates and newly paired
 * devices may first lead to the sheet that asks for background sync, and its answer comes back
 * through onSyncAnswer. Three of the refs are also handed to HomeTabs, so that the tabs can open
 * those overlays themselves.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { colors } from '#app/design/tokens';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useAppSelector } from '#app/foundation/store/store';
import { BannerMss } from '#app/navigation/banners';
import { HomeTabs } from '#app/navigation/homeTabs/HomeTabs';
import type { ScreenProps } from '#app/navigation/screenProps';
import { MaximumDevicesOverlay } from '#app/screens/pairing/MaximumDevicesOverlay';
import { FirmwareUpgrade, type FirmwareUpgradeHandle } from '#app/screens/settings/firmware/FirmwareUpgrade';
import { appState } from '#platform/appState';
import { runAfterInteractions } from '#platform/interactions';
import { launch } from '#platform/launch';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { DataSyncingOverlay, type DataSyncingOverlayHandle } from '../history/DataSyncingOverlay';
import { DataSyncBanner } from '../notices/DataSyncBanner';
import {
  type DataSyncingPermissionHandle,
  DataSyncingPermissionOverlay,
} from '../notices/DataSyncingPermissionOverlay';
import { HomePrivacyPolicyOverlay, isPrivacyPolicyNew } from '../notices/HomePrivacyPolicyOverlay';
import {
  NotificationPermissionsDrawer,
  NotificationPermissionsSnoozedDrawer,
} from '../notices/NotificationPermissionsDrawer';
import { checkNotificationPermissions } from '../notices/notificationReminder';
import { BluetoothBanner, InternetBanner } from '../notices/OffBanners';
import { announceSkin } from './announceSkin';
import { followDeepLink } from './followDeepLink';
import {
  dismissNotifications,
  doAppearanceWork,
  doForegroundWork,
  doOpeningWork,
  refreshNotificationIndicator,
  resumeFirmwareUpdate,
} from './homeWork';
import { tabScenes } from './tabScenes';
import { onTabChange } from './tabVisits';
import { takeNewDevice } from './takeNewDevice';
import { useMarketEnablement } from './useMarketEnablement';

type HomeProps = ScreenProps & {
  /** The link that opened the app. */
  deepLinkUrl?: string;
};

/** The root of everybody who is signed in. */
export function Home(props: HomeProps) {
  const { componentId, tenant, aemData, deepLinkUrl } = props;
  const maxDevices = useRef<BottomSliderHandle>(null);
  const dataSyncing = useRef<DataSyncingOverlayHandle>(null);
  const firmwareUpdate = useRef<FirmwareUpgradeHandle>(null);
  const reminder = useRef<BottomSliderHandle>(null);
  const snoozedReminder = useRef<BottomSliderHandle>(null);
  const privacyPolicy = useRef<BottomSliderHandle>(null);
  const syncPermission = useRef<DataSyncingPermissionHandle>(null);
  /** The sheet was opened on the way to a firmware update, which goes on after the answer. */
  const isUpdateNext = useRef(false);
  // Where this is false, neither the sync banner nor the permission sheet is rendered, so
  // syncPermission stays null and must not be relied on for an answer.
  const canSyncInBackground = !useAppSelector(({ app }) => app.isAndroid12orLess);
  useMarketEnablement(props);

  const remindOfNotifications = async () => {
    const next = await checkNotificationPermissions(tenant);
    // Apart from 'leave', the answer is the name of the drawer's method to call.
    if (next !== 'leave') reminder.current?.[next]();
  };
  const askForBackgroundSync = (device: DeviceRecord, isSyncingNow: boolean, isForUpdate = false) => {
    // Written at every request, also with false. Otherwise a true left by an earlier request could
    // start an update after an answer that had nothing to do with one.
    isUpdateNext.current = isForUpdate;
    syncPermission.current?.show(device, isSyncingNow);
  };
  // A device in update mode passes true as the first argument; any other passes its firmware
  // source, which may be undefined.
  const startUpdate = (device: DeviceRecord) =>
    firmwareUpdate.current?.startUpdate(device.isInUpdateMode || device.firmware?.firmwareSource, device);
  const onFwUpdateClick = (device: DeviceRecord) => {
    // A device already in update mode is never asked and goes straight to the update. Where the
    // sheet isn't rendered, asking would show nothing and the update would never start, so that
    // case skips the question as well.
    const canAsk = canSyncInBackground && !device.isInUpdateMode;
    if (canAsk && !device.backgroundSyncEnabled) askForBackgroundSync(device, false, true);
    else startUpdate(device);
  };
  // The update goes on whatever the answer was, since only the device comes back here. The flag is
  // reset afterwards, so one request starts at most one update.
  const onSyncAnswer = (device: DeviceRecord) => {
    syncPermission.current?.hide();
    if (isUpdateNext.current) startUpdate(device);
    isUpdateNext.current = false;
  };
  // Called for every modal that closes; takeNewDevice decides by the screen's name whether there
  // is a device to welcome.
  const welcomeNewDevice = (closedScreen: string) => {
    const device = takeNewDevice(closedScreen, aemData);
    if (device && canSyncInBackground) askForBackgroundSync(device, false);
  };

  // Runs at each appearance, unlike the effect below, so the reminder is checked again on coming
  // back from another screen.
  useNavigationAppear(componentId, {
    onAppear: () => {
      doAppearanceWork();
      void remindOfNotifications();
    },
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the screen opens once.
  useEffect(() => {
    // Waits until running interactions are over, so that the opening work doesn't hold up
    // animations. What is set up in this effect keeps the functions and props of the first render.
    const opening = runAfterInteractions(doOpeningWork);
    const closing = Navigation.events().registerModalDismissedListener(({ componentName }) =>
      welcomeNewDevice(componentName),
    );
    const stopLinks = launch.onLink((url) => void followDeepLink(url, componentId));
    // Other states are ignored; only a return to the foreground repeats the work and the reminder.
    const stopWatching = appState.subscribe((state) => {
      if (state !== 'active') return;
      doForegroundWork();
      void remindOfNotifications();
    });
    // Refs are filled before effects run, so the overlay's handle can be passed on by value here.
    void resumeFirmwareUpdate(firmwareUpdate.current);
    refreshNotificationIndicator();
    // A link that opened the app takes the place of the privacy policy check and the skin
    // announcement, so neither competes with the screen it leads to.
    if (deepLinkUrl) void followDeepLink(deepLinkUrl, componentId);
    else {
      // The answer may come after the sheet is gone, hence the optional call.
      void isPrivacyPolicyNew(tenant).then((isNew) => isNew && privacyPolicy.current?.show());
      void announceSkin(componentId);
    }
    // Each listener from above has its counterpart here; one left out would go on calling into a
    // screen that no longer exists. The opening work is cancelled if it hasn't started.
    return () => {
      opening.cancel();
      closing.remove();
      stopLinks();
      stopWatching();
      dismissNotifications();
    };
  }, []);

  return (
    <View style={styles.screen}>
      <BluetoothBanner aemData={aemData} />
      <InternetBanner aemData={aemData} />
      {canSyncInBackground && (
        <DataSyncBanner
          aemData={aemData}
          onGrantPermissionClick={(device) => askForBackgroundSync(device, true)}
        />
      )}
      <HomeTabs
        {...props}
        scenes={tabScenes}
        rootComponentId={componentId}
        maxDevicesOverlayRef={maxDevices}
        dataSyncOverlayRef={dataSyncing}
        firmwareUpdateOverlayRef={firmwareUpdate}
        onFwUpdateClick={onFwUpdateClick}
        isFromHomeTabs
        onTabChange={(change) => onTabChange(change, tenant)}
      />
      <DataSyncingOverlay
        ref={dataSyncing}
        aemData={aemData}
        onContinue={() => dataSyncing.current?.hide()}
      />
      {canSyncInBackground && (
        <DataSyncingPermissionOverlay ref={syncPermission} aemData={aemData} onDismissed={onSyncAnswer} />
      )}
      <HomePrivacyPolicyOverlay
        ref={privacyPolicy}
        aemData={aemData}
        onDismissed={() => privacyPolicy.current?.hide()}
      />
      <FirmwareUpgrade ref={firmwareUpdate} aemData={aemData} />
      <MaximumDevicesOverlay
        ref={maxDevices}
        componentId={componentId}
        aemData={aemData}
        onDismissed={() => maxDevices.current?.hide()}
      />
      <NotificationPermissionsDrawer ref={reminder} aemData={aemData} snoozeRef={snoozedReminder} />
      <NotificationPermissionsSnoozedDrawer ref={snoozedReminder} aemData={aemData} />
      <BannerMss />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.xoltBlack } });
