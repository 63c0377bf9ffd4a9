import { AEM_PAGES } from '#app/content/aem/aemPages';
import { pairingVideos, videoCarousels } from '#app/content/downloads/videoFiles';
import type {
  ContentComponentData,
  ContentDocument,
  ContentEntry,
  ContentPage,
} from '#app/foundation/contentTypes';
import { findMarket } from '#simulator/backend/markets/markets';
import { carouselOf, clipPath, pairingClipOf } from './build/clips';
import { pictureOf } from './build/componentPictures';
import { expectedComponents } from './build/expectedComponents';
import { feedPage } from './build/feed';
import { type Language, languageOf, wordsOf } from './build/languages';
import type { PageName, Words } from './build/textTables';

/** Phones fetch the videos of all pages anew when this date changes. */
const CONTENT_DATE = '2026-01-15T08:00:00.000Z';

function componentData(words: Words): ContentComponentData {
  if (typeof words === 'string') return { text: words, heading: words, ctaItems: [{ ctaLabel: words }] };
  const { text, heading, cta, picture, questions } = words;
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
  for (const key of expectedComponents.get(page) ?? []) {
    const picture = pictureOf(key);
    const words = picture ? { picture } : (wordsOf(language, page, key) ?? wordsOf('en', page, key));
    if (words !== undefined) texts[key] = componentData(words);
  }
  return texts;
}

function pairingClips(): ContentEntry {
  const clips = Object.keys(pairingVideos).map((key): [string, ContentComponentData] => [
    key,
    { imageSrc: { desktop: { src: clipPath(pairingClipOf(key)) } } },
  ]);
  return Object.fromEntries(clips);
}

function carousel(page: PageName): ContentEntry {
  const items = carouselOf(page).map((clip) => {
    const source = { src: clipPath(clip) };
    return { image: { imageSrc: { desktop: source, mobile: source } } };
  });
  return { carousel: { items } };
}

/** The phone looks for videos in the first map of one certain wrapper only. */
function contentPage(language: Language, page: PageName): ContentPage {
  const video = videoCarousels.find((one) => AEM_PAGES[one.page] === page);
  const wrappers: ContentEntry[] = [pageTexts(language, page)];
  if (page === AEM_PAGES.PAIRING_VIDEOS) Object.assign(wrappers[0] ?? {}, pairingClips());
  if (video) wrappers[video.wrapper ?? 0] = { ...wrappers[video.wrapper ?? 0], ...carousel(page) };
  return {
    pageName: page,
    lastModifiedDate: CONTENT_DATE,
    globalDataWrapperList: wrappers.map((entry) => ({ globalDataMap: { 'global-data': [entry] } })),
  };
}

/** Everything that the app says and shows in one market and language. */
export function contentDocument(market: string, locale: string): ContentDocument {
  const language = languageOf(locale);
  const pages = Object.values(AEM_PAGES).map((page) => contentPage(language, page));
  const age = String(findMarket(market)?.legal_age ?? 18);
  return filledDocument(market, locale, pages, { age });
}

/** Stories and pictures of the home screen's content tab; `origin` is this server's address for the phone. */
export function feedDocument(market: string, locale: string, origin = ''): ContentDocument {
  return filledDocument(market, locale, [feedPage(languageOf(locale), CONTENT_DATE)], { origin, locale });
}

function filledDocument(
  market: string,
  locale: string,
  pages: ContentPage[],
  values: Record<string, string>,
): ContentDocument {
  const document = { siteName: market.toLowerCase(), languages: [{ language: locale.split('_')[0], pages }] };
  return JSON.parse(JSON.stringify(document).replace(/\{(\w+)\}/g, (mark, name) => values[name] ?? mark));
}
