import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { LockedInput, TextField } from '#app/design/catalogue';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { FlagImages } from '#app/screens/onboarding/FlagImages';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import type { AddressItem } from '#app/services/backend/addresses';
import { AddressField, useAddressInView } from '../signup/AddressField';
import { FieldError } from '../signup/FieldError';
import { leaveStep } from '../signup/leaveStep';
import { PrivacySentence } from '../signup/PrivacySentence';
import { openSignUpPrivacyNotice } from '../signup/privacyNotices';
import { SignUpFrame } from '../signup/SignUpFrame';
import { StartOverPrompt } from '../signup/StartOverPrompt';
import { type AccountData, keepSignUp, recallSignUp, type SignUpProps } from '../signup/signUpData';
import { useAddressSearch } from '../signup/useAddressSearch';

const analytics = new AnalyticsHelper();

const LONGEST_SUBURB = 100;

const isSuburb = (text: string) => text.length >= 1 && text.length <= LONGEST_SUBURB;

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);

const addressFields = (place: AddressItem): AccountData => ({
  address: textOf(place.Line1),
  addressObject: place,
  geocodedAddress: true,
  city: textOf(place.City),
  province: textOf(place.ProvinceCode),
  country: textOf(place.CountryIso2),
  postalCode: textOf(place.PostalCode),
});

export function CreateAccount_AddressSA({ componentId, aemData, tenant, accountData }: SignUpProps) {
  const [known] = useState(() => recallSignUp(accountData));
  const [suburb, setSuburb] = useState(textOf(known.suburb) ?? '');
  const [isSuburbChecked, setIsSuburbChecked] = useState(suburb !== '');
  const suburbField = useRef<TextInput>(null);
  const addressView = useAddressInView();
  const search = useAddressSearch(tenant, known);
  const place = search.address.trim() ? search.addressObject : null;

  const changeSuburb = (text: string) => {
    setSuburb(text);
    setIsSuburbChecked(true);
  };

  const leaveSuburb = () => {
    analytics.logFirebaseEventFormChanged('suburb');
    setIsSuburbChecked(true);
  };

  const goOn = () => {
    analytics.logFirebaseEventClick('next');
    if (!place) {
      addressView.input.current?.focus();
      return;
    }
    if (!isSuburb(suburb)) {
      setIsSuburbChecked(true);
      suburbField.current?.focus();
      return;
    }
    Keyboard.dismiss();
    const fields = { ...addressFields(place), suburb };
    keepSignUp(fields);
    pushStackScreen(componentId, Screens.CreateAccount_PhoneNumberSA, undefined, {
      accountData: { ...accountData, ...fields },
    });
  };

  const label = (key: string) => getAemRawTextLabel(aemData[key]);
  const isSuburbWrong = isSuburbChecked && !isSuburb(suburb);

  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.REGISTRATION_ADDR_HEADER)}
      onBack={() => leaveStep(componentId, { suburb, ...(place && addressFields(place)) })}
      scrollRef={addressView.scroll}
      isFooterHidden={addressView.isKeyboardShown}
      footer={
        <PrivacySentence onPress={() => openSignUpPrivacyNotice(tenant)}>
          {label('SIGNUP_PRIVACY_POLICY_CONTENT_ADDR')}
        </PrivacySentence>
      }
      button={{
        label: getAemRawCtaItemLabel(aemData.REGISTRATION_ADDR_BTN_NEXT),
        onPress: goOn,
        disabled: !place || !isSuburb(suburb),
      }}
    >
      <AddressField aemData={aemData} search={search} view={addressView} onSubmitEditing={goOn} />
      <TextField
        innerRef={suburbField}
        label={label('REGISTRATION_SUBURB_LABEL')}
        placeholder={label('REGISTRATION_SUBURB_LABEL')}
        requiredLabel={label('REGISTRATION_FIELD_REQUIRED')}
        autoCapitalize="words"
        returnKeyType="next"
        submitBehavior="submit"
        value={suburb}
        hasError={isSuburbWrong}
        onChangeText={changeSuburb}
        onBlur={leaveSuburb}
        onSubmitEditing={goOn}
      />
      {isSuburbWrong && <FieldError>{label('REGISTRATION_ERROR_SUBURB')}</FieldError>}
      <LockedInput
        label={label('REGISTRATION_COUNTRY_LABEL')}
        icon={FlagImages[tenant.country_iso ?? '']}
        text={tenant.country_label}
      />
      <StartOverPrompt aemData={aemData} />
    </SignUpFrame>
  );
}
