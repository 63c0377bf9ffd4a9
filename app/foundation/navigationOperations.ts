/*
 * Builds screen layouts and hands them to the navigation library as a new root, a push onto an
 * existing stack or a modal. Top bars are hidden unless the caller's options say otherwise. Only
 * pushRootScreen raises the root counter; screenToRoot merely returns a layout and shows nothing.
 */
import { Navigation } from '#platform/navigation';

type Props = Record<string, unknown>;
type Options = Record<string, unknown>;

export type ModalStackEntry = { screenName: string; screenProps?: Props; options?: Options };

const hiddenTopBar = { topBar: { visible: false } };

/**
 * Spread last in pushModalScreen, so these win over the caller's. The spread is shallow: a
 * caller's whole `animations` object is replaced, not merged.
 */
const modalOptions = {
  modalPresentationStyle: 'overCurrentContext',
  animations: { showModal: { enabled: false }, dismissModal: { enabled: false } },
};

const fade = (from: number, to: number) => ({ content: { alpha: { from, to, duration: 400 } } });

export const screenToRoot = (name: string, props?: Props) => ({
  root: {
    stack: { children: [{ component: { name, options: hiddenTopBar, passProps: { ...props } } }] },
  },
});

let pushedRoots = 0;

/** Tells whoever prepares a root whether another one has come meanwhile. */
export const countPushedRoots = () => pushedRoots;

export function pushRootScreen(name: string, options?: Options, props?: Props) {
  const component = {
    name,
    options: { ...hiddenTopBar, animations: { setRoot: {} }, ...options },
    passProps: { ...props },
  };
  // Counted before the library is called and without waiting for it, so code that compares
  // countPushedRoots before and after an await notices this root even while it is still being
  // shown.
  pushedRoots += 1;
  void Navigation.setRoot({ root: { stack: { children: [{ component }] } } });
}

export function pushStackScreen(componentId: string, name: string, options?: Options, props?: Props) {
  void Navigation.push(componentId, {
    component: { name, options: { ...hiddenTopBar, ...options }, passProps: { ...props } },
  });
}

export function pushStackScreenWithFade(componentId: string, name: string, options?: Options, props?: Props) {
  // The fades stand after the caller's options and so replace any `animations` given there: 400 ms
  // from 0 to 1 on push, and back on pop.
  pushStackScreen(
    componentId,
    name,
    { ...options, animations: { push: fade(0, 1), pop: fade(1, 0) } },
    props,
  );
}

/** A list is shown as one stack with its last screen on top; its component ids are the screen ids. */
export async function pushModalScreen(
  screen: string | readonly ModalStackEntry[],
  options?: Options,
  props?: Props,
) {
  // With a list, each entry brings its own props and options, and the `options` and `props`
  // arguments go unused. A single name gets no id of its own here.
  const children =
    typeof screen === 'string'
      ? [
          {
            component: {
              name: screen,
              options: { ...hiddenTopBar, ...options, ...modalOptions },
              passProps: { ...props },
            },
          },
        ]
      : screen.map((entry) => ({
          component: {
            id: entry.screenName,
            name: entry.screenName,
            options: { ...hiddenTopBar, ...entry.options, ...modalOptions },
            passProps: entry.screenProps,
          },
        }));
  return Navigation.showModal({ stack: { children } });
}
