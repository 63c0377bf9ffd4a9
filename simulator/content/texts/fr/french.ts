import type { LanguageTexts } from '../../build/textTables';
import { ageVerification } from './ageVerification';
import { ageVerification2 } from './ageVerification2';
import { everyPage } from './everyPage';
import { feed } from './feed';
import { homepage } from './homepage';
import { mss } from './mss';
import { privacyPolicy } from './privacyPolicy';
import { registration } from './registration';
import { termsAndConditions } from './termsAndConditions';
import { verifyAccount } from './verifyAccount';

export const french: LanguageTexts = {
  everyPage,
  feed,
  pages: {
    'age-verification': ageVerification,
    'age-verification-2': ageVerification2,
    homepage,
    mss,
    'privacy-policy': privacyPolicy,
    registration,
    'terms-and-conditions': termsAndConditions,
    'verify-account': verifyAccount,
  },
};
