// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { keyedHash } from '#app/foundation/keyedHash';
import { resetUser, setUser } from '#app/foundation/userSession';
import { answer, startScriptedServer } from '#app/services/http/scriptedServer';
import { marketingSdk, sdkRecords } from '#platform/sdks';
import { getDevicesTrasformedDataCRM, getHashedSerialNumber } from './deviceReports';
import { SalesForceMarketingCloudHelper } from './SalesForceMarketingCloudHelper';

let server: Awaited<ReturnType<typeof startScriptedServer>>;
/**
 * Names of the recorded SDK calls in order, for checking what the helper did and did not do.
 */
const calls = () => sdkRecords.entries('marketing').map(({ call }) => call);

beforeAll(async () => {
  server = await startScriptedServer();
});
afterAll(() => server.close());

// Each test starts with a signed-in user, a market with push messages and the phone on the
// anonymous contact.
beforeEach(async () => {
  CurrentTenantHolder.set({ supported_services: ['SFMC_PUSH_NOTIFICATION'] });
  await setAppConfig({ sfmcUUID: 'my-qelo-sfmc-1' });
  await setUser({ token: 'T', plainPin: '1234', user: { id: '7', email: 'a@b.c' } });
  // Equals the stored `sfmcUUID`, so `saveSFMCToken` takes the phone for not yet identified.
  await marketingSdk.setContactKey('my-qelo-sfmc-1');
  server.received.length = 0;
  server.play = answer(200, { result: { code: 0 }, data: { contactId: 'contact' } });
  // Has to come last, as setting the contact key above would otherwise show up among the calls of
  // the test.
  sdkRecords.clear();
});

it('hashes serial numbers by PIN, or by user where the market wants it', async () => {
  expect(await getHashedSerialNumber('S1')).toBe(keyedHash('S1', '1234'));
  // With this service the key changes from the PIN `1234` to the user id `7`.
  CurrentTenantHolder.set({ supported_services: ['CRM_CUSTOMERID_HASHING'] });
  expect(await getHashedSerialNumber('S1')).toBe(keyedHash('S1', '7'));
  await resetUser();
  // Without a session there is neither PIN nor id to hash with.
  expect(await getHashedSerialNumber('S1')).toBe('');
});

it('lists the paired devices', async () => {
  const device = {
    deviceAddress: 'A',
    serialNumber: 'S1',
    type: 'Zarq3',
    firmwareMajor: 1,
    firmwareMinor: 2,
  };
  // Major 1, minor 2 and revision 3 are joined to `1.2.3`, the 31 is passed through as the
  // payload, and the missing name becomes an empty text.
  const records = await getDevicesTrasformedDataCRM([{ ...device, swRevision: 3 }], 31);
  const serialNumber = keyedHash('S1', '1234');
  expect(records).toEqual([
    { displayName: '', serialNumber, type: 'Zarq3', firmwareVersion: '1.2.3', payload: 31 },
  ]);
});

it('takes the phone from the anonymous contact to the user and back', async () => {
  await new SalesForceMarketingCloudHelper().initSFMCSDK();
  expect((await getAppConfig())[0]?.sfmcInit).toBe(true);
  await new SalesForceMarketingCloudHelper().saveSFMCToken();
  expect(await marketingSdk.getContactKey()).toBe('contact');
  expect(await marketingSdk.isPushEnabled()).toBe(true);
  // The one request is the contact lookup, with the `@` of the email encoded.
  expect(server.received.map(({ url }) => url)).toEqual(['/v1.0/users/salesforceId?email=a%40b.c']);

  sdkRecords.clear();
  await new SalesForceMarketingCloudHelper().saveSFMCToken();
  // The contact is known by now, so only the token is renewed.
  expect(calls()).toEqual(['requestSystemToken']);
  // The list was not emptied in between, so a length of 1 proves that no second lookup was made.
  expect(server.received).toHaveLength(1);

  await new SalesForceMarketingCloudHelper().deleteSFMCToken();
  expect(await marketingSdk.getContactKey()).toBe('my-qelo-sfmc-1');
  expect(await marketingSdk.isPushEnabled()).toBe(false);
});

it('leaves the contact alone when the backend does not know it', async () => {
  // The failed lookup ends `identifyContact` before it can set a contact or enable push.
  server.play = answer(500, '');
  await new SalesForceMarketingCloudHelper().saveSFMCToken();
  expect(calls()).not.toContain('setContactKey');
  expect(calls()).not.toContain('enablePush');
});

it('does nothing in markets without the service', async () => {
  // A tenant without listed services makes `pushTenant` return null, so none of the three methods
  // touches the SDK.
  CurrentTenantHolder.set({});
  const helper = new SalesForceMarketingCloudHelper();
  await helper.initSFMCSDK();
  await helper.saveSFMCToken();
  await helper.deleteSFMCToken();
  expect(calls()).toEqual([]);
});
