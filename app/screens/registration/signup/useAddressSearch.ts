/*
 * Joins an address search to an autocomplete field and gives the form the search state together
 * with ready-made field props. Typing and searching go straight to the search object, which
 * answers through onState and so renders the form again. A chosen item is resolved first, and its
 * address is then written into the field through the ref.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import type { AddressAutocompleteHandle } from '#app/design/fields/AddressAutocomplete';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { useLifetime } from '#app/navigation/useLifetime';
import { showFailure } from '#app/screens/onboarding/vault/showFailure';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { type AddressItem, doSearchAddress, getAddressDetails } from '#app/services/backend/addresses';
import { createAddressSearch, stateOf } from './addressSearch';
import type { AccountData } from './signUpData';

const analytics = new AnalyticsHelper();

export function useAddressSearch({ country_iso: country = '' }: ScreenTenant, known: AccountData) {
  const lifetime = useLifetime();
  const field = useRef<AddressAutocompleteHandle>(null);
  const [start] = useState(() => ({
    address: known.address ?? '',
    addressObject: (known.addressObject as AddressItem | undefined) ?? null,
  }));
  const [state, setState] = useState(() => stateOf(start));
  // Built once, so country and the starting address stay those of the first render.
  const [search] = useState(() =>
    createAddressSearch(start, {
      country,
      doSearchAddress,
      getAddressDetails,
      report: () => analytics.logCustomEvent(Events.ADDRESS_SELECTION_UPDATED),
      showFailure: () => {
        if (!lifetime.aborted) showFailure(undefined, () => undefined);
      },
      onState: setState,
    }),
  );

  // start keeps its identity, so a later change of known does not overwrite what the user has
  // typed.
  useEffect(() => field.current?.setValue(start.address), [start]);

  const choose = async (item: AddressItem) => {
    const address = await search.choose(item);
    // A null address or an ended lifetime stops here: nothing is logged and the field keeps its
    // text.
    if (address === null || lifetime.aborted) return;
    analytics.logFirebaseEventFormChanged('address');
    Keyboard.dismiss();
    field.current?.setValue(address);
  };

  return {
    ...state,
    fieldProps: {
      ref: field,
      data: state.results,
      searching: state.searching,
      onChangeText: search.type,
      onSearch: search.search,
      onItemSelected: choose,
    },
  };
}
