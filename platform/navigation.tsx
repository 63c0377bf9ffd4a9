import { type ComponentType, useEffect, useRef } from 'react';
import { mountPhone } from './frame';
import { LatePage } from './LatePage';
import {
  getTree,
  navigationEvents,
  playAnimation,
  showRoot,
  showTree,
  unheardAppearances,
} from './navigationHost';
import {
  changeScreen,
  emptyTree,
  findStack,
  frontStack,
  holds,
  letsTouchesThrough,
  replaceStack,
  type Screen,
  type Stack,
  topOf,
  toScreens,
  toStack,
} from './navigationTree';
import type {
  AppearEvent,
  Layout,
  ModalDismissedEvent,
  NavigationOptions,
  Props,
  RootLayout,
  ScreenFactory,
  Subscription,
} from './navigationTypes';
import { type AnimationName, chooseAnimation, setDefaultAnimations } from './screenAnimation';
import { reportUncaught } from './uncaughtErrors';

/** No screen holds up the others for longer. */
const LOAD_LIMIT_MS = 5000;

const factories = new Map<string, ScreenFactory>();
const components = new Map<string, ComponentType<Props>>();
let count = 0;
let isLaunched = false;
let lastTurn: Promise<void> = Promise.resolve();
let newerRoot = createSignal();

function createSignal() {
  let give: () => void = () => undefined;
  const promise = new Promise<null>((resolve) => {
    give = () => resolve(null);
  });
  return { promise, give };
}

/** The one counter behind component ids, notification ids and system notifications. */
export function nextNavigationNumber(): number {
  count += 1;
  return count;
}

const nextId = () => `Component${nextNavigationNumber()}`;

async function loadComponent(name: string): Promise<ComponentType<Props>> {
  const known = components.get(name);
  if (known) return known;
  const factory = factories.get(name);
  if (!factory) throw new Error(`There is no screen "${name}".`);
  const component = await factory();
  components.set(name, component);
  return component;
}

/** Null when the code of the screen does not come, or not within the limit. */
async function loadInTime(name: string): Promise<ComponentType<Props> | null> {
  let limit: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<null>((resolve) => {
    limit = setTimeout(() => resolve(null), LOAD_LIMIT_MS);
  });
  const component = await Promise.race([loadComponent(name).catch(() => null), tooLate]);
  clearTimeout(limit);
  return component;
}

async function draw(screen: Screen): Promise<Screen> {
  if (screen.element) return screen;
  const { id, name, passProps } = screen;
  if (!factories.has(name)) throw new Error(`There is no screen "${name}".`);
  const drawWith = (Component: ComponentType<Props>) => <Component {...passProps} componentId={id} />;
  const Loaded = await loadInTime(name);
  const element = Loaded ? (
    drawWith(Loaded)
  ) : (
    <LatePage load={() => loadComponent(name)} isQuiet={letsTouchesThrough(screen)}>
      {drawWith}
    </LatePage>
  );
  return { ...screen, element };
}

const drawTop = async (screens: Screen[]): Promise<Screen[]> => {
  const top = screens.at(-1);
  return top ? [...screens.slice(0, -1), await draw(top)] : [];
};

/**
 * Operations take effect in the order in which they were asked for, however long a screen takes to load.
 * One that fails is reported here and by nobody else.
 */
function inTurn(work: () => Promise<void>): Promise<void> {
  lastTurn = lastTurn.then(work).catch(reportUncaught);
  return lastTurn;
}

/** Null once a newer root was asked for: whatever waits for its screen then has no place to go. */
const unlessReplaced = <Value,>(value: Promise<Value>, replaced: Promise<null>): Promise<Value | null> =>
  Promise.race([value, replaced]);

function tellDismissed(stack: Stack): void {
  const top = topOf(stack);
  if (!top) return;
  navigationEvents.modalDismissed.emit({ componentId: top.id, componentName: top.name, modalsDismissed: 1 });
}

function animate(name: AnimationName, screen: Screen, options?: NavigationOptions) {
  return chooseAnimation(name, options?.animations?.[name] ? options : screen.options);
}

/** Cuts the stack that holds the screen down to what `keep` leaves of it. */
async function shorten(
  componentId: string,
  keep: (screens: Screen[]) => Screen[],
  options?: NavigationOptions,
): Promise<string> {
  const replaced = newerRoot.promise;
  await inTurn(async () => {
    const stack = findStack(getTree(), componentId);
    if (!stack) return;
    const kept = keep(stack.screens);
    const leaving = topOf(stack);
    if (kept.length === 0 || kept.length === stack.screens.length || !leaving) return;
    const screens = await unlessReplaced(drawTop(kept), replaced);
    if (!screens) return;
    const animation = kept.at(-1) === leaving ? null : animate('pop', leaving, options);
    const isAnimated = animation !== null && frontStack(getTree())?.key === stack.key;
    showTree(
      replaceStack(getTree(), stack.key, (present) => ({
        ...present,
        screens,
        leaving: isAnimated ? leaving : undefined,
      })),
    );
    if (!isAnimated) return;
    playAnimation(leaving.key, animation, () =>
      showTree(
        replaceStack(getTree(), stack.key, (present) =>
          present.leaving === leaving ? { ...present, leaving: undefined } : present,
        ),
      ),
    );
  });
  return componentId;
}

function removeModal(stack: Stack, options?: NavigationOptions): void {
  const tree = getTree();
  const top = topOf(stack);
  const isFront = frontStack(tree)?.key === stack.key;
  const animation = isFront && top ? animate('dismissModal', top, options) : null;
  const modals = tree.modals.filter(({ key }) => key !== stack.key);
  const leavingModals = animation ? [...tree.leavingModals, stack] : tree.leavingModals;
  showTree({ ...tree, modals, leavingModals });
  tellDismissed(stack);
  if (!animation) return;
  playAnimation(stack.key, animation, () => {
    const present = getTree();
    const left = present.leavingModals.filter(({ key }) => key !== stack.key);
    showTree({ ...present, leavingModals: left });
  });
}

const namesOf = (layout: Layout) =>
  ('stack' in layout ? layout.stack.children : [layout])
    .map(({ component: { id, name } }) => id ?? name)
    .join();

const opening = new Map<string, Promise<string>>();

/** A second press while the screen is still on its way asks for the same one. */
function openOnce(what: string, open: () => Promise<string>): Promise<string> {
  const running = opening.get(what);
  if (running) return running;
  const started = open().finally(() => {
    if (opening.get(what) === started) opening.delete(what);
  });
  opening.set(what, started);
  return started;
}

export const Navigation = {
  registerComponent(id: string, factory: ScreenFactory): void {
    factories.set(id, factory);
    components.delete(id);
  },
  async setRoot({ root }: RootLayout): Promise<string> {
    const screens = toScreens(root, nextId);
    const stack = toStack(screens);
    opening.clear();
    newerRoot.give();
    newerRoot = createSignal();
    const replaced = newerRoot.promise;
    const drawing = drawTop(screens);
    drawing.catch(() => undefined);
    await inTurn(async () => {
      const drawn = await unlessReplaced(drawing, replaced);
      if (!drawn) return;
      showRoot({ ...emptyTree, root: { ...stack, screens: drawn }, overlays: getTree().overlays });
    });
    return topOf(stack)?.id ?? '';
  },
  push(componentId: string, layout: Layout): Promise<string> {
    return openOnce(`${componentId} ${namesOf(layout)}`, async () => {
      const screens = toScreens(layout, nextId);
      const replaced = newerRoot.promise;
      const drawing = drawTop(screens);
      drawing.catch(() => undefined);
      await inTurn(async () => {
        const drawn = await unlessReplaced(drawing, replaced);
        const stack = findStack(getTree(), componentId);
        const top = drawn?.at(-1);
        // The screen that asked may have gone while the new one was loading.
        if (!drawn || !stack || !top) return;
        const animation = animate('push', top);
        const covered = animation ? (topOf(stack) ?? undefined) : undefined;
        showTree(
          replaceStack(getTree(), stack.key, (present) => ({
            ...present,
            screens: [...present.screens, ...drawn],
            covered,
          })),
        );
        if (!animation) return;
        playAnimation(top.key, animation, () =>
          showTree(
            replaceStack(getTree(), stack.key, (present) =>
              present.covered === covered ? { ...present, covered: undefined } : present,
            ),
          ),
        );
      });
      return screens.at(-1)?.id ?? '';
    });
  },
  pop: (componentId: string, options?: NavigationOptions): Promise<string> =>
    shorten(componentId, (screens) => screens.filter(({ id }) => id !== componentId), options),
  popTo: (componentId: string, options?: NavigationOptions): Promise<string> =>
    shorten(
      componentId,
      (screens) => screens.slice(0, screens.findLastIndex(({ id }) => id === componentId) + 1),
      options,
    ),
  popToRoot: (componentId: string, options?: NavigationOptions): Promise<string> =>
    shorten(componentId, (screens) => screens.slice(0, 1), options),
  showModal(layout: Layout): Promise<string> {
    return openOnce(namesOf(layout), async () => {
      const screens = toScreens(layout, nextId);
      const stack = toStack(screens);
      const replaced = newerRoot.promise;
      const drawing = drawTop(screens);
      drawing.catch(() => undefined);
      await inTurn(async () => {
        const drawn = await unlessReplaced(drawing, replaced);
        const top = drawn?.at(-1);
        if (!drawn || !top) return;
        const tree = getTree();
        showTree({ ...tree, modals: [...tree.modals, { ...stack, screens: drawn }] });
        const animation = animate('showModal', top);
        if (animation) playAnimation(stack.key, animation, () => undefined);
      });
      return topOf(stack)?.id ?? '';
    });
  },
  /** Closes the modal that holds the screen, wherever it lies; an id that is gone already is no error. */
  async dismissModal(componentId: string, options?: NavigationOptions): Promise<string> {
    await inTurn(async () => {
      const stack = getTree().modals.findLast((modal) => holds(modal, componentId));
      if (stack) removeModal(stack, options);
    });
    return componentId;
  },
  async dismissAllModals(options?: NavigationOptions): Promise<string> {
    let last = '';
    await inTurn(async () => {
      const { modals, ...rest } = getTree();
      const front = modals.at(-1);
      if (!front) return;
      last = topOf(front)?.id ?? '';
      // All but the front one go unseen, so that no screen in between comes into view for a moment.
      showTree({ ...rest, modals: [front] });
      removeModal(front, options);
      for (const modal of modals.slice(0, -1).reverse()) tellDismissed(modal);
    });
    return last;
  },
  async showOverlay(layout: Layout): Promise<string> {
    const [screen] = toScreens(layout, nextId);
    if (!screen) return '';
    const drawing = draw(screen);
    drawing.catch(() => undefined);
    await inTurn(async () => {
      const drawn = await drawing;
      const tree = getTree();
      // Several screens ask for the same banner: it is there once.
      if (tree.overlays.some(({ id }) => id === drawn.id)) return;
      showTree({ ...tree, overlays: [...tree.overlays, drawn] });
    });
    return screen.id;
  },
  async dismissOverlay(componentId: string): Promise<string> {
    await inTurn(async () => {
      const tree = getTree();
      const overlays = tree.overlays.filter(({ id }) => id !== componentId);
      if (overlays.length < tree.overlays.length) showTree({ ...tree, overlays });
    });
    return componentId;
  },
  async dismissAllOverlays(): Promise<string> {
    await inTurn(async () => showTree({ ...getTree(), overlays: [] }));
    return '';
  },
  setDefaultOptions: (options: NavigationOptions): void => setDefaultAnimations(options),
  mergeOptions(componentId: string, options: NavigationOptions): void {
    void inTurn(async () =>
      showTree(
        changeScreen(getTree(), componentId, (screen) => ({
          ...screen,
          options: { ...screen.options, ...options },
        })),
      ),
    );
  },
  events: () => navigationListeners,
};

const subscription = (remove: () => void): Subscription => ({ remove });

const navigationListeners = {
  /** Also told when it asks after the launch. */
  registerAppLaunchedListener(listener: () => void): Subscription {
    if (isLaunched) queueMicrotask(listener);
    return subscription(navigationEvents.launched.subscribe(listener));
  },
  registerComponentDidAppearListener: (listener: (event: AppearEvent) => void): Subscription =>
    subscription(navigationEvents.appeared.subscribe(listener)),
  registerComponentDidDisappearListener: (listener: (event: AppearEvent) => void): Subscription =>
    subscription(navigationEvents.disappeared.subscribe(listener)),
  registerModalDismissedListener: (listener: (event: ModalDismissedEvent) => void): Subscription =>
    subscription(navigationEvents.modalDismissed.subscribe(listener)),
};

/** Tells a screen each time it comes into view: at first, after a pop, and after a modal above it was closed. */
export function useNavigationAppear(
  componentId: string,
  handlers: { onAppear?: () => void; onDisappear?: () => void },
): void {
  const latest = useRef(handlers);
  useEffect(() => {
    latest.current = handlers;
  });
  useEffect(() => {
    const isOwn = (event: AppearEvent) => event.componentId === componentId;
    if (unheardAppearances.has(componentId)) {
      latest.current.onAppear?.();
      // Others who listen for the same screen begin within this very turn.
      queueMicrotask(() => unheardAppearances.delete(componentId));
    }
    const stopAppear = navigationEvents.appeared.subscribe((event) => {
      if (!isOwn(event)) return;
      unheardAppearances.delete(componentId);
      latest.current.onAppear?.();
    });
    const stopDisappear = navigationEvents.disappeared.subscribe((event) => {
      if (isOwn(event)) latest.current.onDisappear?.();
    });
    return () => {
      stopAppear();
      stopDisappear();
    };
  }, [componentId]);
}

/** What the back key does when no screen has a use for it; false when there is nothing to go back to. */
function goBack(): boolean {
  const tree = getTree();
  const stack = frontStack(tree);
  const top = topOf(stack);
  if (!stack || !top) return false;
  if (stack.screens.length > 1) {
    void Navigation.pop(top.id);
    return true;
  }
  if (stack.key === tree.root?.key) return false;
  void Navigation.dismissModal(top.id);
  return true;
}

/** Fetches the other screens while nothing else is to do, so that opening one never waits for the network. */
async function loadAhead(): Promise<void> {
  if (!('requestIdleCallback' in globalThis)) return;
  for (const name of factories.keys()) {
    await new Promise((resolve) => requestIdleCallback(resolve));
    await loadComponent(name);
  }
}

/** Draws the phone into the element and reports the launch; returns the operation that takes it away again. */
export function mountNavigation(root: HTMLElement): () => void {
  const unmount = mountPhone(root, {
    goBack,
    // A screen that cannot be fetched now is fetched when it is opened.
    onFirstUse: () => void loadAhead().catch(() => undefined),
  });
  isLaunched = true;
  navigationEvents.launched.emit();
  return () => {
    isLaunched = false;
    unmount();
    showTree(emptyTree);
  };
}

export type ShownScreen = { id: string; name: string; passProps: Props };
const toShown = ({ id, name, passProps }: Screen): ShownScreen => ({ id, name, passProps });

export const navigationControl = {
  /** What is shown, each stack bottom first. */
  tree(): { root: ShownScreen[]; modals: ShownScreen[][]; overlays: ShownScreen[] } {
    const { root, modals, overlays } = getTree();
    return {
      root: root?.screens.map(toShown) ?? [],
      modals: modals.map(({ screens }) => screens.map(toShown)),
      overlays: overlays.map(toShown),
    };
  },
  /** Resolves when every operation asked for so far has taken effect. */
  settled: (): Promise<void> => inTurn(async () => undefined),
};
