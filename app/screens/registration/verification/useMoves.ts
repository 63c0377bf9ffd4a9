import { useRef } from 'react';
import { pushRootScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import type { ScreenId } from '#app/foundation/screens';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';

/** Longer than a screen takes to load; after that the press was not heard, and another one counts. */
const MOVE_MS = 3000;

/** The verification only ever goes forward, and each of its screens makes one move at a time. */
export function useMoves(componentId: string) {
  const pushedAt = useRef(Number.NEGATIVE_INFINITY);
  const isBusy = useRef(false);

  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      pushedAt.current = Number.NEGATIVE_INFINITY;
    },
  });

  const push = (screen: ScreenId, props?: Record<string, unknown>) => {
    pushedAt.current = performance.now();
    pushStackScreen(componentId, screen, undefined, props);
  };

  const leaveFor = (screen: ScreenId) => {
    pushedAt.current = performance.now();
    pushRootScreen(screen);
  };

  /** Carries out what a press asks for, unless an earlier press is still at work. */
  const move = async (act: () => unknown) => {
    if (isBusy.current || performance.now() - pushedAt.current < MOVE_MS) return;
    isBusy.current = true;
    try {
      await act();
    } finally {
      isBusy.current = false;
    }
  };

  return { move, push, leaveFor };
}
