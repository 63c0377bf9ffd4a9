/*
 * Draws the navigation tree as nested layers: each stack becomes a layer, each of its screens a
 * slot, and overlays follow after all stacks. A change in the tree renders everything anew from
 * one snapshot, and flags computed here tell a slot whether it is drawn and whether it takes
 * input. Hidden screens stay mounted, so their state survives. The slots and layers hand their DOM
 * elements back to the navigation host under the key of their screen or stack.
 */
import { Component, memo, type ReactNode, useCallback, useSyncExternalStore } from 'react';
import { getTree, keepElement, subscribeToTree } from './navigationHost';
import {
  backgroundOf,
  frontStack,
  isAllCovered,
  letsTouchesThrough,
  type Screen,
  type Stack,
  topOf,
} from './navigationTree';
import { PhoneNote } from './PhoneNote';
import { reportUncaught } from './uncaughtErrors';

// React offers this to classes only.
class ScreenGuard extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  /**
   * Nothing sets this back to false, so a failed screen shows the note until its slot is mounted
   * anew under another key.
   */
  override state = { hasFailed: false };
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }
  override componentDidCatch(error: unknown) {
    reportUncaught(error);
  }
  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return <PhoneNote title="Something went wrong" message="This page cannot be shown." />;
  }
}

type SlotProps = { screen: Screen; isDrawn: boolean; isActive: boolean; className?: string };

const ScreenSlot = memo(function ScreenSlot({ screen, isDrawn, isActive, className = '' }: SlotProps) {
  // A stable callback per key: a new function on each render would make React report null and then
  // the element again every time.
  const keep = useCallback((element: HTMLElement | null) => keepElement(screen.key, element), [screen.key]);
  return (
    <div
      ref={keep}
      data-screen={screen.id}
      className={`phone-screen ${className}`}
      style={{
        visibility: isDrawn ? 'inherit' : 'hidden',
        // Nothing moves on a screen that nobody sees.
        contentVisibility: isDrawn ? 'visible' : 'hidden',
        backgroundColor: backgroundOf(screen.options),
      }}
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
  // The leaving screen is no longer in the stack but is still drawn, and comes last. With A and B
  // in the stack, B on top and C leaving, B and C are visible, A is hidden, and only B can be
  // active.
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
  // Null matches no stack, so when all is covered every stack becomes inert; overlays stay active
  // regardless.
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
