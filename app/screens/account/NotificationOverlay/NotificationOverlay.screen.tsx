import { useEffect, useRef, useState } from 'react';
import { type FocusEvent, View } from 'react-native';
import { NotificationOverlayHolder } from '#app/foundation/holders/NotificationOverlayHolder';
import { Screens } from '#app/foundation/screens';
import { notificationsActions } from '#app/foundation/store/actions';
import { store, useAppSelector } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { giveFocusBack } from '#platform/focus';
import { Navigation } from '#platform/navigation';
import { NotificationBanner } from './NotificationBanner';

const deleteEntry = (id: string) => store.dispatch(notificationsActions.deleteById(id));

const overlays: readonly string[] = [
  Screens.NotificationOverlay,
  Screens.BannerOverlay,
  Screens.NewVersionOverlay,
];

/** Whether the user has moved on to another screen than Home since the notification came. */
function useHasMovedOn() {
  const [hasMovedOn, setHasMovedOn] = useState(false);
  useEffect(() => {
    const watch = Navigation.events().registerComponentDidAppearListener(({ componentName }) => {
      if (!overlays.includes(componentName)) setHasMovedOn(componentName !== Screens.Home);
    });
    return () => watch.remove();
  }, []);
  return hasMovedOn;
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
  const hasMovedOn = useHasMovedOn();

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
