/*
 * Drives the navigation through its public operations on a mounted phone and compares three views
 * of the result: the order of mounts and appearances in `log`, the ids in the tree, and the text
 * in layers that are not inert. The phone is mounted anew for each test, while the log and the
 * navigation's own module state are shared. So the setup registers the probe screen again, and the
 * teardown lets pending operations finish, unmounts and empties the log.
 */
import { act } from '@testing-library/react';
import { useEffect, useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { backKey } from './backKey';
import { mountNavigation, Navigation, navigationControl, useNavigationAppear } from './navigation';
import type { ComponentLayout } from './navigationTypes';
import { touchPause } from './touchPause';

const log: string[] = [];
let page: HTMLElement;
let stop: (() => void)[] = [];

type ScreenProps = { componentId: string; label?: string };

function Probe({ componentId, label = componentId }: ScreenProps) {
  const [count, setCount] = useState(0);
  // The text tells both how often a screen appeared and whether its state survived: an appearance
  // adds 1 and a click 10, so appearing, being clicked and appearing again gives 1 + 10 + 1 = 12.
  useNavigationAppear(componentId, { onAppear: () => setCount((value) => value + 1) });
  useEffect(() => {
    log.push(`mount ${label}`);
    return () => void log.push(`unmount ${label}`);
  }, [label]);
  return (
    <button type="button" onClick={() => setCount((value) => value + 10)}>
      {label}:{count}
    </button>
  );
}

/**
 * The id doubles as the label, so log entries and button texts name the screen; `passProps` come
 * last and may replace the label.
 */
const screen = (id: string, passProps = {}): ComponentLayout => ({
  component: { id, name: 'Probe', passProps: { label: id, ...passProps } },
});
/** An overlay that leaves the touches beside it to the screen below. */
const passing = (id: string): ComponentLayout => ({
  component: { ...screen(id).component, options: { overlay: { interceptTouchOutside: false } } },
});
const root = (...children: ComponentLayout[]) => ({ root: { stack: { children } } });
const noAnimation = {
  animations: { showModal: { enabled: false }, dismissModal: { enabled: false } },
};

/**
 * Waiting inside `act` lets React apply the updates and run the effects before the next
 * expectation looks at them.
 */
const does = async (operation: () => Promise<unknown>) =>
  act(async () => {
    await operation();
  });
/**
 * Each stack becomes one string, bottom screen first, so a modal with a pushed screen reads `modal
 * detail`.
 */
const ids = () => {
  const tree = navigationControl.tree();
  const names = (list: { id: string }[]) => list.map(({ id }) => id).join(' ');
  return { root: names(tree.root), modals: tree.modals.map(names), overlays: names(tree.overlays) };
};
/** What somebody can see and use, front layer only. */
const usable = () =>
  [...page.querySelectorAll('[data-screen]')]
    .filter((element) => !element.closest('[inert]'))
    .map((element) => element.textContent);
/**
 * Hands out the log and empties it, so a check sees only what came after the previous one; a bare
 * call throws away the steps of the preparation.
 */
const events = () => log.splice(0);

beforeEach(() => {
  page = document.body.appendChild(document.createElement('div'));
  Navigation.setDefaultOptions(noAnimation);
  Navigation.registerComponent('Probe', () => Probe);
  const listeners = Navigation.events();
  // In the log, `+` marks a screen that came into view, `-` one that left it, and `closed` a
  // dismissed modal.
  const subscriptions = [
    listeners.registerComponentDidAppearListener(({ componentId }) => log.push(`+${componentId}`)),
    listeners.registerComponentDidDisappearListener(({ componentId }) => log.push(`-${componentId}`)),
    listeners.registerModalDismissedListener(({ componentId }) => log.push(`closed ${componentId}`)),
  ];
  act(() => {
    stop = [mountNavigation(page), ...subscriptions.map(({ remove }) => remove)];
  });
});

afterEach(async () => {
  await does(async () => {
    // An operation still waiting for its turn would otherwise change the tree after the phone is
    // gone, or during the next test.
    await navigationControl.settled();
    for (const step of stop) step();
  });
  page.remove();
  // Unmounting the probes writes to the log as well, and those entries must not reach the next
  // test.
  events();
});

test('a pushed screen covers the one below, which keeps its state and appears again after the pop', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  act(() => page.querySelector('button')?.click());
  expect(events()).toEqual(['mount home', '+home']);

  await does(() => Navigation.push('home', screen('detail')));
  expect(events()).toEqual(['mount detail', '-home', '+detail']);
  expect(usable()).toEqual(['detail:1']);

  await does(() => Navigation.pop('detail'));
  expect(events()).toEqual(['unmount detail', '-detail', '+home']);
  expect(usable()).toEqual(['home:12']);
});

test('two quick presses open a screen once', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  // Without an id the name identifies the request: both pushes ask for `home Probe`, so the second
  // gets the promise of the first. The root then holds 2 screens and there is 1 modal.
  const detail = { component: { name: 'Probe' } };
  const twice = (open: () => Promise<unknown>) => does(() => Promise.all([open(), open()]));
  await twice(() => Navigation.push('home', detail));
  await twice(() => Navigation.showModal(detail));
  const { root: stack, modals } = navigationControl.tree();
  expect([stack.length, modals.length]).toEqual([2, 1]);
});

test('a modal that was on its way to the old root can be opened over the new one', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  // All three are asked for in the same turn. The new root makes the first modal give up, and it
  // also forgets the openings under way, so the second request for `help` starts afresh instead of
  // sharing the abandoned one.
  await does(() =>
    Promise.all([
      Navigation.showModal(screen('help')),
      Navigation.setRoot(root(screen('landing'))),
      Navigation.showModal(screen('help')),
    ]),
  );
  expect(ids()).toMatchObject({ root: 'landing', modals: ['help'] });
});

test('the lower screens of a stack are mounted when first revealed, and stay', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  const children = [screen('feature'), screen('optIn'), screen('tutorial')];
  await does(() => Navigation.showModal({ stack: { children } }));
  // Only the top screen of a layout is drawn; `feature` and `optIn` are in the stack but have not
  // been mounted.
  expect(events()).toEqual(['mount home', '+home', 'mount tutorial', '-home', '+tutorial']);

  await does(() => Navigation.pop('tutorial'));
  expect(events()).toEqual(['unmount tutorial', 'mount optIn', '-tutorial', '+optIn']);
  await does(() => Navigation.push('optIn', screen('tutorial')));
  events();
  await does(() => Navigation.popTo('feature'));
  expect(ids().modals).toEqual(['feature']);
  // A count of 1 shows that `feature` appeared for the first time now, though it was in the stack
  // from the start.
  expect(usable()).toEqual(['feature:1']);
});

test('popToRoot leaves the first screen; the last screen of a stack is never popped', async () => {
  await does(() => Navigation.setRoot(root(screen('home'), screen('second'), screen('third'))));
  await does(() => Navigation.popToRoot('third'));
  // Taking out `home` would leave an empty stack, and a shortening that keeps nothing is ignored.
  await does(() => Navigation.pop('home'));
  expect(ids().root).toBe('home');
});

test('a covered screen can be taken out without the one in view noticing', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  await does(() => Navigation.push('home', screen('second')));
  await does(() => Navigation.push('second', screen('third')));
  events();
  // A pop takes out just the screen with this id, so `third` stays on top and no appearance or
  // disappearance is due.
  await does(() => Navigation.pop('second'));
  expect(ids().root).toBe('home third');
  expect(events()).toEqual(['unmount second']);
});

test('a closed modal is reported by its top screen, and the screen below appears again', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  await does(() => Navigation.showModal(screen('choose')));
  await does(() => Navigation.push('choose', screen('pair')));
  events();
  // The id of the lower screen is enough to find the whole stack, while the report names its top
  // screen, `pair`.
  await does(() => Navigation.dismissModal('choose'));
  expect(events()).toEqual(['unmount choose', 'unmount pair', '-pair', '+home', 'closed pair']);
  expect(usable()).toEqual(['home:2']);
});

test('a lower modal can be closed under another one, and unknown ids do no harm', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  await does(() => Navigation.showModal(screen('lower')));
  await does(() => Navigation.showModal(screen('upper')));
  events();
  await does(() => Navigation.dismissModal('lower'));
  expect(events()).toEqual(['unmount lower', 'closed lower']);
  // `lower` is gone by now and `home` lies in the root, not in a modal. Each call finds nothing to
  // change and still resolves; the late screen is loaded but has no stack to go to.
  await does(async () => {
    await Navigation.dismissModal('lower');
    await Navigation.dismissModal('home');
    await Navigation.pop('lower');
    await Navigation.popTo('lower');
    await Navigation.push('lower', screen('late'));
    await Navigation.dismissOverlay('lower');
  });
  expect(ids()).toEqual({ root: 'home', modals: ['upper'], overlays: '' });
  // The count is still 1, so the upper modal never left the view while the one below it was
  // closed.
  expect(usable()).toEqual(['upper:1']);
});

test('closing all modals shows none of those in between', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  for (const id of ['first', 'second', 'third']) await does(() => Navigation.showModal(screen(id)));
  events();
  await does(() => Navigation.dismissAllModals());
  // Without the unmounts the rest shows that `second` and `first` never came into view: the modals
  // behind the front one are removed before it is closed, and the reports run from front to back.
  const seen = events().filter((entry) => !entry.startsWith('unmount'));
  expect(seen).toEqual(['-third', '+home', 'closed third', 'closed second', 'closed first']);
});

test('a new root replaces stacks, modals and their back listeners, but no overlay', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  await does(() => Navigation.showModal(screen('modal')));
  await does(() => Navigation.showOverlay(passing('banner')));
  let asked = 0;
  backKey.addListener(() => {
    asked += 1;
    return true;
  });
  expect(backKey.press()).toBe(true);
  expect(asked).toBe(1);

  await does(() => Navigation.setRoot(root(screen('landing'))));
  expect(ids()).toEqual({ root: 'landing', modals: [], overlays: 'banner' });
  await does(() => Navigation.dismissOverlay('banner'));
  // One root screen and no modal leave nothing to go back to, so `false` together with the
  // unchanged count shows that the old listener was not asked.
  expect(backKey.press()).toBe(false);
  expect(asked).toBe(1);
});

test('overlays: one for an id, the screen below stays in view, and touches go through if asked for', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  events();
  await does(() => Navigation.showOverlay(passing('banner')));
  // An overlay whose id is already shown is not added again, hence the single mount below.
  await does(() => Navigation.showOverlay(passing('banner')));
  expect(events()).toEqual(['mount banner', '+banner']);
  expect(usable()).toEqual(['home:1', 'banner:1']);

  await does(() => Navigation.showOverlay(screen('update')));
  expect(usable()).toEqual(['banner:1', 'update:1']);
  // With a lone root screen `goBack` would return false, so `true` means that the key was used up
  // while the overlay lay on top.
  expect(backKey.press()).toBe(true);
  expect(ids().root).toBe('home');
});

test("the screen's own id wins over one in its props, and free ids come from one counter", async () => {
  // There is no `id` here, so the counter supplies one. It is handed over after the screen's own
  // props and thus replaces `other`.
  const free: ComponentLayout = { component: { name: 'Probe', passProps: { componentId: 'other' } } };
  const first = await act(() => Navigation.setRoot({ root: free }));
  expect(first).toMatch(/^Component\d+$/);
  expect(usable()).toEqual([`${first}:1`]);
  const second = await act(() => Navigation.showOverlay(free));
  // `Component` has 9 letters, so `slice(9)` leaves the number: `Component7` must be followed by
  // `Component8`.
  expect(Number(second.slice(9))).toBe(Number(first.slice(9)) + 1);
});

test('the old screen stays usable until the new one has loaded, and operations keep their order', async () => {
  let arrive: () => void = () => undefined;
  const loading = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  Navigation.registerComponent('Slow', async () => {
    await loading;
    return Probe;
  });
  await does(() => Navigation.setRoot(root(screen('home'))));
  const slow: ComponentLayout = { component: { id: 'slow', name: 'Slow' } };
  // Both are asked for before the code has arrived. The pop waits behind the push; run at once, it
  // would find no `slow` in the tree and do nothing.
  const pushed = Navigation.push('home', slow);
  const popped = Navigation.pop('slow');
  await act(async () => undefined);
  expect(usable()).toEqual(['home:1']);
  events();
  await does(async () => {
    arrive();
    await Promise.all([pushed, popped]);
  });
  expect(events()).toEqual(['mount slow', '-home', '+slow', 'unmount slow', '-slow', '+home']);
});

test('a new root does not wait for a screen that never arrives', async () => {
  Navigation.registerComponent('Lost', () => new Promise(() => undefined));
  await does(() => Navigation.setRoot(root(screen('home'))));
  // Not awaited, because this push ends only at the load limit or when a newer root is asked for.
  // Without the second way out, the root below would wait behind it for 5 seconds.
  void Navigation.push('home', { component: { name: 'Lost' } });
  await does(() => Navigation.setRoot(root(screen('landing'))));
  expect(usable()).toEqual(['landing:1']);
});

test('the back key asks the newest listener first, then pops, then closes the modal, then gives up', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  await does(() => Navigation.showModal(screen('modal')));
  await does(() => Navigation.push('modal', screen('detail')));
  const asked: string[] = [];
  const older = backKey.addListener(() => {
    asked.push('older');
    return false;
  });
  const newer = backKey.addListener(() => {
    asked.push('newer');
    // True only for the first press, which ends there. At the second press the list already has 2
    // entries, so the older listener is asked too, and then `detail` is popped.
    return asked.length === 1;
  });
  const press = () =>
    does(() => {
      backKey.press();
      // The back key starts a pop or a dismissal without waiting for it, so the press counts as
      // done only when the queue is empty.
      return navigationControl.settled();
    });
  await press();
  expect(ids().modals).toEqual(['modal detail']);
  await press();
  expect(asked).toEqual(['newer', 'newer', 'older']);
  expect(ids().modals).toEqual(['modal']);
  older.remove();
  newer.remove();
  await press();
  expect(ids().modals).toEqual([]);
  expect(backKey.press()).toBe(false);
});

test('the focus goes into a new screen and back to where it was', async () => {
  await does(() => Navigation.setRoot(root(screen('home'))));
  const button = page.querySelector('button');
  button?.focus();
  await does(() => Navigation.showModal(screen('modal')));
  // The focus lands on the element of the screen itself, not on the button inside it.
  expect(document.activeElement?.getAttribute('data-screen')).toBe('modal');
  await does(() => Navigation.dismissModal('modal'));
  // It is the very same element, so the home screen was kept under the modal and not built again.
  expect(document.activeElement).toBe(button);
});

test('a screen that does not arrive holds up no other, says so, and is drawn as soon as it comes', async () => {
  vi.useFakeTimers();
  const quick = (operation: () => Promise<unknown>) =>
    act(async () => {
      const done = operation();
      // This matches the load limit. The screens start loading when they are asked for, not when
      // their turn comes, so one stretch of 5 seconds covers them all.
      await vi.advanceTimersByTimeAsync(5000);
      await done;
    });
  let arrive: (component: typeof Probe) => void = () => undefined;
  const arriving = new Promise<typeof Probe>((resolve) => {
    arrive = resolve;
  });
  const load = vi.fn(() => arriving);
  // The first call, made for the banner, fails at once; later calls get the promise that stays
  // open until `arrive`.
  load.mockRejectedValueOnce(new Error('offline'));
  Navigation.registerComponent('Slow', load);
  await quick(() => Navigation.setRoot(root(screen('home'))));
  await quick(async () => {
    void Navigation.showOverlay({ component: { ...passing('banner').component, name: 'Slow' } });
    void Navigation.push('home', { component: { id: 'slow', name: 'Slow' } });
    await Navigation.showModal(screen('help'));
  });
  expect(ids()).toEqual({ root: 'home slow', modals: ['help'], overlays: 'banner' });
  await quick(() => Navigation.dismissModal('help'));
  // The late screen offers another try, while the banner, which lets touches through, stays
  // without text.
  expect(usable()).toEqual([expect.stringContaining('Try again'), '']);
  await act(async () => arrive(Probe));
  expect(usable()).toEqual(['slow:1', 'banner:1']);
  // The clock is shared by all tests here, so the real one has to be back before the next begins.
  vi.useRealTimers();
});

test('what has just come into view takes no touch for a moment; a banner holds back none', async () => {
  const isPaused = () => page.querySelector('.phone-touch-pause') !== null;
  vi.useFakeTimers();
  touchPause.begin();
  await does(() => Navigation.setRoot(root(screen('home'))));
  // Any pause from the start has to be over before the banner comes, or the check after it could
  // not tell the two apart.
  act(() => void vi.advanceTimersByTime(1000));
  await does(() => Navigation.showOverlay(passing('banner')));
  expect(isPaused()).toBe(false);
  for (const change of [
    () => Navigation.push('home', screen('next')),
    () => Navigation.pop('next'),
    () => Navigation.setRoot(root(screen('landing'))),
  ]) {
    await does(change);
    expect(isPaused()).toBe(true);
    // A second is longer than the pause, so each change begins with touches allowed again.
    act(() => void vi.advanceTimersByTime(1000));
    expect(isPaused()).toBe(false);
  }
  vi.useRealTimers();
});
