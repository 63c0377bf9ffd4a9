/*
 * Renders the account screen while the user request stays pending, and checks that the spinner can
 * be closed, that closing it pops no screen, and that the logout button still brings up a dialog.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { tabsActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { tabIds } from '#app/navigation/tabIds';
import { getUserInfo } from '#app/services/backend/account';
import { Navigation } from '#platform/navigation';
import { MyAccount } from './MyAccount.screen';

vi.mock('#app/services/backend/account');

test('a backend that says nothing keeps nobody from logging out', async () => {
  // This promise never settles, so no answer can take the progressbar away during the test.
  vi.mocked(getUserInfo).mockReturnValue(new Promise(() => {}));
  const pop = vi.spyOn(Navigation, 'pop');
  store.dispatch(tabsActions.setHomeTabsIndex(tabIds.TAB_MORE_MENU));
  render(
    <Provider store={store}>
      <MyAccount componentId="account" tenant={{ country_iso: 'DE', urls: {} }} locale="en_DE" aemData={{}} />
    </Provider>,
  );
  await screen.findByRole('progressbar');
  // Several Close buttons may match; the last one in document order gets the click.
  fireEvent.click(screen.getAllByRole('button', { name: 'Close' }).at(-1) as HTMLElement);
  await vi.waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  expect(pop).not.toHaveBeenCalled();
  fireEvent.click(screen.getByRole('button', { name: 'LOGOUT' }));
  await screen.findByRole('dialog');
});
