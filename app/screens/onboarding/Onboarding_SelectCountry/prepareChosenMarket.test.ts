/*
 * Runs the whole preparation of a chosen market against a mocked backend, with the real
 * configuration, holders and store behind it. The failing cases check that neither the
 * configuration nor the tenant holder has received a market, since storing may begin only once
 * details and texts are there. The last case follows a success through to each place that later
 * screens read.
 */
import { expect, it, vi } from 'vitest';
import { getAssets, setAssets } from '#app/content/downloads/assetDates';
import { getAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { store } from '#app/foundation/store/store';
import { getTenantDetails } from '#app/services/backend/tenants';
import { prepareChosenMarket } from './prepareChosenMarket';

/**
 * Hoisted because vi.mock is moved above the imports, where an ordinary constant would not exist
 * yet.
 */
const requestContent = vi.hoisted(() => vi.fn());
// Only the request is replaced; the module's other exports, such as originOf, stay real.
vi.mock('#app/content/contentRequest', async (load) => ({ ...(await load<object>()), requestContent }));
vi.mock('#app/services/backend/tenants', () => ({ getTenantDetails: vi.fn() }));
vi.mock('#app/content/skins/loadThemes', () => ({
  loadThemes: vi.fn(),
  // The skins never come: nobody is held up by them.
  loadRemoteJSONThemes: () => new Promise(() => {}),
}));

const choice = { tenant: { tenantId: 'CA-ON' }, locale: 'fr_CA', postalCode: 'K1A 0B1' };

it.each([
  ['fails', [null, new Error('offline')]],
  ['has no data', [{}, null]],
] as const)('stores nothing when the configuration %s', async (_, answer) => {
  vi.mocked(getTenantDetails).mockResolvedValue([...answer]);
  // A missing configuration comes back as an error in the pair, while the bad texts further down
  // make the call reject.
  const [, error] = await prepareChosenMarket(choice);
  expect(error).toBeInstanceOf(Error);
  expect((await getAppConfig())[0]?.tenant).toBeUndefined();
  expect(CurrentTenantHolder.get()).toBeNull();
});

/**
 * The soft age gate is not among the services, which is why acceptedSAV is expected to be true
 * below.
 */
const tenant = {
  tenantId: 'CA-ON',
  country_iso: 'CA',
  supported_services: ['ONBOARDING_AV_YOTI'],
  urls: { fr_CA: { AEM: 'http://texts/fr.json' } },
};
const french = { language: 'fr', pages: [{ pageName: 'login' }] };

// The third document is well formed but has only "en", while the locale fr_CA looks for "fr".
it.each([
  ['are refused', () => Promise.reject(new Error('503'))],
  ['are broken', async () => '<html>'],
  ['lack the language', async () => ({ siteName: 'ca', languages: [{ ...french, language: 'en' }] })],
])('stores nothing when the texts %s', async (_, request) => {
  vi.mocked(getTenantDetails).mockResolvedValue([{ data: tenant }, null]);
  requestContent.mockImplementation(request);
  await expect(prepareChosenMarket(choice)).rejects.toThrow();
  expect((await getAppConfig())[0]?.tenant).toBeUndefined();
  expect(CurrentTenantHolder.get()).toBeNull();
});

it('makes the market the current one, with its texts and without the films of another language', async () => {
  // A stored film date that must be gone afterwards, because the locale stored before is not
  // fr_CA.
  await setAssets({ 'Landing.mp4': '2021-12-16T21:22:54.655Z' });
  // Only the timeouts are faked, so other timers and promises run as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.mocked(getTenantDetails).mockResolvedValue([{ data: tenant }, null]);
  requestContent.mockResolvedValue({ siteName: 'ca', languages: [french] });
  const outcome = prepareChosenMarket(choice);
  // Twenty seconds go well past the five that the skins are given, so the preparation continues
  // without them.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(await outcome).toEqual([true, null]);
  vi.useRealTimers();
  expect((await getAppConfig())[0]).toMatchObject({ tenant, locale: 'fr_CA', acceptedSAV: true });
  expect(CurrentTenantHolder.get()).toEqual(tenant);
  // Null shows that the dates were reset, so the films count as not yet downloaded.
  expect((await getAssets())[0]).toBeNull();
  expect(AgeVerificationHolder.getRegistrationData()).toMatchObject({ postalCode: 'K1A 0B1' });
  expect(store.getState().aem).toMatchObject({ locale: 'fr_CA', languages: [{ language: 'fr' }] });
});
