import type { LanguageTexts } from '../../build/textTables';
import { ageVerification } from './ageVerification';
import { ageVerification2 } from './ageVerification2';
import { createAccount } from './createAccount';
import { everyPage } from './everyPage';
import { feed } from './feed';
import { homepage } from './homepage';
import { login2 } from './login2';
import { mss } from './mss';
import { privacyPolicy } from './privacyPolicy';
import { registration } from './registration';
import { resetPassword } from './resetPassword';
import { termsAndConditions } from './termsAndConditions';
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
    'privacy-policy': privacyPolicy,
    registration,
    'reset-password': resetPassword,
    'terms-and-conditions': termsAndConditions,
    'verify-account': verifyAccount,
  },
};
