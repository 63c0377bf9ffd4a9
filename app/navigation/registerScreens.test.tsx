/*
 * Registers a single probe component under a real screen key, takes the factory that the
 * navigation received, and renders what it returns. The probe prints its props as JSON, which
 * shows what the wrappers of that key supplied.
 */
import { render, screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { type ScreenKey, Screens } from '#app/foundation/screens';
import { aemActions } from '#app/foundation/store/actions';
import { persistor, store, useAppSelector } from '#app/foundation/store/store';
import { Navigation } from '#platform/navigation';
import { registerScreens } from './registerScreens';

/** Writes down what it was given, and proves that the store is there. */
function Probe(props: Record<string, unknown>) {
  // Throws if no store provider lies above it, so every row also tests the outermost wrapper.
  const locale = useAppSelector(({ aem }) => aem.locale);
  return (
    <output>{JSON.stringify({ ...props, aemData: props.aemData && 'texts', fromStore: locale })}</output>
  );
}

const urls = { de_DE: { AEM: 'german' }, en_GB: { AEM: 'english' } };

// The keys stand for different wrapper groups: Landing and Login get market and texts, WebView
// only the market, and the country choice neither.
it.each<[string, ScreenKey, string, object]>([
  ['the addresses of its locale', 'Landing', 'de_DE', { tenant: { urls: urls.de_DE }, aemData: 'texts' }],
  ['all addresses when its locale has none', 'Login', 'fr_CA', { tenant: { urls }, aemData: 'texts' }],
  ['no texts when it needs none', 'WebView', 'de_DE', { tenant: { urls: urls.de_DE } }],
  ['neither market nor texts before there is one', 'Onboarding_SelectCountry', 'de_DE', {}],
])('a screen gets %s', async (_, key, locale, given) => {
  await persistor.whenRestored();
  store.dispatch(aemActions.setLocale(locale));
  CurrentTenantHolder.set({ urls });
  const register = vi.spyOn(Navigation, 'registerComponent');
  registerScreens({ [key]: async () => Probe });
  const [id, factory] = register.mock.lastCall ?? [];
  expect(id).toBe(Screens[key]);

  const Screen = await factory?.();
  // Two calls must give the very same component; a new one would make React mount the screen
  // afresh.
  expect(await factory?.()).toBe(Screen);
  if (!Screen) return;
  // The 'x' values must not survive: the wrapper's own tenant and locale have to win over props
  // passed from outside.
  const { unmount } = render(
    <Screen componentId="1" {...('tenant' in given && { tenant: 'x', locale: 'x' })} />,
  );
  await waitFor(() => screen.getByRole('status'));
  expect(JSON.parse(screen.getByRole('status').textContent ?? '')).toEqual({
    componentId: '1',
    fromStore: locale,
    ...('tenant' in given && { locale }),
    ...given,
  });
  // Takes the output away so that the next row finds just one status element.
  unmount();
});
