/*
 * Gathers the French tables into one object, which is the single export here. Texts that belong to
 * no single page and the feed sit at the top level, while the others go under pages, keyed by page
 * name. Nothing is copied or changed on the way: each entry refers to the very table its module
 * exports, so an edit there shows up here.
 */
import type { LanguageTexts } from '../../build/textTables';
import { ageVerification } from './ageVerification';
import { ageVerification2 } from './ageVerification2';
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

/**
 * The keys under pages are page names with hyphens, hence the quotes, while the imports use camel
 * case: 'login-2' is login2. A new page needs both an import and an entry here, since importing a
 * table alone does not add it.
 */
export const french: LanguageTexts = {
  everyPage,
  feed,
  pages: {
    'age-verification': ageVerification,
    'age-verification-2': ageVerification2,
    homepage,
    mss,
    'login-2': login2,
    'reset-password': resetPassword,
    'notification-preferences': notificationPreferences,
    'notification-preferences-2': notificationPreferences2,
    'privacy-policy': privacyPolicy,
    registration,
    'terms-and-conditions': termsAndConditions,
    'verify-account': verifyAccount,
    'vault-after': vaultAfter,
    'vault-first': vaultFirst,
  },
};
