/*
 * Gathers the functions that a sign-in calls into one object, which is handed to it as an argument
 * so that tests can pass mocks instead. The object is built once on import, and its analytics
 * helper is shared.
 */
import { getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { getUser, resetUser, setUser } from '#app/foundation/userSession';
import { forgetSignUp } from '#app/screens/registration/signup/signUpData';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { getUserInfo, login, updateUser } from '#app/services/backend/account';
import { setCRMEnrichments, setUserSettings } from '#app/services/backend/iot';
import { SalesForceMarketingCloudHelper } from '#app/services/crm/SalesForceMarketingCloudHelper';
import { clearQueue } from '#app/services/queue/requestQueue';
import { resetThings } from '#app/services/things/thingsIndex';

/** Everything that a sign-in acts on. */
export const signInServices = {
  analytics: new AnalyticsHelper(),
  clearQueue,
  forgetSignUp,
  getAppConfig,
  getUser,
  getUserInfo,
  login,
  // Creates its helper at the call, not on import.
  registerForMarketing: () => new SalesForceMarketingCloudHelper().initSFMCSDK(),
  resetThings,
  resetUser,
  setAppConfig,
  setCRMEnrichments,
  setUser,
  setUserSettings,
  updateUser,
};

/**
 * Derived from the object, so a new entry is known to the sign-in at once.
 */
export type SignInServices = typeof signInServices;
