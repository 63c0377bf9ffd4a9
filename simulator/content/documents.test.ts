/*
 * Feeds the built documents to the app's own reading functions, so that the shape the phone relies
 * on is tested along with the words. In the text tests `loadJSON` has to finish first, because
 * `getAemData` is given a screen but no document and reads what was loaded. The other two tests
 * hand the document, or a page of it, straight to the readers.
 */
import { expect, test } from 'vitest';
import { AEMHelper } from '#app/content/aem/AEMHelper';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { wrapperMaps } from '#app/content/aem/contentPages';
import { getAemData } from '#app/content/aemData';
import { videoCarousels } from '#app/content/downloads/videoFiles';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { parseQeloWorldCarouselItems, parseQeloWorldStoryItems } from '#app/foundation/feed';
import { Screens } from '#app/foundation/screens';
import { contentDocument, feedDocument } from './documents';

// The 19 of CA-ON shows that the age comes from the market, since the fallback is 18.
test.each([
  ['DE', 'de_DE', 'Schön, dass du da bist', 'Anmelden', '18+'],
  ['CA-ON', 'en_CA', 'Welcome back', 'Log in', '19+'],
  ['FR', 'fr_FR', 'Bon retour', 'Se connecter', '18+'],
])('%s says in %s how to log in', async (market, locale, heading, button, age) => {
  await new AEMHelper(locale).loadJSON(contentDocument(market, locale));
  const texts = getAemData(Screens.Login);
  expect(getAemRawHeaderLabel(texts.LOGIN_HEADER)).toBe(heading);
  expect(getAemRawCtaItemLabel(texts.LOGIN_BTN_LOGIN)).toBe(button);
  expect(getAemRawTextLabel(texts.LOGIN_AVKO_DISCLAIMER_DETAIL_AGE)).toBe(age);
});

// Both rows use the market FR, so the differences can come from the locale alone: `fr_FR` passes
// through `forFrance`, `fr_CA` does not.
test.each([
  ['fr_FR', 'Adresse e-mail', 'Code PIN oublié\u00a0?', 'Associer mon appareil'],
  ['fr_CA', 'Adresse courriel', 'NIP oublié?', 'Jumeler mon appareil'],
])('the French of %s has its own words', async (locale, email, pin, pair) => {
  await new AEMHelper(locale).loadJSON(contentDocument('FR', locale));
  expect(getAemRawTextLabel(getAemData(Screens.Login).LOGIN_EMAIL_LABEL)).toBe(email);
  const vault = getAemData(Screens.Vault_Restore_ValidatePIN);
  expect(getAemRawTextLabel(vault.VAULT_RESTORE_LINK_FORGOT)).toBe(pin);
  expect(getAemRawCtaItemLabel(getAemData(Screens.Home).HOME_BTN_PAIR_YOUR_DEVICE)).toBe(pair);
});

test('every video lies where the phone looks for it', () => {
  const pages = contentDocument('GB', 'en_GB').languages?.[0]?.pages ?? [];
  for (const { page, wrapper = 0 } of videoCarousels) {
    // `videoCarousels` names a page by its key in AEM_PAGES, while the document holds the value
    // behind that key.
    const found = pages.find(({ pageName }) => pageName === AEM_PAGES[page]);
    const items = found && wrapperMaps(found, wrapper)[0]?.carousel?.items;
    // A missing page or carousel leaves the length undefined, which fails here too; `page` then
    // names the culprit in the message.
    expect(items?.length, page).toBeGreaterThanOrEqual(wrapper === 1 ? 4 : 1);
  }
});

test('the feed holds stories that are on and pictures with pages', () => {
  const feed = feedDocument('DE', 'de_DE', 'http://here');
  const categories = parseQeloWorldStoryItems('http://assets', feed);
  expect(categories.map(({ label }) => label)).toEqual(['Neu', 'Tipps', 'Recycling']);
  // `every` is also true for an empty list; the comparison of labels above rules that out.
  expect(categories.every(({ items, imageSrc }) => items.length > 0 && imageSrc)).toBe(true);
  for (const section of ['FEATURED', 'LATEST_FROM_QELO', 'PROMOTIONS_FOR_YOU', 'ABOUT_QELO']) {
    // Searching the serialised items finds the address at any depth. It proves that `{origin}` and
    // the locale were filled in, and a section without items fails as well.
    expect(JSON.stringify(parseQeloWorldCarouselItems(feed, section))).toContain('http://here/pages/de_DE/');
  }
});
