/*
 * Asks for a phone number and an address and goes on to the terms or the privacy policy. The
 * tenant decides whether the address is typed into a plain field or picked by way of
 * useAddressSearch. For either way, address is the text in view and readAddress gives the account
 * fields that belong to it. goOn needs both and stores the result before it pushes a screen.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { PrivacyPolicyDisclaimer } from '#app/design/chrome/PrivacyPolicyDisclaimer';
import { LockedInput } from '#app/design/fields/LockedInput';
import { TextField } from '#app/design/fields/TextField';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isCanadianLight } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { AddressField, useAddressInView } from '../signup/AddressField';
import { leaveStep } from '../signup/leaveStep';
import { PhoneField, usePhoneNumber } from '../signup/PhoneField';
import { PrivacySentence } from '../signup/PrivacySentence';
import { openSignUpPrivacyNotice } from '../signup/privacyNotices';
import { SignUpFrame } from '../signup/SignUpFrame';
import { StartOverPrompt } from '../signup/StartOverPrompt';
import { keepSignUp, recallSignUp, type SignUpProps } from '../signup/signUpData';
import { useAddressSearch } from '../signup/useAddressSearch';
import { addressFields, placeholderFields } from './addressFields';

const analytics = new AnalyticsHelper();

/**
 * Other countries find nothing here, and the locked country field then gets no icon.
 */
const flags: Partial<Record<string, typeof ImageAssets.flag_ca>> = {
  CA: ImageAssets.flag_ca,
  GB: ImageAssets.flag_uk,
};

export function CreateAccount_PhoneNumber_Address({
  componentId,
  aemData,
  tenant,
  accountData,
}: SignUpProps) {
  // Read once, so both hooks below start from the same data and keep getting the same object on
  // later renders.
  const [known] = useState(() => recallSignUp(accountData));
  const phone = usePhoneNumber(known.phoneNumber, tenant, 'phonenumber');
  // The typed text comes first because, in the manual case, the kept address is the fixed one from
  // placeholderFields and not what the user wrote. An empty typed text counts as known and is not
  // replaced by the address.
  const [typedAddress, setTypedAddress] = useState(String(known.typedAddress ?? known.address ?? ''));
  const addressView = useAddressInView();
  // Called in the manual case too, since hooks have to run in the same order on every render.
  const search = useAddressSearch(tenant, known);

  // A tenant without a list of services gets the search.
  const isManual = tenant.supported_services?.includes(SupportedServices.ONBOARDING_ADDRESS_MANUAL) ?? false;
  // Only an explicit false counts as dark; a tenant that leaves light unset is treated as light.
  const isDark = tenant.light === false;
  const address = isManual ? typedAddress : search.address;

  const readAddress = () => {
    // These fields are the same whatever was typed, so the typed text has to be kept separately
    // under typedAddress.
    if (isManual) return placeholderFields(tenant);
    // Falsy until the search holds an address object. Text in the field is not enough, and goOn
    // then sends the user back to it.
    return search.addressObject && addressFields(search.address, search.addressObject, tenant);
  };

  const leave = () => {
    // Takes the phone text as typed, so an unfinished number is handed over too. In the manual
    // case the typed address goes along instead of the fixed fields. Spreading a falsy readAddress
    // adds nothing.
    leaveStep(componentId, { phoneNumber: phone.typed, ...(isManual ? { typedAddress } : readAddress()) });
  };

  const goOn = () => {
    analytics.logFirebaseEventClick('next');
    if (!phone.number) {
      phone.focus();
      return;
    }
    // The blank test is needed for the manual case, where readAddress gives fields even when
    // nothing was typed.
    const place = address.trim() ? readAddress() : null;
    if (!place) {
      addressView.input.current?.focus();
      return;
    }
    Keyboard.dismiss();
    // The place comes last, so its fields replace those of an address chosen earlier.
    const data = { ...accountData, phoneNumber: phone.number, ...place };
    // The typed text is added to the kept data alone and does not travel on to the next screen.
    // Spreading false adds nothing.
    keepSignUp({ ...data, ...(isManual && { typedAddress }) });
    if (isDark) {
      // No account data is passed here, so keepSignUp above is the only hand-over and has to come
      // first.
      pushStackScreen(componentId, Screens.CreateAccount_PrivacyPolicy);
      return;
    }
    // Logged on the way to the terms, and only once both fields have passed.
    if (isCanadianLight()) analytics.logFirebaseEventScreenView(Events.MARKETING_OPTIN);
    pushStackScreen(componentId, Screens.CreateAccount_TermsAndConditions, undefined, { accountData: data });
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  // The footer gives way while the keyboard is up or results are listed; an empty list counts as
  // none. The province field is left out only when its label is an empty text.
  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.REGISTRATION_ADDR_HEADER)}
      onBack={leave}
      onShown={phone.focus}
      scrollRef={addressView.scroll}
      isFooterHidden={addressView.isKeyboardShown || Boolean(search.results?.length)}
      footer={
        <>
          {isDark && (
            <PrivacyPolicyDisclaimer disabled textAlign="left" style={styles.disclaimer}>
              {textOf('REGISTRATION_DARK_DISCL')}
            </PrivacyPolicyDisclaimer>
          )}
          <PrivacySentence onPress={() => openSignUpPrivacyNotice(tenant)}>
            {textOf('SIGNUP_PRIVACY_POLICY_CONTENT_ADDR')}
          </PrivacySentence>
        </>
      }
      button={{
        label: getAemRawCtaItemLabel(aemData.REGISTRATION_ADDR_BTN_NEXT),
        onPress: goOn,
        disabled: !address.trim() || !phone.number,
      }}
    >
      <PhoneField
        {...phone.fieldProps}
        aemData={aemData}
        onSubmitEditing={() => addressView.input.current?.focus()}
      />
      {isManual ? (
        <TextField
          innerRef={addressView.input}
          label={textOf('REGISTRATION_ADDRESS_LABEL')}
          placeholder={textOf('REGISTRATION_ADDRESS_PLACEHOLDER')}
          requiredLabel={textOf('REGISTRATION_FIELD_REQUIRED')}
          autofill="street-address"
          autoCapitalize="words"
          returnKeyType="next"
          submitBehavior="submit"
          value={typedAddress}
          onChangeText={setTypedAddress}
          onSubmitEditing={goOn}
        />
      ) : (
        <AddressField aemData={aemData} search={search} view={addressView} onSubmitEditing={goOn} />
      )}
      <LockedInput
        label={textOf('REGISTRATION_COUNTRY_LABEL')}
        icon={flags[tenant.country_iso ?? '']}
        text={tenant.country_label}
      />
      {tenant.province_label !== '' && (
        <LockedInput label={textOf('REGISTRATION_PROVINCE_LABEL')} text={tenant.province_label} />
      )}
      <StartOverPrompt aemData={aemData} />
    </SignUpFrame>
  );
}

const styles = StyleSheet.create({
  disclaimer: { backgroundColor: 'transparent', paddingHorizontal: ScaledValue(28) },
});
