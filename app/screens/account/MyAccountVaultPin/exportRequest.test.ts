/*
 * Checks the whole request built from a session, two devices, two types and a date range.
 */
import moment from 'moment';
import { expect, test } from 'vitest';
import { buildExportRequest } from './exportRequest';

test('asks for what was chosen, in its order, with the devices that the backend knows', () => {
  // Without a uuid the device has no thing, as with 'BB', which must be missing from thingsData.
  const device = (deviceAddress: string, uuid?: string) => ({
    device: { deviceAddress },
    deviceThing: uuid ? { uuid, vendor: 'QELO_DEVICE' as const, type: 'ZARQ_3' } : null,
  });
  const request = buildExportRequest(
    { token: 'secret', user: { id: '7', email: 'a@b.c' } },
    [device('AA', 'thing-1'), device('BB')],
    ['DEVICE', 'USER'],
    { startDate: moment('2025-09-12'), endDate: moment('2025-11-03T14:25:09') },
  );
  // The token stays out, id becomes userId, and the time of day is dropped from the end date.
  expect(request).toEqual({
    exportTypes: ['DEVICE', 'USER'],
    startDate: '12/09/2025',
    endDate: '03/11/2025',
    thingsData: [{ uuid: 'thing-1', MAC: 'AA' }],
    userData: { userId: '7', email: 'a@b.c' },
  });
});
