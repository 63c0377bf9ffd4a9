/*
 * Drives the banner watchers through the real store and reads back which overlays the navigation
 * holds. Each step dispatches a state, lets the navigation settle in shown, and compares the
 * overlay ids in order. The store outlives a test, so each test first sets the state it depends
 * on.
 */
import { act, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, it } from 'vitest';
import { Screens } from '#app/foundation/screens';
import { appActions, mssActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { Navigation, navigationControl } from '#platform/navigation';
import { BannerMss, BannerNetworkOffline } from './banners';

const shown = async () => {
  await act(() => navigationControl.settled());
  return navigationControl.tree().overlays.map(({ id }) => id);
};

// Overlays left by an earlier test would otherwise turn up in the lists compared below.
beforeEach(async () => {
  Navigation.registerComponent(Screens.BannerOverlay, async () => () => null);
  await act(() => Navigation.dismissAllOverlays());
});

it('tells once that the network is gone, and only takes away what it has shown', async () => {
  // Has the banner's component but another id, which proves that dismissing goes by id.
  await Navigation.showOverlay({ component: { id: 'another', name: Screens.BannerOverlay } });
  store.dispatch(appActions.setIsConnected(null));
  const watchers = (
    <Provider store={store}>
      <BannerNetworkOffline />
      <BannerNetworkOffline />
    </Provider>
  );
  render(watchers);
  // The steps build on one another: false adds a single banner although two watchers ask for the
  // same id, null leaves it standing, and true takes it away.
  for (const [isConnected, overlays] of [
    [null, ['another']],
    [true, ['another']],
    [false, ['another', 'banner-network-offline']],
    [null, ['another', 'banner-network-offline']],
    [true, ['another']],
  ] as const) {
    act(() => void store.dispatch(appActions.setIsConnected(isConnected)));
    expect(await shown()).toEqual(overlays);
  }
});

it('the cover of a payload run goes with the screen that watches the run', async () => {
  const { unmount } = render(
    <Provider store={store}>
      <BannerMss />
    </Provider>,
  );
  act(() => void store.dispatch(mssActions.setMssStatus('START')));
  expect(await shown()).toEqual(['MssOverlay']);
  // COMPLETE is still a status other than null, so the cover stays until the watcher unmounts.
  act(() => void store.dispatch(mssActions.setMssStatus('COMPLETE')));
  expect(await shown()).toEqual(['MssOverlay']);
  unmount();
  expect(await shown()).toEqual([]);
});
