import { flushSync } from 'react-dom';
import { backKey } from './backKey';
import { createEmitter } from './emitter';
import { enterScreen } from './focus';
import { beginInteraction } from './interactions';
import {
  emptyTree,
  frontStack,
  type Screen,
  screensInView,
  type Tree,
  topOf,
  touchedScreen,
} from './navigationTree';
import type { AppearEvent, ModalDismissedEvent } from './navigationTypes';
import type { PlayableAnimation } from './screenAnimation';
import { touchPause } from './touchPause';

const treeChanges = createEmitter<[]>();
let tree: Tree = emptyTree;
const elements = new Map<number, HTMLElement>();
const focusedBefore = new Map<number, HTMLElement>();

export const navigationEvents = {
  launched: createEmitter<[]>(),
  appeared: createEmitter<[AppearEvent]>(),
  disappeared: createEmitter<[AppearEvent]>(),
  modalDismissed: createEmitter<[ModalDismissedEvent]>(),
};

/** Screens that came into view before their own content could listen, as when it waits for the stored state. */
export const unheardAppearances = new Set<string>();

export const getTree = (): Tree => tree;
export const subscribeToTree = treeChanges.subscribe;

/** Each drawn screen and modal says under its key where it is on the page. */
export function keepElement(key: number, element: HTMLElement | null): void {
  if (element) elements.set(key, element);
  else elements.delete(key);
}

function rememberFocus(): void {
  const front = topOf(frontStack(tree));
  const focused = globalThis.document?.activeElement;
  if (!front || !(focused instanceof HTMLElement)) return;
  const element = elements.get(front.key);
  if (element?.contains(focused) && element !== focused) focusedBefore.set(front.key, focused);
}

function moveFocus(screen: Screen): void {
  const element = elements.get(screen.key);
  const focused = globalThis.document?.activeElement;
  if (!element || element.contains(focused ?? null)) return;
  // Somebody who works beside the phone keeps the focus there.
  const isElsewhere = focused && focused !== document.body && !focused.closest('[data-screen]');
  if (isElsewhere) return;
  enterScreen(element, focusedBefore.get(screen.key));
}

const toEvent = ({ id, name, passProps }: Screen): AppearEvent => ({
  componentId: id,
  componentName: name,
  passProps,
});

/** Draws the new tree within this call, then tells who came into view and who left it. */
export function showTree(next: Tree): void {
  const before = screensInView(tree);
  const frontBefore = topOf(frontStack(tree));
  const touchedBefore = touchedScreen(tree);
  rememberFocus();
  tree = next;
  flushSync(() => {
    if (touchedBefore && touchedBefore.key !== touchedScreen(next)?.key) touchPause.begin();
    treeChanges.emit();
  });
  const after = screensInView(next);
  const front = topOf(frontStack(next));
  // Nobody has left anything when the first screen comes.
  if (front && frontBefore && front.key !== frontBefore.key) moveFocus(front);
  const isIn = (list: Screen[], screen: Screen) => list.some(({ key }) => key === screen.key);
  for (const screen of before) {
    if (isIn(after, screen)) continue;
    unheardAppearances.delete(screen.id);
    navigationEvents.disappeared.emit(toEvent(screen));
  }
  for (const screen of after) {
    if (isIn(before, screen)) continue;
    unheardAppearances.add(screen.id);
    navigationEvents.appeared.emit(toEvent(screen));
  }
}

export function showRoot(next: Tree): void {
  // Screens may forget to let go of the back key; those of the old root must not answer it any more.
  const releaseOld = backKey.markForRelease();
  showTree(next);
  releaseOld();
}

/** Plays on what is drawn under the key, then calls back; at once when it cannot be played. */
export function playAnimation(key: number, animation: PlayableAnimation, onEnd: () => void): void {
  const element = elements.get(key);
  if (!element?.animate) {
    onEnd();
    return;
  }
  const endInteraction = beginInteraction();
  const finish = () => {
    endInteraction();
    onEnd();
  };
  const options = { duration: animation.duration, easing: 'ease-in-out', fill: 'both' } as const;
  const playing = element.animate(animation.frames, options);
  playing.finished.then(() => {
    finish();
    playing.cancel();
  }, finish);
}
