/*
 * Exercises secureRecord through the app config and the user session, on a store that the tests
 * can empty or make unreadable. It covers merging, overlapping sets, failed reads, unparsable
 * entries and the removal of a record.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { secureStore } from '#platform/secureStore';
import { storeControl } from '#platform/storeControl';
import { getAppConfig, setAppConfig } from './appConfig';
import { SECURE_STORE_OPTIONS } from './secureRecord';
import { getUser, resetUser, setUser } from './userSession';

beforeEach(() => storeControl.clearAll());

describe('records of the secure store', () => {
  it('reads an absent record as none, without an error', async () => {
    expect(await getAppConfig()).toEqual([null, null]);
  });

  it('lays given fields over the stored ones, whole', async () => {
    await setAppConfig({ locale: 'de_DE', devices: [{ deviceAddress: 'A' }], branchIoParams: { a: 1 } });
    // The merge goes one level deep: the empty list and the null replace what was stored, while
    // `locale`, which is not given, stays.
    await setAppConfig({ devices: [], branchIoParams: null });
    expect(await getAppConfig()).toEqual([{ locale: 'de_DE', devices: [], branchIoParams: null }, null]);
  });

  it('keeps the fields of sets that overlap', async () => {
    // All three sets start before one has finished. If they did not wait for each other, each
    // could merge into the same empty record, and the last write would drop the others' fields.
    await Promise.all([
      setAppConfig({ locale: 'de_DE' }),
      setAppConfig({ sfmcInit: true }),
      setAppConfig({ acceptedSAV: false }),
    ]);
    expect(await getAppConfig()).toEqual([{ locale: 'de_DE', sfmcInit: true, acceptedSAV: false }, null]);
  });

  it('fails a set when the store cannot be read, and so keeps the record', async () => {
    await setAppConfig({ locale: 'de_DE', tenant: { tenantId: 'de' } });
    storeControl.failReads(true);
    const [result, error] = await setAppConfig({ sfmcInit: true });
    const [, readError] = await getAppConfig();
    // Reads have to work again before the record can be compared; it must be unchanged, since the
    // failed set stopped before writing.
    storeControl.failReads(false);
    expect([result, error, readError]).toEqual([null, expect.anything(), expect.anything()]);
    expect((await getAppConfig())[0]).toEqual({ locale: 'de_DE', tenant: { tenantId: 'de' } });
  });

  // The first entry is broken JSON; the other two parse, but to an array and a string, which are
  // no records. A get reports the error, whereas a set starts from an empty record.
  it.each(['{"locale":', '[1]', '"text"'])(
    'takes the unparsable entry %s for an empty one',
    async (entry) => {
      await secureStore.setItem('@AppConfig', entry, SECURE_STORE_OPTIONS);
      expect(await getAppConfig()).toEqual([null, expect.anything()]);
      expect(await setAppConfig({ locale: 'en_GB' })).toEqual([true, null]);
      expect(await getAppConfig()).toEqual([{ locale: 'en_GB' }, null]);
    },
  );
});

describe('the session', () => {
  it('keeps five orders and takes the user id for the id', async () => {
    await setUser({ token: 't', user: { userId: '42', orders: [1, 2, 3, 4, 5, 6, 7] } });
    // Null is stored like any other value, so both fields appear in the result, and the token and
    // user of the first set survive.
    await setUser({ plainPin: null, tenantUserId: null });
    expect(await getUser()).toEqual([
      {
        token: 't',
        user: { id: '42', userId: '42', orders: [1, 2, 3, 4, 5] },
        plainPin: null,
        tenantUserId: null,
      },
      null,
    ]);
    await resetUser();
    expect(await getUser()).toEqual([null, null]);
  });
});
