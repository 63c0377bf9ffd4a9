/*
 * Drives the address search with mocked service calls and looks at the last state it reported. The
 * order of calls matters: `type` must come before `search`, which otherwise returns without
 * asking, and `choose` ends the typing again.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { AddressAnswer, AddressItem } from '#app/services/backend/addresses';
import { type AddressState, createAddressSearch } from './addressSearch';

/**
 * Any type other than "Address" makes an item a group, so choosing this one lists its houses.
 */
const street = { Id: 's', Text: 'Gartenstraße', Description: 'Berlin', Type: 'Street' };
const house = { Id: 'h', Text: 'Gartenstraße 7', Description: 'Berlin', Type: 'Address' };
const details = { Id: 'h', City: 'Berlin' };

const doSearchAddress = vi.fn<(...question: unknown[]) => Promise<AddressAnswer>>();
const getAddressDetails = vi.fn<(id: string) => Promise<AddressAnswer>>();
const showFailure = vi.fn();
/**
 * Filled by `onState`, which runs at the first change and not at creation; before that it holds
 * the previous test's state.
 */
let state: AddressState;

const start = () =>
  createAddressSearch(
    { address: '', addressObject: null },
    {
      country: 'DE',
      doSearchAddress,
      getAddressDetails,
      report: () => undefined,
      showFailure,
      onState: (next) => {
        state = next;
      },
    },
  );

beforeEach(() => {
  // Also removes the rejections and empty answers that an earlier test set, so the defaults below
  // hold again.
  vi.resetAllMocks();
  doSearchAddress.mockResolvedValue({ Items: [house] });
  getAddressDetails.mockResolvedValue({ Items: [details] });
});

it('leads from a street to one of its houses, and forgets it when the text changes', async () => {
  const search = start();
  search.type();
  await search.search('garten');
  expect(await search.choose(street)).toBeNull();
  // 8 is the search's own limit, and "s" restricts the list to the chosen street.
  expect(doSearchAddress).toHaveBeenLastCalledWith('Gartenstraße', 'DE', 8, 's');
  expect(getAddressDetails).not.toHaveBeenCalled();

  expect(await search.choose(house)).toBe('Gartenstraße 7 Berlin');
  expect(state).toMatchObject({ results: null, searching: false, addressObject: details });
  // The pause in the typing ends after the choice.
  await search.search('garten');
  expect(state.results).toBeNull();

  search.type();
  expect(state).toMatchObject({ address: '', addressObject: null });
});

it('shows what was asked for last, whichever answer comes last', async () => {
  const search = start();
  let answerFirst: (answer: AddressAnswer) => void = () => undefined;
  doSearchAddress.mockReturnValueOnce(
    new Promise((resolve) => {
      // A promise runs its executor at once, so the real resolver is in place before the first
      // search begins.
      answerFirst = resolve;
    }),
  );
  search.type();
  const first = search.search('g');
  search.type();
  await search.search('garten');
  // The first question took turn 2 and the second took turn 4, so this late answer no longer
  // matches and is dropped.
  answerFirst({ Items: [street] });
  await first;
  expect(state).toMatchObject({ results: [house], searching: false });
});

it.each<[string, () => unknown]>([
  ['fail', () => getAddressDetails.mockRejectedValue(new Error('offline'))],
  ['are empty', () => getAddressDetails.mockResolvedValue({ Items: [] as AddressItem[] })],
])('offers the list again when the details %s', async (_, prepare) => {
  prepare();
  const search = start();
  search.type();
  await search.search('garten');
  expect(await search.choose(house)).toBeNull();
  // Choosing had set the results to null; both failures restore the list from before.
  expect(state).toMatchObject({ results: [house], searching: false, address: '' });
  expect(showFailure).toHaveBeenCalledOnce();
});

it('tells when there is no such address', async () => {
  doSearchAddress.mockResolvedValue({ Items: [] });
  const search = start();
  search.type();
  await search.search('xyz');
  expect(state.isUnknown).toBe(true);
  search.type();
  expect(state.isUnknown).toBe(false);
});
