/*
 * Asks for an identity number and a phone number and goes on to the terms. The identity number
 * lives here with its verdict; the phone number and its focus come from usePhoneNumber. After the
 * first render only check sets the verdict, which decides on the error, the button and whether
 * typing is judged at once.
 */
import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { TextField } from '#app/design/fields/TextField';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ValidationErrors } from '#app/services/analytics/events';
import { FieldError } from '../signup/FieldError';
import { leaveStep } from '../signup/leaveStep';
import { PhoneField, usePhoneNumber } from '../signup/PhoneField';
import { PrivacySentence } from '../signup/PrivacySentence';
import { openSignUpPrivacyNotice } from '../signup/privacyNotices';
import { SignUpFrame } from '../signup/SignUpFrame';
import { keepSignUp, recallSignUp, type SignUpProps } from '../signup/signUpData';
import { type IdVerdict, testIdNumber } from './idNumber';

const analytics = new AnalyticsHelper();

export function CreateAccount_PhoneNumberSA({ componentId, aemData, tenant, accountData }: SignUpProps) {
  const [known] = useState(() => recallSignUp(accountData));
  const [idNumber, setIdNumber] = useState(known.idNumber ?? '');
  // A recalled number is judged at once, but without check, so arriving reports nothing to the
  // analytics. With no number the verdict is null, which means not judged yet.
  const [verdict, setVerdict] = useState<IdVerdict | null>(() => (idNumber ? testIdNumber(idNumber) : null));
  const phone = usePhoneNumber(known.phoneNumber, tenant, 'phoneNumber');
  const idField = useRef<TextInput>(null);

  // Both bad verdicts show the same error, yet only 'wrong' is reported. A single "1" is
  // 'noNumber' and so raises no event.
  const check = (text: string) => {
    const found = testIdNumber(text);
    if (found === 'wrong') analytics.logFirebaseEventValidationError('sa_id', ValidationErrors.WRONG_FORMAT);
    setVerdict(found);
    // Answers from found, because verdict keeps its old value until the next render and callers
    // need the result at once.
    return found === 'right';
  };

  const changeIdNumber = (text: string) => {
    // Identity books print the number in groups.
    const number = text.replace(/\s/g, '');
    // Stored without spaces, so a pasted "123 456" becomes "123456" and the length test counts
    // digits alone.
    setIdNumber(number);
    // Nothing is said while the number is typed for the first time.
    if (verdict) check(number);
  };

  const leaveIdField = () => {
    analytics.logFirebaseEventFormChanged('sa_id');
    // Only the first leaving needs a check. From then on each change is judged while typing, and
    // checking again here would report the same fault twice.
    if (!verdict) check(idNumber);
  };

  // Runs for the button and for the submit key of the phone field. The fields are tested in the
  // order they are shown, so the focus lands on the first bad one.
  const goOn = () => {
    analytics.logFirebaseEventClick('next');
    // Checked anew because the submit key can get here with the button disabled. It also makes the
    // error appear if there was none yet.
    if (!check(idNumber)) {
      idField.current?.focus();
      return;
    }
    // The number is falsy until the phone field holds a usable one; the text typed so far is in
    // phone.typed, which is what going back hands over.
    if (!phone.number) {
      phone.focus();
      return;
    }
    Keyboard.dismiss();
    // One object for both the kept data and the next screen, so the two cannot differ.
    const fields = { phoneNumber: phone.number, idNumber };
    keepSignUp(fields);
    pushStackScreen(componentId, Screens.CreateAccount_TermsAndConditions, undefined, {
      accountData: { ...accountData, ...fields },
    });
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  // Null is no fault: the field stays unmarked until the number has been judged once.
  const isWrong = verdict !== null && verdict !== 'right';

  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.REGISTRATION_ADDR_HEADER)}
      onBack={() => leaveStep(componentId, { phoneNumber: phone.typed, idNumber })}
      onShown={() => idField.current?.focus()}
      footer={
        <PrivacySentence onPress={() => openSignUpPrivacyNotice(tenant)}>
          {textOf('SIGNUP_PRIVACY_POLICY_CONTENT_ADDR')}
        </PrivacySentence>
      }
      button={{
        label: getAemRawCtaItemLabel(aemData.REGISTRATION_ADDR_BTN_NEXT),
        onPress: goOn,
        disabled: verdict !== 'right' || !phone.number,
      }}
    >
      <TextField
        innerRef={idField}
        label={textOf('REGISTRATION_SA_ID_NUMBER')}
        placeholder={textOf('REGISTRATION_ID_NUMBER')}
        requiredLabel={textOf('REGISTRATION_FIELD_REQUIRED')}
        keyboardType="number-pad"
        returnKeyType="next"
        submitBehavior="submit"
        value={idNumber}
        hasError={isWrong}
        onChangeText={changeIdNumber}
        onBlur={leaveIdField}
        onSubmitEditing={() => check(idNumber) && phone.focus()}
      />
      {isWrong && <FieldError>{textOf('REGISTRATION_ENTER_VALID_ID')}</FieldError>}
      <PhoneField {...phone.fieldProps} aemData={aemData} onSubmitEditing={goOn} />
    </SignUpFrame>
  );
}
