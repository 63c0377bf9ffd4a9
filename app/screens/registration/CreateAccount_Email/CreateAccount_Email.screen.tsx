/*
 * Takes the email address that begins a sign-up and opens the password step once the address has
 * the right form and no account yet. createEmailCheck does the checking and reports through
 * setVerdict; the text and the latest verdict together drive the button, the errors and the link
 * to the login. Typing calls follow, while arriving, leaving the field and going on call decide,
 * which shares one look-up between calls for the same text.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { TextField } from '#app/design/fields/TextField';
import { pushRootScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { useLifetime } from '#app/navigation/useLifetime';
import { showFailure } from '#app/screens/onboarding/vault/showFailure';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { checkEmail } from '#app/services/backend/account';
import { AgeWarning } from '../signup/AgeWarning';
import { FieldError } from '../signup/FieldError';
import { PrivacySentence } from '../signup/PrivacySentence';
import { openSignUpPrivacyNotice } from '../signup/privacyNotices';
import { SignUpFrame } from '../signup/SignUpFrame';
import { beginSignUp, recallSignUp, type SignUpProps } from '../signup/signUpData';
import { createEmailCheck, type EmailVerdict, isAccepted } from './emailCheck';

const analytics = new AnalyticsHelper();

export function CreateAccount_Email({ componentId, aemData, tenant, accountData }: SignUpProps) {
  const [email, setEmail] = useState(() => recallSignUp(accountData).email ?? '');
  // Neither isValid nor isNew is set at first, so no error shows, yet the button stays disabled
  // until a check has succeeded.
  const [verdict, setVerdict] = useState<EmailVerdict>({ loading: false });
  const field = useRef<TextInput>(null);
  const lifetime = useLifetime();
  // Built once per mount, because the check remembers its newest text and the look-up running for
  // it. A new one on each render would forget both and ask the backend again.
  const [emailCheck] = useState(() =>
    createEmailCheck({
      checkEmail,
      reportError: (error) => analytics.logFirebaseEventValidationError('email', error),
      showFailure: () => {
        // A look-up can fail after the screen is gone; the prompt is then left out. Otherwise its
        // callback puts the focus back into the field.
        if (!lifetime.aborted) showFailure(undefined, () => field.current?.focus());
      },
      onVerdict: setVerdict,
    }),
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: an address from before is checked once, on arrival.
  useEffect(() => {
    // An empty field is left alone, so a new sign-up doesn't open with a format error.
    if (email) void emailCheck.decide(email);
  }, []);

  const changeEmail = (text: string) => {
    setEmail(text);
    // Does nothing until a first decide has run. From then on each edit is checked, so an error
    // disappears as soon as the form is right.
    emailCheck.follow(text);
  };

  const leaveField = () => {
    analytics.logFirebaseEventFormChanged('email');
    // When an edit has already started a check of this text, decide joins it, so the blur costs no
    // second request.
    void emailCheck.decide(email);
  };

  const goOn = async () => {
    analytics.logFirebaseEventClick('next');
    // An accepted verdict needs no waiting. The keyboard's submit key can arrive here before any
    // check has run, with the button still disabled; decide then starts the look-up and its
    // verdict is awaited.
    const isReady = isAccepted(verdict) || isAccepted(await emailCheck.decide(email));
    // The screen may have been left during the wait, and the password step must not open on top of
    // whatever came next.
    if (lifetime.aborted) return;
    // Covers a wrong form, an address in use, a failed look-up and a text that changed during the
    // wait; for the last, decide gives a verdict without isValid, which isn't accepted.
    if (!isReady) {
      field.current?.focus();
      return;
    }
    Keyboard.dismiss();
    pushStackScreen(componentId, Screens.CreateAccount_Password, undefined, {
      accountData: beginSignUp(email, accountData),
    });
  };

  const goBack = () => {
    Keyboard.dismiss();
    // Only an accepted address is kept for a later return; one that is half typed or already in
    // use is dropped.
    if (isAccepted(verdict)) beginSignUp(email, accountData);
    pushRootScreen(Screens.Landing);
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.REGISTRATION_HEADER)}
      onBack={goBack}
      onShown={() => field.current?.focus()}
      isBusy={verdict.loading}
      footer={
        <PrivacySentence onPress={() => openSignUpPrivacyNotice(tenant, tenant.tenantId)}>
          {textOf('REGISTRATION_PRIVACY_POLICY')}
        </PrivacySentence>
      }
      banner={<AgeWarning aemData={aemData} tenant={tenant} />}
      button={{
        label: getAemRawCtaItemLabel(aemData.REGISTRATION_BTN_NEXT),
        onPress: goOn,
        disabled: !email.trim() || !isAccepted(verdict),
        loading: verdict.loading,
      }}
    >
      <TextField
        innerRef={field}
        label={textOf('REGISTRATION_EMAIL_LABEL_CA')}
        placeholder={textOf('REGISTRATION_EMAIL_PLACEHOLDER')}
        requiredLabel={textOf('REGISTRATION_FIELD_REQUIRED')}
        keyboardType="email-address"
        autofill="email"
        returnKeyType="next"
        submitBehavior="submit"
        value={email}
        hasError={verdict.isValid === false || verdict.isNew === false}
        onChangeText={changeEmail}
        onBlur={leaveField}
        onSubmitEditing={goOn}
      />
      {verdict.isNew === false && (
        <InfoPrompt onPress={() => pushStackScreen(componentId, Screens.Login)}>
          {textOf('REGISTRATION_EMAIL_CHECK_FAILURE')}
        </InfoPrompt>
      )}
      {verdict.isValid === false && <FieldError>{textOf('REGISTRATION_INVALID_EMAIL')}</FieldError>}
      {isSupportedService(SupportedServices.ONBOARDING_EMAIL_REG_VERIFICATION, tenant) && (
        <InfoPrompt type={PromptTypes.Info}>{textOf('REGISTRATION_EMAIL_CONFIRMATION_ALERT')}</InfoPrompt>
      )}
    </SignUpFrame>
  );
}
