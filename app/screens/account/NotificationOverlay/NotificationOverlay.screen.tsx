import { useEffect, useRef } from 'react';
import { type FocusEvent, View } from 'react-native';
import { NotificationOverlayHolder } from '#app/foundation/holders/NotificationOverlayHolder';
import { notificationsActions } from '#app/foundation/store/actions';
import { store, useAppSelector } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { giveFocusBack } from '#platform/focus';
import { Navigation } from '#platform/navigation';
import { NotificationBanner } from './NotificationBanner';

const deleteEntry = (id: string) => store.dispatch(notificationsActions.deleteById(id));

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
        onDismissed={deleteEntry}
      />
    </View>
  );
}
