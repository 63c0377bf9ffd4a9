import { setAppConfig } from '#app/foundation/appConfig';
import { AgeVerificationHolder, isVerifiedAfterLogin } from '#app/foundation/holders/AgeVerificationHolder';
import { CurrentTenantHolder } from '#app/foundation/holders/CurrentTenantHolder';
import { type ScreenId, Screens } from '#app/foundation/screens';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { resetUser, setUser } from '#app/foundation/userSession';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { createUser } from '#app/services/backend/account';
import { SalesForceMarketingCloudHelper } from '#app/services/crm/SalesForceMarketingCloudHelper';
import { setUserConfig } from '#app/services/userConfig';
import type { CreateUserPayload } from './createUserPayload';
import { type AccountData, forgetSignUp } from './signUpData';

type NextRoot = { screen: ScreenId; props?: Record<string, unknown> };

const analytics = new AnalyticsHelper();

/** The account exists: nothing of the sign-up stays on the phone, least of all the password. */
function endSignUp() {
  forgetSignUp();
  void setAppConfig({ branchIoParams: null });
}

const registerForMarketing = () => void new SalesForceMarketingCloudHelper().initSFMCSDK();

/** Read after the sign-up was forgotten, which brings the market's settings up to date. */
function welcome(): NextRoot {
  const verification = AgeVerificationHolder.get();
  return {
    screen: isVerifiedAfterLogin(verification)
      ? verification.verificationIntroScreen
      : Screens.Onboarding_TermsAndConditions,
  };
}

const waitForActivation = (email?: string): NextRoot => ({
  screen: Screens.Landing,
  props: { showDrawerAccountActivation: true, email },
});

function offerHelp(accountData?: AccountData): NextRoot {
  analytics.logCustomEvent(Events.APP_ERROR);
  return { screen: Screens.CreateAccount_AgeVerificationHelp, props: accountData && { accountData } };
}

/** Creates the account of a light market and tells where the app goes on. */
export async function createAccount(data: AccountData, payload: CreateUserPayload): Promise<NextRoot> {
  const [answer] = await createUser(payload);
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
  if (gotToken) return welcome();
  // Nobody is signed in yet, so nobody's record stays either.
  await resetUser();
  return waitForActivation(data.email);
}

/** The same for a dark market, whose backend may create an account without opening a session. */
export async function createDarkAccount(data: AccountData, payload: CreateUserPayload): Promise<NextRoot> {
  const [answer] = await createUser(payload);
  if (!answer || Object.keys(answer).length === 0) return offerHelp(data);
  analytics.logCustomEvent(Events.CREATE_ACCOUNT_SUCCESS);
  endSignUp();
  if (answer.token) {
    analytics.logCustomEvent(Events.COMPLETE_HAGV);
    await setUser(answer);
    registerForMarketing();
    return welcome();
  }
  if (isSupportedService(SupportedServices.ONBOARDING_EMAIL_REG_VERIFICATION)) {
    return waitForActivation(payload.email);
  }
  return { screen: Screens.CreateAccount_AgeVerificationHelp };
}
