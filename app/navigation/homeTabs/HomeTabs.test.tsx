import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { expect, it, vi } from 'vitest';
import { AEMComponent } from '#app/content/aem/AEMComponent';
import { setAppConfig } from '#app/foundation/appConfig';
import { TabsPropsHolder } from '#app/foundation/holders/TabsPropsHolder';
import { Screens } from '#app/foundation/screens';
import { store } from '#app/foundation/store/store';
import { setUser } from '#app/foundation/userSession';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { Navigation } from '#platform/navigation';
import { sdkRecords } from '#platform/sdks';
import { tabIds } from '../tabIds';
import { HomeTabs } from './HomeTabs';

/**
 * Prints only the props that HomeTabs adds for the account and the store locator, so their arrival
 * can be seen as text.
 */
const Scene = ({ fullName = '', url = '' }) => <Text>{`${fullName}${url}`}</Text>;

/**
 * Keeps the analytics calls that log a 'click' and reduces each to its target, in the order of the
 * calls.
 */
const clicks = () =>
  sdkRecords
    .entries('analytics')
    .flatMap(({ call, args }) => (call === 'logEvent' && args[0] === 'click' ? [args[1]] : []))
    .map((params) => (params as { target?: string }).target);

it('shows the device first; presses and jumps change the tab, tell the host and are reported', async () => {
  await setAppConfig({ tenant: { tenantId: 'DE' } });
  await setUser({ token: 't', user: { id: '1', firstName: 'Anna', lastName: 'Winter' } });
  const onTabChange = vi.fn();
  const tenant = {
    country_iso: 'DE',
    navbar_android: ['ACCOUNT', 'LOYALTY', 'STORE_LOCATOR'],
    urls: { WEBVIEW_STORE_LOCATOR: 'http://stores' },
  };
  const { unmount } = render(
    <Provider store={store}>
      <HomeTabs
        componentId="home"
        locale="de_DE"
        tenant={tenant}
        aemData={{ HOME_MENU_ACCOUNT: new AEMComponent({ text: 'Konto' }) }}
        onTabChange={onTabChange}
        scenes={{
          [tabIds.TAB_DEVICE]: Scene,
          [tabIds.TAB_MY_ACCOUNT]: Scene,
          [tabIds.TAB_STORE_LOCATOR]: Scene,
          [tabIds.TAB_LOYALTY]: Scene,
        }}
      />
    </Provider>,
  );
  const activeTab = () => store.getState().tabs.homeTabsIndex;
  expect(activeTab()).toBe(tabIds.TAB_DEVICE);

  fireEvent.click(screen.getByRole('tab', { name: 'Konto' }));
  await waitFor(() => expect(activeTab()).toBe(tabIds.TAB_MY_ACCOUNT));
  await screen.findByText('Anna Winter');

  // Taken once and used for three jumps, so it also proves that an old jumpTo still compares with
  // the current index.
  const { jumpTo } = TabsPropsHolder.get()?.homeTabs ?? {};
  act(() => jumpTo?.(tabIds.TAB_LOYALTY));
  act(() => jumpTo?.(tabIds.TAB_LOYALTY));
  act(() => jumpTo?.(tabIds.TAB_POD_TRACKER));
  expect(activeTab()).toBe(tabIds.TAB_DEVICE);
  // The tabs are loyalty, store locator, device, account, at 0 to 3. The press gives 3 and the
  // first jump 0; the repeated jump changes nothing, and the pod tracker, which this market lacks,
  // leads to the device at 2.
  expect(onTabChange.mock.calls.map(([{ index }]) => index)).toEqual([3, 0, 2]);
  await waitFor(() => expect(clicks()).toEqual(['account', 'orbelclub', 'home']));

  unmount();
  expect(TabsPropsHolder.get()).toBeNull();
});

// The last case returns an Error as the property's value instead of throwing it; it is not an open
// answer, so no tutorial follows.
it.each([
  ['unchecked', [Screens.PodTracker_Tutorial]],
  [null, [Screens.PodTracker_Tutorial]],
  ['accepted', []],
  [new Error('no such property'), []],
])('the pod tracker is introduced at a visit while its property is %s', async (seen, shown) => {
  const getProperties = vi.spyOn(ThingsHelper.prototype, 'getProperties').mockResolvedValue([seen]);
  // The spy is shared by the cases, so the calls of the case before are cleared.
  const showModal = vi.spyOn(Navigation, 'showModal').mockReset().mockResolvedValue('');
  const { unmount } = render(
    <Provider store={store}>
      <HomeTabs
        componentId="home"
        locale="de_DE"
        tenant={{ navbar_android: ['POD_TRACKER'], urls: {} }}
        aemData={{}}
        scenes={{ [tabIds.TAB_DEVICE]: Scene, [tabIds.TAB_POD_TRACKER]: Scene }}
      />
    </Provider>,
  );
  act(() => TabsPropsHolder.get()?.homeTabs?.jumpTo(tabIds.TAB_POD_TRACKER));
  // Waits for the very promise that the component awaits; the empty act then lets the steps after
  // it run, without which an unwanted tutorial could go unnoticed.
  await getProperties.mock.results.at(-1)?.value;
  await act(async () => {});
  const names = showModal.mock.calls.flatMap(([layout]) =>
    'stack' in layout ? layout.stack.children.map(({ component }) => component.name) : [],
  );
  expect(names).toEqual(shown);
  unmount();
});
