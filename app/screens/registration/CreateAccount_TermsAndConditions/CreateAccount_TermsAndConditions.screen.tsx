/*
 * Collects the consents of the sign-up and builds the payload for the new account. The form is
 * chosen by country, but the choices live here and start from what was remembered. In the Canadian
 * light market the button hands data and payload on to the privacy step; elsewhere it creates the
 * account at once and replaces the root screen.
 */
import { useEffect, useRef, useState } from 'react';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel } from '#app/content/labels';
import { ContactDrawer, type ContactDrawerHandle } from '#app/design/sheets/ContactDrawer';
import { AgeVerificationHolder } from '#app/foundation/holders/AgeVerificationHolder';
import { pushRootScreen, pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { isCanadianLight, isCountry } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { AgeWarning } from '../signup/AgeWarning';
import { createAccount } from '../signup/accountCreation';
import { createUserPayload } from '../signup/createUserPayload';
import { leaveStep } from '../signup/leaveStep';
import { SignUpFrame } from '../signup/SignUpFrame';
import { keepSignUp, readSignUp, recallSignUp, type SignUpProps } from '../signup/signUpData';
import { CommonConsents, GermanConsents, SouthAfricanConsents } from './ConsentForms';
import { type ConsentName, firstChoices, mustAcceptTerms, reportedAs } from './consents';

const analytics = new AnalyticsHelper();

const AGAIN_USABLE_MS = 1000;

/**
 * Any country other than South Africa and Germany falls through to the common form.
 */
function chooseForm() {
  if (isCountry('ZA')) return SouthAfricanConsents;
  return isCountry('DE') ? GermanConsents : CommonConsents;
}

export function CreateAccount_TermsAndConditions({ componentId, aemData, tenant, accountData }: SignUpProps) {
  const [choices, setChoices] = useState(() => firstChoices(recallSignUp(accountData)));
  const [loading, setLoading] = useState(false);
  // Guards against a second press that comes before the loading state is rendered.
  const isBusy = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const contact = useRef<ContactDrawerHandle>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: what the box holds at first is told once.
  useEffect(() => {
    analytics.logFirebaseEventFormChanged(Events.LOYALTY_OPTIN, choices.isLoyaltyOptedIn);
    return () => clearTimeout(timer.current);
  }, []);

  // Takes the acceptance of the terms out, so that it is neither kept nor handed to leaveStep; the
  // payload still gets it through choices.
  const { isTCAccepted: _, ...remembered } = choices;

  const choose = (name: ConsentName, isGiven: boolean) => {
    analytics.logFirebaseEventFormChanged(reportedAs[name], isGiven);
    // Merges into the latest state, so two ticks in quick succession cannot overwrite each other.
    setChoices((before) => ({ ...before, [name]: isGiven }));
  };

  const becomeUsable = () => {
    isBusy.current = false;
    setLoading(false);
  };

  const goOn = async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    setLoading(true);
    // Must come before readSignUp, so that the data read next can include the choices just made.
    keepSignUp(remembered);
    const data = readSignUp(accountData);
    const payload = await createUserPayload(tenant, data, choices);
    if (isCanadianLight()) {
      analytics.logFirebaseEventClick(Events.ACCEPT);
      pushStackScreen(componentId, Screens.CreateAccount_PrivacyPolicy, undefined, {
        accountData: data,
        createUserPayload: payload,
      });
      // This screen stays mounted under the pushed one, so the button has to work again when the
      // customer comes back. The delay of 1000 ms keeps a second press from pushing the next step
      // twice. Unmounting clears the timer.
      timer.current = setTimeout(becomeUsable, AGAIN_USABLE_MS);
      return;
    }
    analytics.logFirebaseEventClick('create_account');
    const next = await createAccount(data, payload);
    // On success the screen stays busy until it is replaced; without a next screen the button is
    // freed for another try.
    if (next) pushRootScreen(next.screen, undefined, next.props);
    else becomeUsable();
  };

  const canGoBack = !AgeVerificationHolder.get().shouldUserPerformVerificationDuringSignUp;
  const goBack = () => {
    // What is being created cannot be left.
    if (loading) return;
    leaveStep(componentId, remembered);
  };

  const ConsentForm = chooseForm();

  return (
    <SignUpFrame
      componentId={componentId}
      title={getAemRawHeaderLabel(aemData.REGISTRATION_TAC_HEADER)}
      onBack={canGoBack ? goBack : undefined}
      // Behind a passed verification there is nothing to return to.
      onBackKey={() => {
        // Returns true even when nothing is left, so the key is answered here in every case.
        if (canGoBack) goBack();
        return true;
      }}
      isBusy={loading}
      banner={<AgeWarning aemData={aemData} tenant={tenant} />}
      button={{
        label: getAemRawCtaItemLabel(
          isCanadianLight() ? aemData.REGISTRATION_BTN_NEXT : aemData.REGISTRATION_BTN_CREATE_ACCOUNT_TAC,
        ),
        onPress: goOn,
        disabled: mustAcceptTerms() && !choices.isTCAccepted,
        loading,
      }}
      sheet={<ContactDrawer ref={contact} aemData={aemData} />}
    >
      <ConsentForm
        aemData={aemData}
        tenant={tenant}
        choices={choices}
        choose={choose}
        onContact={() => contact.current?.show()}
      />
    </SignUpFrame>
  );
}
