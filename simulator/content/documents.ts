/*
 * Puts together the JSON documents that the app reads as its content. For each page `contentPage`
 * gathers texts and pictures, then adds pairing clips or a carousel where the page has them; the
 * feed comes ready from `feedPage`. Both kinds end in `filledDocument`, which fills in the marks
 * and applies the last corrections to the serialised text. Language picks words and clips, while
 * the market sets the site name and the legal age.
 */
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { pairingVideos, videoCarousels } from '#app/content/downloads/videoFiles';
import type {
  ContentComponentData,
  ContentDocument,
  ContentEntry,
  ContentPage,
} from '#app/foundation/contentTypes';
import { type Language, languageOf } from '#platform/language';
import { findMarket } from '#simulator/backend/markets/markets';
import { clipPath, picturePath } from './build/assetPaths';
import { carouselOf, pairingClipOf } from './build/clips';
import { pictureOf } from './build/componentPictures';
import { expectedComponents } from './build/expectedComponents';
import { feedPage } from './build/feed';
import { languages, wordsOf } from './build/languages';
import type { PageName, Words } from './build/textTables';
import { forFrance } from './texts/fr/forFrance';
import { withoutLooseEnds } from './texts/withoutLooseEnds';

/** Phones fetch the films of all pages anew when this date changes; so each language has its own. */
const contentDates: Record<Language, string> = {
  en: '2026-01-15T08:00:00.000Z',
  de: '2026-01-15T08:01:00.000Z',
  fr: '2026-01-15T08:02:00.000Z',
};

function componentData(words: Words): ContentComponentData {
  if (typeof words === 'string') return { text: words, heading: words, ctaItems: [{ ctaLabel: words }] };
  const { text, heading, cta, picture, questions } = words;
  // Parts that are not given are left out instead of sent empty. One button label or a list of
  // them both become a list, so 'OK' gives a single item.
  return {
    ...(text !== undefined && { text }),
    ...(heading !== undefined && { heading }),
    ...(cta !== undefined && { ctaItems: [cta].flat().map((ctaLabel) => ({ ctaLabel })) }),
    ...(picture && { imageSrc: { desktop: { src: picture }, mobile: { src: picture } } }),
    ...(questions && {
      items: questions.map(({ question, answer }) => ({
        headline: { heading: question },
        text: { text: answer },
      })),
    }),
  };
}

function pageTexts(language: Language, page: PageName): ContentEntry {
  const texts: ContentEntry = {};
  // The expected keys lead, not the written texts: words under another key are never sent, and a
  // page without expected keys gets an empty entry.
  for (const key of expectedComponents.get(page) ?? []) {
    const picture = pictureOf(key);
    // A picture takes the place of any words for the same key. Words that the language lacks are
    // taken from English.
    const words = picture
      ? { picture: picturePath(picture, language) }
      : (wordsOf(language, page, key) ?? wordsOf('en', page, key));
    // A key without words in English either stays out of the document.
    if (words !== undefined) texts[key] = componentData(words);
  }
  return texts;
}

function pairingClips(language: Language): ContentEntry {
  const clips = Object.keys(pairingVideos).map((key): [string, ContentComponentData] => [
    key,
    { imageSrc: { desktop: { src: clipPath(pairingClipOf(key), language) } } },
  ]);
  return Object.fromEntries(clips);
}

function carousel(language: Language, page: PageName): ContentEntry {
  const items = carouselOf(page).map((clip) => {
    const source = { src: clipPath(clip, language) };
    return {
      image: { imageSrc: { desktop: source, mobile: source }, alt: languages[language].captions[clip] },
    };
  });
  return { carousel: { items } };
}

/** The phone looks for videos in the first map of one certain wrapper only. */
function contentPage(language: Language, page: PageName): ContentPage {
  // `one.page` is a key of AEM_PAGES, whereas `page` is a value, hence the lookup.
  const video = videoCarousels.find((one) => AEM_PAGES[one.page] === page);
  const wrappers: ContentEntry[] = [pageTexts(language, page)];
  if (page === AEM_PAGES.PAIRING_VIDEOS) Object.assign(wrappers[0] ?? {}, pairingClips(language));
  // With wrapper 0 the carousel joins the texts in one map. With wrapper 1 there is nothing to
  // spread yet, so it gets a map of its own after the texts.
  if (video) wrappers[video.wrapper ?? 0] = { ...wrappers[video.wrapper ?? 0], ...carousel(language, page) };
  return {
    pageName: page,
    lastModifiedDate: contentDates[language],
    globalDataWrapperList: wrappers.map((entry) => ({ globalDataMap: { 'global-data': [entry] } })),
  };
}

/** Everything that the app says and shows in one market and language; `origin` is this server's address for the phone. */
export function contentDocument(market: string, locale: string, origin = ''): ContentDocument {
  const language = languageOf(locale);
  const pages = Object.values(AEM_PAGES).map((page) => contentPage(language, page));
  // A market that is not found, or has no age, counts as 18.
  const age = String(findMarket(market)?.legal_age ?? 18);
  return filledDocument(market, locale, pages, { age, origin, locale });
}

/** Stories and pictures of the home screen's content tab. */
export function feedDocument(market: string, locale: string, origin = ''): ContentDocument {
  const language = languageOf(locale);
  return filledDocument(market, locale, [feedPage(language, contentDates[language])], { origin, locale });
}

function filledDocument(
  market: string,
  locale: string,
  pages: ContentPage[],
  values: Record<string, string>,
): ContentDocument {
  // The app's locale 'de_DE' becomes the language 'de'.
  const document = { siteName: market.toLowerCase(), languages: [{ language: locale.split('_')[0], pages }] };
  // Working on the serialised text reaches marks at any depth: "{age}+" becomes "19+". JSON's own
  // braces never match, as no word follows them directly. Unknown marks stay as they are, while an
  // empty `origin` is filled in, thanks to `??`. Values go in unescaped, so they must not hold
  // quotes or backslashes.
  const text = JSON.stringify(document).replace(/\{(\w+)\}/g, (mark, name) => values[name] ?? mark);
  // Both corrections work on JSON text and have to leave it valid, or the parsing throws.
  return JSON.parse(withoutLooseEnds(locale === 'fr_FR' ? forFrance(text) : text));
}
