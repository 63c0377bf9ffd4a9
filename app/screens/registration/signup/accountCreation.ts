import { setAppConfig } from '#app/foundation/appConfig';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { findRoot, type Root } from '#app/foundation/roots';
import { Screens } from '#app/foundation/screens';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { resetUser, setUser } from '#app/foundation/userSession';
import { isRefused, isUnconfirmed } from '#app/screens/onboarding/signIn/signIn';
import { showFailure } from '#app/screens/onboarding/vault/showFailure';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { checkEmail, createUser, type LoginAnswer, login } from '#app/services/backend/account';
import { SalesForceMarketingCloudHelper } from '#app/services/crm/SalesForceMarketingCloudHelper';
import { setUserConfig } from '#app/services/userConfig';
import type { CreateUserPayload } from './createUserPayload';
import { type AccountData, forgetSignUp } from './signUpData';

/** Null when the backend kept silent, which is not the person's fault: they can try again. */
type Outcome = Promise<Root | null>;

const analytics = new AnalyticsHelper();

/** The account exists: nothing of the sign-up stays on the phone, least of all the password. */
function endSignUp() {
  forgetSignUp();
  void setAppConfig({ branchIoParams: null });
}

const registerForMarketing = () => void new SalesForceMarketingCloudHelper().initSFMCSDK();

/** Also after a restart: the e-mail may have to be sent again. */
async function waitForActivation(email?: string): Promise<Root> {
  await setAppConfig({ unconfirmedEmail: email });
  return findRoot();
}

function offerHelp(accountData?: AccountData): Root {
  analytics.logCustomEvent(Events.APP_ERROR);
  return { screen: Screens.CreateAccount_AgeVerificationHelp, props: accountData && { accountData } };
}

/** The new account's session; null when it was refused, undefined when nobody answered. */
async function requestAccount(payload: CreateUserPayload): Promise<LoginAnswer | null | undefined> {
  const { email = '', password = '' } = payload;
  let [answer, error] = await createUser(payload);
  // An account whose creation was never answered cannot be created again, but its owner can sign in to it.
  const isThere = isRefused(error) && (await checkEmail(email))[0]?.exists === true;
  if (isThere) [answer, error] = await login({ email, password });
  if (!error) return answer;
  if (isThere && isUnconfirmed(error)) return { token: '' };
  if (isRefused(error)) return null;
  showFailure(undefined, () => undefined);
  return undefined;
}

/** Creates the account of a light market and tells where the app goes on. */
export async function createAccount(data: AccountData, payload: CreateUserPayload): Outcome {
  const answer = await requestAccount(payload);
  if (answer === undefined) return null;
  const { ageVerified, gotToken } = await setUserConfig(CurrentTenantHolder.get() ?? {}, payload, answer);
  if (!ageVerified) {
    return offerHelp({
      ...data,
      marketingEmail: payload.userOptedInForEmails,
      marketingNotifications: payload.userOptedInForPushNotifications,
      isLoyaltyOptedIn: payload.qeloPlusOptIn,
    });
  }
  registerForMarketing();
  endSignUp();
  if (gotToken) return findRoot();
  // Nobody is signed in yet, so nobody's record stays either.
  await resetUser();
  return waitForActivation(data.email);
}

/** The same for a dark market, whose backend may create an account without opening a session. */
export async function createDarkAccount(data: AccountData, payload: CreateUserPayload): Outcome {
  const answer = await requestAccount(payload);
  if (answer === undefined) return null;
  if (!answer || Object.keys(answer).length === 0) return offerHelp(data);
  analytics.logCustomEvent(Events.CREATE_ACCOUNT_SUCCESS);
  endSignUp();
  if (answer.token) {
    analytics.logCustomEvent(Events.COMPLETE_HAGV);
    await setUser(answer);
    registerForMarketing();
    return findRoot();
  }
  if (isSupportedService(SupportedServices.ONBOARDING_EMAIL_REG_VERIFICATION)) {
    return waitForActivation(payload.email);
  }
  return { screen: Screens.CreateAccount_AgeVerificationHelp };
}
