import type { ReactElement } from 'react';
import type { Layout, NavigationOptions, Props } from './navigationTypes';

export type Screen = {
  key: number;
  id: string;
  name: string;
  passProps: Props;
  options: NavigationOptions;
  /** What is drawn; null as long as the screen has only ever been covered. */
  element: ReactElement | null;
};

export type Stack = {
  key: number;
  screens: Screen[];
  /** Drawn below the top screen while that one comes in. */
  covered?: Screen;
  /** Drawn above the top screen while it goes out. */
  leaving?: Screen;
};

export type Tree = { root: Stack | null; modals: Stack[]; leavingModals: Stack[]; overlays: Screen[] };

export const emptyTree: Tree = { root: null, modals: [], leavingModals: [], overlays: [] };

let keys = 0;
const nextKey = () => {
  keys += 1;
  return keys;
};

/** The screens of a layout, bottom first. */
export function toScreens(layout: Layout, nextId: () => string): Screen[] {
  const children = 'stack' in layout ? layout.stack.children : [layout];
  return children.map(({ component }) => ({
    key: nextKey(),
    id: component.id ?? nextId(),
    name: component.name,
    passProps: component.passProps ?? {},
    options: component.options ?? {},
    element: null,
  }));
}

export const toStack = (screens: Screen[]): Stack => ({ key: nextKey(), screens });
export const topOf = (stack: Stack | null | undefined): Screen | null => stack?.screens.at(-1) ?? null;
export const holds = (stack: Stack, id: string): boolean => stack.screens.some((screen) => screen.id === id);
export const stacksOf = (tree: Tree): Stack[] => (tree.root ? [tree.root, ...tree.modals] : tree.modals);
export const frontStack = (tree: Tree): Stack | null => stacksOf(tree).at(-1) ?? null;

export const backgroundOf = ({ layout }: NavigationOptions): string =>
  layout?.componentBackgroundColor ?? layout?.backgroundColor ?? 'transparent';

export const letsTouchesThrough = ({ options }: Screen): boolean =>
  options.overlay?.interceptTouchOutside === false && backgroundOf(options) === 'transparent';

/** True while an overlay lies over everything and takes every touch. */
export const isAllCovered = (tree: Tree): boolean =>
  tree.overlays.some((overlay) => !letsTouchesThrough(overlay));

/** The screen that takes the touches. */
export const touchedScreen = (tree: Tree): Screen | null =>
  tree.overlays.findLast((overlay) => !letsTouchesThrough(overlay)) ?? topOf(frontStack(tree));

/** Two stacks may hold the same id; the one in front is meant. */
export const findStack = (tree: Tree, id: string): Stack | null =>
  stacksOf(tree).findLast((stack) => holds(stack, id)) ?? null;

export function replaceStack(tree: Tree, key: number, change: (stack: Stack) => Stack): Tree {
  const changed = (stack: Stack) => (stack.key === key ? change(stack) : stack);
  return { ...tree, root: tree.root && changed(tree.root), modals: tree.modals.map(changed) };
}

export function changeScreen(tree: Tree, id: string, change: (screen: Screen) => Screen): Tree {
  const changed = (screen: Screen) => (screen.id === id ? change(screen) : screen);
  const inStack = (stack: Stack) => ({ ...stack, screens: stack.screens.map(changed) });
  return {
    ...tree,
    root: tree.root && inStack(tree.root),
    modals: tree.modals.map(inStack),
    overlays: tree.overlays.map(changed),
  };
}

/** The screens that count as being in view: the one in front, and every overlay. */
export function screensInView(tree: Tree): Screen[] {
  const front = topOf(frontStack(tree));
  return front ? [front, ...tree.overlays] : tree.overlays;
}
