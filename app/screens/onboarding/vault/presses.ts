/*
 * Guards navigation against double presses: the help link is wrapped, and root screens go through
 * a time check shared by the whole module.
 */
import { withPreventDoublePress } from '#app/design/buttons/withPreventDoublePress';
import { NeedHelp } from '#app/design/catalogue';
import { pushRootScreen } from '#app/foundation/navigationOperations';
import type { ScreenId } from '#app/foundation/screens';

export const DOUBLE_PRESS_MS = 300;

export const HelpLink = withPreventDoublePress(NeedHelp);

/**
 * Minus infinity lets the first call pass, however early it comes.
 */
let leftAt = Number.NEGATIVE_INFINITY;

/** A double press would otherwise build the next root twice. */
export function leaveFor(screen: ScreenId): void {
  const now = performance.now();
  if (now - leftAt < DOUBLE_PRESS_MS) return;
  // Only an accepted press moves the mark: of presses at 0, 200 and 350 ms, the first and the last
  // push a screen.
  leftAt = now;
  pushRootScreen(screen);
}
