import { useEffect, useRef, useState } from 'react';
import { type FocusEvent, useWindowDimensions, View } from 'react-native';
import { useIsAnySheetOpen } from '#app/design/sheets/useOpenSheet';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { NotificationOverlayHolder } from '#app/foundation/holders/NotificationOverlayHolder';
import { overlayScreens, Screens } from '#app/foundation/screens';
import { notificationsActions } from '#app/foundation/store/actions';
import type { InAppNotification } from '#app/foundation/store/records';
import { store, useAppSelector } from '#app/foundation/store/store';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { tabIds } from '#app/navigation/tabIds';
import { belowDeviceSelector } from '#app/screens/home/devices/homepageSizes';
import { NotificationCategories } from '#app/services/notifications/notificationVocabulary';
import { giveFocusBack } from '#platform/focus';
import { Navigation } from '#platform/navigation';
import { NotificationBanner } from './NotificationBanner';

const deleteEntry = (id: string) => store.dispatch(notificationsActions.deleteById(id));

const overlays = [...overlayScreens, Screens.NewVersionOverlay];

const isUpdate = ({ userInfo }: InAppNotification) =>
  (userInfo?.category ?? userInfo?.type) === NotificationCategories.FIRMWARE_UPDATE;

/** The screen in front, and the one that the notice came over. */
function useScreens() {
  const [screen, setScreen] = useState(CurrentScreenHolder.get);
  const [origin] = useState(screen);
  useEffect(() => {
    const watch = Navigation.events().registerComponentDidAppearListener((appearance) => {
      if (!overlays.includes(appearance.componentName)) setScreen(appearance);
    });
    return () => watch.remove();
  }, []);
  return { screen, origin };
}

/** What a notice says of a device is past once that is removed or takes new firmware. */
function useIsPast(deviceAddress: string | undefined): boolean {
  const device = useDevice(deviceAddress);
  return deviceAddress !== undefined && (!device || device.isInUpdateMode === true);
}

/** One notification over whatever screen is showing; older ones peep out from under the newest. */
export function NotificationOverlay({
  componentId,
  notificationId,
  aemData,
}: ScreenProps & { notificationId: string }) {
  const held = useAppSelector(({ notifications }) => notifications.notifications);
  const isAtDevice = useAppSelector(({ tabs }) => tabs.homeTabsIndex === tabIds.TAB_DEVICE);
  const hasOpenSheet = useIsAnySheetOpen();
  const { height } = useWindowDimensions();
  const entry = held.find(({ id }) => id === notificationId);
  const isGone = !entry;
  const isPast = useIsPast(entry?.userInfo?.deviceAddress);
  const { screen, origin } = useScreens();

  useEffect(() => {
    if (isPast) deleteEntry(notificationId);
  }, [isPast, notificationId]);
  useEffect(() => {
    if (!isGone) return;
    NotificationOverlayHolder.removeOverlayId(componentId);
    void Navigation.dismissOverlay(componentId);
  }, [isGone, componentId]);

  const focusedBefore = useRef<unknown>(null);
  useEffect(() => () => giveFocusBack(focusedBefore.current as Element | null), []);
  const rememberFocus = (event: FocusEvent) => {
    focusedBefore.current ??= (event as unknown as { relatedTarget: unknown }).relatedTarget;
  };

  if (!entry) return null;
  // An update can wait: it stays at the device, where it covers neither that nor the header, a sheet or other news.
  const isOfUpdate = isUpdate(entry);
  const pile = held.filter((other) => isUpdate(other) === isOfUpdate);
  const depth = pile.length - 1 - pile.indexOf(entry);
  const isAtHome = !screen || screen.componentName === Screens.Home;
  const hasMovedOn = !isAtHome && screen.componentId !== origin?.componentId;
  // There is room for one card only between the device and its state.
  const top = isOfUpdate ? belowDeviceSelector(height) : 12 + 10 * depth;
  return (
    <View style={{ paddingTop: top }} onFocus={rememberFocus}>
      <NotificationBanner
        {...entry}
        aemData={aemData}
        margin={34 * depth}
        startCountdown={depth === 0 ? 1 : 0}
        // What stays until it is closed would keep the way back covered; it waits at Home.
        isAside={
          isOfUpdate
            ? !isAtHome || !isAtDevice || hasOpenSheet
            : hasMovedOn && entry.userInfo?.isSticky === true
        }
        onDismissed={deleteEntry}
      />
    </View>
  );
}
