/*
 * Gathers the English wording into one LanguageTexts table. Texts for every page, the feed and the
 * captions sit beside pages, which is put together from the imported tables.
 */
import type { LanguageTexts } from '../../build/textTables';
import { account } from './account';
import { ageVerification } from './ageVerification';
import { captions } from './captions';
import { controls } from './controls';
import { deviceNotices } from './deviceNotices';
import { everyPage } from './everyPage';
import { feed } from './feed';
import { findMyDevice } from './findMyDevice';
import { home } from './home';
import { notifications } from './notifications';
import { onboarding } from './onboarding';
import { pairing } from './pairing';
import { registration } from './registration';
import { settings } from './settings';
import { tracking } from './tracking';
import { tutorials } from './tutorials';
import { vaultAfter } from './vaultAfter';
import { vaultFirst } from './vaultFirst';

/**
 * Spreads run from top to bottom, so a later table replaces an earlier entry with the same key as
 * a whole, without merging the two. The vault tables hold bare text keys and get their page names
 * here.
 */
export const english: LanguageTexts = {
  everyPage,
  feed,
  captions,
  pages: {
    ...account,
    ...ageVerification,
    ...controls,
    ...deviceNotices,
    ...findMyDevice,
    ...home,
    ...notifications,
    ...onboarding,
    ...pairing,
    ...registration,
    ...settings,
    ...tracking,
    ...tutorials,
    'vault-after': vaultAfter,
    'vault-first': vaultFirst,
  },
};
