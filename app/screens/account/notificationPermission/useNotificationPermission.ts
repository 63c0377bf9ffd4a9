import { useEffect, useRef, useState } from 'react';
import { appState } from '#platform/appState';
import { useNavigationAppear } from '#platform/navigation';
import { permissions } from '#platform/permissions';
import type { NotificationPermissionHandle } from './NotificationPermissionOverlay';

/**
 * Covers the screen while the phone keeps the app's notifications back; looks again with each return to the screen and
 * to the app. The screen has something to show from the first time that they are allowed.
 */
export function useNotificationPermission(componentId: string) {
  const overlay = useRef<NotificationPermissionHandle>(null);
  const [wasAllowed, setWasAllowed] = useState(false);

  const check = async () => {
    if (!(await permissions.check('notifications').catch(() => false))) {
      overlay.current?.show();
      return;
    }
    setWasAllowed(true);
    if (overlay.current?.isShown()) overlay.current.hide();
  };

  const isInFront = useRef(false);
  useNavigationAppear(componentId, {
    onAppear: () => {
      isInFront.current = true;
      void check();
    },
    onDisappear: () => {
      isInFront.current = false;
    },
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the check reads nothing that changes.
  useEffect(
    () =>
      appState.subscribe((state) => {
        if (state === 'active' && isInFront.current) void check();
      }),
    [],
  );

  return { overlay, wasAllowed };
}
