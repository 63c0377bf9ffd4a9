/*
 * Renders Landing with different sets of market addresses, presses one of its buttons and checks
 * which screen is opened and with which url. Navigation's push and showModal are mocked, so the
 * target is read out of the layout handed to them.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, it, vi } from 'vitest';
import { AEMComponent } from '#app/content/aem/AEMComponent';
import { Screens } from '#app/foundation/screens';
import { store } from '#app/foundation/store/store';
import { Navigation } from '#platform/navigation';
import type { Layout } from '#platform/navigationTypes';
import { Landing } from './Landing.screen';

const button = (ctaLabel: string) => new AEMComponent({ ctaItems: [{ ctaLabel }] });
const aemData = { USER_CHOICE_BTN_CREATE: button('Create'), USER_CHOICE_BTN_LOGIN: button('Log in') };

/**
 * Finds the component in either form of layout, the first child of a stack or the layout itself;
 * without a layout both values are undefined.
 */
const shownBy = (layout?: Layout) => {
  const { name, passProps } =
    (layout && 'stack' in layout ? layout.stack.children[0] : layout)?.component ?? {};
  return [name, passProps?.url];
};

it.each([
  [
    'the app itself',
    'Create',
    { WEBVIEW_SIGNUP: '', WEBVIEW_LOGIN: 'http://in' },
    Screens.CreateAccount_Email,
  ],
  ['the web', 'Create', { WEBVIEW_SIGNUP: 'http://up' }, Screens.InAppBrowserView, 'http://up'],
  ['the app itself', 'Log in', { WEBVIEW_SIGNUP: 'http://up' }, Screens.Login],
  ['the web', 'Log in', { WEBVIEW_LOGIN: 'http://in' }, Screens.InAppBrowserView, 'http://in'],
])('leads through %s on "%s" where the market has %o', (_, press, urls, name, url?: string) => {
  // mockReset drops the calls of the row before, which lastCall would otherwise still return.
  const push = vi.spyOn(Navigation, 'push').mockReset().mockResolvedValue('');
  const showModal = vi.spyOn(Navigation, 'showModal').mockReset().mockResolvedValue('');
  const { unmount } = render(
    <Provider store={store}>
      <Landing componentId="landing" locale="en_GB" tenant={{ urls }} aemData={aemData} />
    </Provider>,
  );
  fireEvent.click(screen.getByRole('button', { name: press }));
  expect(shownBy(push.mock.lastCall?.[1] ?? showModal.mock.lastCall?.[0])).toEqual([name, url]);
  unmount();
});
