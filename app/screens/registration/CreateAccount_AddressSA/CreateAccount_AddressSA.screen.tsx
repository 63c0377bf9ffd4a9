/*
 * Collects a street address and a suburb and sends both on to the phone number step. The address
 * comes from useAddressSearch, the suburb is held here, and the button is enabled only when both
 * are usable. goOn is also reached by submitting a field or by leaving the suburb, so it checks
 * both values itself instead of relying on the button. The isMoving flag keeps a blur caused by
 * navigation from starting another move, and onShown clears it once the screen is shown again.
 */
import { useRef, useState } from 'react';
import { type BlurEvent, Keyboard, type TextInput } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { LockedInput } from '#app/design/fields/LockedInput';
import { TextField } from '#app/design/fields/TextField';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { FlagImages } from '#app/screens/onboarding/FlagImages';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import type { AddressItem } from '#app/services/backend/addresses';
import { isLeftForControl } from '#platform/focus';
import { AddressField, useAddressInView } from '../signup/AddressField';
import { FieldError } from '../signup/FieldError';
import { fieldsOfPlace } from '../signup/fieldsOfPlace';
import { leaveStep } from '../signup/leaveStep';
import { PrivacySentence } from '../signup/PrivacySentence';
import { openSignUpPrivacyNotice } from '../signup/privacyNotices';
import { SignUpFrame } from '../signup/SignUpFrame';
import { StartOverPrompt } from '../signup/StartOverPrompt';
import { type AccountData, keepSignUp, recallSignUp, type SignUpProps } from '../signup/signUpData';
import { useAddressSearch } from '../signup/useAddressSearch';

const analytics = new AnalyticsHelper();

const LONGEST_SUBURB = 100;

/**
 * Both bounds are included: 1 and 100 characters pass, 0 and 101 fail.
 */
const isSuburb = (text: string) => text.length >= 1 && text.length <= LONGEST_SUBURB;

/**
 * The spread comes first, so the keys written out here win over keys of the same name from
 * fieldsOfPlace.
 */
const addressFields = (place: AddressItem): AccountData => ({
  ...fieldsOfPlace(place),
  address: place.Line1,
  province: place.ProvinceCode,
  country: place.CountryIso2,
});

export function CreateAccount_AddressSA({ componentId, aemData, tenant, accountData }: SignUpProps) {
  // The initializer runs once per mount, so known stays the same object through all renders.
  const [known] = useState(() => recallSignUp(accountData));
  const [suburb, setSuburb] = useState(known.suburb ?? '');
  // A recalled suburb counts as checked from the start, so one that is too long shows its error at
  // once. An empty field stays quiet until it is edited, left or found empty by goOn.
  const [isSuburbChecked, setIsSuburbChecked] = useState(suburb !== '');
  const suburbField = useRef<TextInput>(null);
  // A ref and not state, because the blur handler has to see the new value at once, before another
  // render.
  const isMoving = useRef(false);
  const addressView = useAddressInView();
  const search = useAddressSearch(tenant, known);
  // Blank address text voids the place even while the search still holds an address object, so a
  // cleared field can't be submitted with its old place.
  const place = search.address.trim() ? search.addressObject : null;

  const changeSuburb = (text: string) => {
    setSuburb(text);
    setIsSuburbChecked(true);
  };

  const leaveSuburb = ({ nativeEvent }: BlurEvent) => {
    analytics.logFirebaseEventFormChanged('suburb');
    setIsSuburbChecked(true);
    // A field that still has the focus was not left: the whole app was.
    const isLeft = !isLeftForControl(nativeEvent) && !suburbField.current?.isFocused();
    // Leaving a valid suburb moves on without a press of the button, provided a place is chosen.
    // With either value unusable nothing happens here, so the blur doesn't pull the focus back to
    // a field as goOn would.
    if (isLeft && !isMoving.current && place && isSuburb(suburb)) goOn();
  };

  const goOn = () => {
    analytics.logFirebaseEventClick('next');
    // The address is checked first: with both values missing, the focus goes there and not to the
    // suburb.
    if (!place) {
      addressView.input.current?.focus();
      return;
    }
    if (!isSuburb(suburb)) {
      setIsSuburbChecked(true);
      suburbField.current?.focus();
      return;
    }
    // Must be set before the keyboard is dismissed: that can blur the suburb field, and
    // leaveSuburb would otherwise call goOn a second time.
    isMoving.current = true;
    Keyboard.dismiss();
    const fields = { ...addressFields(place), suburb };
    keepSignUp(fields);
    // The fields just entered are spread last, so they replace older values of the same name in
    // accountData.
    pushStackScreen(componentId, Screens.CreateAccount_PhoneNumberSA, undefined, {
      accountData: { ...accountData, ...fields },
    });
  };

  const goBack = () => {
    isMoving.current = true;
    // Hands over whatever has been entered so far, valid or not. Spreading a null place adds no
    // keys, so without an address only the suburb is passed on.
    leaveStep(componentId, { suburb, ...(place && addressFields(place)) });
  };

  const label = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  const isSuburbWrong = isSuburbChecked && !isSuburb(suburb);

  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.REGISTRATION_ADDR_HEADER)}
      onBack={goBack}
      onShown={() => {
        isMoving.current = false;
      }}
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
