import type { LanguageTexts } from '../../build/textTables';
import { ageVerification } from './ageVerification';
import { ageVerification2 } from './ageVerification2';
import { createAccount } from './createAccount';
import { everyPage } from './everyPage';
import { feed } from './feed';
import { homepage } from './homepage';
import { login2 } from './login2';
import { mss } from './mss';
import { notificationPreferences } from './notificationPreferences';
import { notificationPreferences2 } from './notificationPreferences2';
import { privacyPolicy } from './privacyPolicy';
import { registration } from './registration';
import { resetPassword } from './resetPassword';
import { termsAndConditions } from './termsAndConditions';
import { vaultAfter } from './vaultAfter';
import { vaultFirst } from './vaultFirst';
import { verifyAccount } from './verifyAccount';

export const english: LanguageTexts = {
  everyPage,
  feed,
  pages: {
    'age-verification': ageVerification,
    'age-verification-2': ageVerification2,
    'create-account': createAccount,
    homepage,
    'login-2': login2,
    mss,
    'notification-preferences': notificationPreferences,
    'notification-preferences-2': notificationPreferences2,
    'privacy-policy': privacyPolicy,
    registration,
    'reset-password': resetPassword,
    'terms-and-conditions': termsAndConditions,
    'verify-account': verifyAccount,
    'vault-after': vaultAfter,
    'vault-first': vaultFirst,
  },
};
