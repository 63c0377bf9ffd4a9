import { Component, memo, type ReactNode, useCallback, useSyncExternalStore } from 'react';
import { backKey } from './backKey';
import { getTree, keepElement, subscribeToTree } from './navigationHost';
import { frontStack, type Screen, type Stack, type Tree, topOf } from './navigationTree';
import type { NavigationOptions } from './navigationTypes';
import { reportUncaught } from './uncaughtErrors';

const backgroundOf = ({ layout }: NavigationOptions): string =>
  layout?.componentBackgroundColor ?? layout?.backgroundColor ?? 'transparent';

const letsTouchesThrough = ({ options }: Screen): boolean =>
  options.overlay?.interceptTouchOutside === false && backgroundOf(options) === 'transparent';

/** True while an overlay lies over everything and takes every touch. */
export const isAllCovered = (tree: Tree): boolean =>
  tree.overlays.some((overlay) => !letsTouchesThrough(overlay));

// React offers this to classes only.
class ScreenGuard extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }
  override componentDidCatch(error: unknown) {
    reportUncaught(error);
  }
  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <div className="phone-note" role="alert">
        <h1>Something went wrong</h1>
        <p>This page cannot be shown.</p>
        <button type="button" onClick={() => (backKey.press() ? undefined : location.reload())}>
          Go back
        </button>
      </div>
    );
  }
}

type SlotProps = { screen: Screen; isDrawn: boolean; isActive: boolean; className?: string };

const ScreenSlot = memo(function ScreenSlot({ screen, isDrawn, isActive, className = '' }: SlotProps) {
  const keep = useCallback((element: HTMLElement | null) => keepElement(screen.key, element), [screen.key]);
  return (
    <div
      ref={keep}
      data-screen={screen.id}
      className={`phone-screen ${className}`}
      style={{ visibility: isDrawn ? 'inherit' : 'hidden', backgroundColor: backgroundOf(screen.options) }}
      tabIndex={-1}
      inert={!isActive}
      aria-hidden={!isActive}
    >
      <ScreenGuard>{screen.element}</ScreenGuard>
    </div>
  );
});

function StackLayer({ stack, isActive }: { stack: Stack; isActive: boolean }) {
  const keep = useCallback((element: HTMLElement | null) => keepElement(stack.key, element), [stack.key]);
  const top = topOf(stack);
  const { covered, leaving } = stack;
  const screens = leaving ? [...stack.screens, leaving] : stack.screens;
  return (
    <div ref={keep} className="phone-layer">
      {screens
        .filter(({ element }) => element)
        .map((screen) => (
          <ScreenSlot
            key={screen.key}
            screen={screen}
            isDrawn={[top, covered, leaving].some((drawn) => drawn?.key === screen.key)}
            isActive={isActive && screen.key === top?.key}
          />
        ))}
    </div>
  );
}

/** Everything that the navigation shows: the root, the modals over it, the overlays over all. */
export function NavigationLayers() {
  const tree = useSyncExternalStore(subscribeToTree, getTree);
  const front = isAllCovered(tree) ? null : frontStack(tree);
  const stacks = [...(tree.root ? [tree.root] : []), ...tree.modals, ...tree.leavingModals];
  return (
    <>
      {stacks.map((stack) => (
        <StackLayer key={stack.key} stack={stack} isActive={stack.key === front?.key} />
      ))}
      {tree.overlays.map((overlay) => (
        <ScreenSlot
          key={overlay.key}
          screen={overlay}
          isDrawn
          isActive
          className={letsTouchesThrough(overlay) ? 'phone-see-through' : ''}
        />
      ))}
    </>
  );
}
