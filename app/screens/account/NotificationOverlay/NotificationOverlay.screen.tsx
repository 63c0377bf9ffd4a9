import { useEffect, useRef, useState } from 'react';
import { type FocusEvent, View } from 'react-native';
import { CurrentScreenHolder } from '#app/foundation/holders/CurrentScreenHolder';
import { NotificationOverlayHolder } from '#app/foundation/holders/NotificationOverlayHolder';
import { overlayScreens, Screens } from '#app/foundation/screens';
import { notificationsActions } from '#app/foundation/store/actions';
import type { NotificationUserInfo } from '#app/foundation/store/records';
import { store, useAppSelector } from '#app/foundation/store/store';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { giveFocusBack } from '#platform/focus';
import { Navigation } from '#platform/navigation';
import { NotificationBanner } from './NotificationBanner';

const deleteEntry = (id: string) => store.dispatch(notificationsActions.deleteById(id));

const overlays = [...overlayScreens, Screens.NewVersionOverlay];

/** The screen that each notice came over. Its card may change when another one comes, so it is not kept there. */
const origins = new WeakMap<NotificationUserInfo, string | undefined>();

/** Whether the user has moved on from where the notice came, and not to Home. */
function useHasMovedOn(notice: NotificationUserInfo | undefined): boolean {
  const [screen, setScreen] = useState(CurrentScreenHolder.get);
  useEffect(() => {
    const watch = Navigation.events().registerComponentDidAppearListener((appearance) => {
      if (!overlays.includes(appearance.componentName)) setScreen(appearance);
    });
    return () => watch.remove();
  }, []);
  if (notice && !origins.has(notice)) origins.set(notice, screen?.componentId);
  if (!notice || !screen) return false;
  return screen.componentName !== Screens.Home && screen.componentId !== origins.get(notice);
}

/** What a notice says of a device is past once that is removed or takes new firmware. */
function useIsPast(deviceAddress: string | undefined): boolean {
  const device = useDevice(deviceAddress);
  return deviceAddress !== undefined && (!device || device.isInUpdateMode === true);
}

/** One notification over whatever screen is showing; older ones peep out below the newest. */
export function NotificationOverlay({
  componentId,
  notificationId,
  aemData,
}: ScreenProps & { notificationId: string }) {
  const held = useAppSelector(({ notifications }) => notifications.notifications);
  const index = held.findIndex(({ id }) => id === notificationId);
  const entry = held[index];
  const isGone = !entry;
  const isPast = useIsPast(entry?.userInfo?.deviceAddress);
  const hasMovedOn = useHasMovedOn(entry?.userInfo);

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
  const depth = held.length - 1 - index;
  return (
    <View style={{ paddingTop: 12 + 10 * depth }} onFocus={rememberFocus}>
      <NotificationBanner
        {...entry}
        aemData={aemData}
        margin={34 * depth}
        startCountdown={depth === 0 ? 1 : 0}
        // What stays until it is closed would keep the way back covered; it waits at Home.
        isAside={hasMovedOn && entry.userInfo?.isSticky === true}
        onDismissed={deleteEntry}
      />
    </View>
  );
}
