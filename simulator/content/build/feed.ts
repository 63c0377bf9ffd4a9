/*
 * Builds the feed page of one language from two tables, the stories by category and the sections
 * of linked pictures. The tables hold names and targets only: words come from the language's
 * captions and feed texts, and paths from assetPaths, which knows what lies in a language's
 * folder. feedPage joins the story entry and the section entry in one list, in that order.
 */
import type { ContentEntry, ContentPage } from '#app/foundation/contentTypes';
import type { Language } from '#platform/language';
import { clipPath, picturePath } from './assetPaths';
import { languages } from './languages';

type Story = {
  /** Part of a file name: letters, digits and "-" only. */
  id: string;
  /**
   * Name of a scene, without folder or ending. Its presence makes the story a `video`; without it
   * the story is an `image`.
   */
  clip?: string;
  picture?: string;
  /** What its button does; labelled by the text "BUTTON_<id>". */
  action?: string;
};

/**
 * A category's key is used in several places: TIPS needs a feed text `TIPS` and a picture
 * `icon-tips`, and each story id needs a text such as `BUTTON_battery`.
 */
const stories: Record<string, readonly Story[]> = {
  NEW: [
    { id: 'skins', picture: 'story-skins', action: 'CTA:GO_TO_MY_PREFERENCES' },
    { id: 'alerts', clip: 'alert-limit', action: 'CTA:GO_TO_USAGE_ALERTS' },
  ],
  TIPS: [
    { id: 'battery', clip: 'battery-saver', action: 'CTA:GO_TO_BATTERY_CONTROL' },
    { id: 'cloud', clip: 'cloud-power', action: 'CTA:GO_TO_CLOUD_CONTROL' },
    { id: 'find', clip: 'find-ping', action: 'CTA:GO_TO_ROZA_DE_VAZA' },
  ],
  CARE: [{ id: 'recycle', picture: 'story-recycle', action: 'CTA:GO_TO_STORE_LOCATOR' }],
};

/** Section -> its pictures and the web pages that they open. */
const sections: Record<string, readonly (readonly [picture: string, page: string])[]> = {
  FEATURED: [
    ['feed-flavours', 'stores'],
    ['feed-device', 'device-faq'],
  ],
  LATEST_FROM_QELO: [
    ['feed-skins', 'feedback'],
    ['feed-find', 'device-faq'],
  ],
  PROMOTIONS_FOR_YOU: [['feed-loyalty', 'loyalty']],
  ABOUT_QELO: [
    ['feed-recycle', 'stores'],
    ['feed-care', 'contact'],
  ],
};

function storyEntry(language: Language): ContentEntry {
  const { captions, feed: texts } = languages[language];
  const icons = Object.keys(stories).map((category) => ({
    [`TEXT_${category}`]: { text: texts[category] ?? '' },
    [`ICON_${category}`]: {
      imageSrc: { desktop: { src: picturePath(`icon-${category.toLowerCase()}`, language) } },
    },
  }));
  // Spreading an undefined value adds nothing, so a story without a clip has no `video` key, and
  // one without a picture no `image` key.
  const categories = Object.entries(stories).map(([category, items]) => [
    category,
    {
      items: items.map(({ id, clip, picture, action }) => ({
        [id]: {
          id,
          storyType: clip ? 'video' : 'image',
          ...(clip && { video: { path: clipPath(clip, language), alt: captions[clip] } }),
          ...(picture && { image: { path: picturePath(picture, language), alt: captions[picture] } }),
          action,
          analytics: { 'dtm-1': id, 'dtm-2': texts[`BUTTON_${id}`] },
          dateFrom: '2026-01-15T00:00:00.000Z',
          dateTo: '2099-12-31T00:00:00.000Z',
        },
      })),
    },
  ]);
  // The categories are spread after ICONS and would overwrite it, so no category may have that
  // name.
  return { ICONS: { items: icons }, ...Object.fromEntries(categories) };
}

function sectionEntry(language: Language): ContentEntry {
  // `{origin}` and `{locale}` have no `$` and stay in the address as they are; only the page is
  // filled in, as in `{origin}/pages/{locale}/stores?from=app`.
  const entries = Object.entries(sections).map(([section, items]) => [
    section,
    {
      items: items.map(([picture, page]) => ({
        image: {
          imageSrc: { desktop: { src: picturePath(picture, language) } },
          alt: languages[language].captions[picture],
        },
        cta: {
          ctaItems: [{ cta: { url: `{origin}/pages/{locale}/${page}?from=app` } }],
          analytics: { 'dtm-1': picture },
        },
      })),
    },
  ]);
  return Object.fromEntries(entries);
}

/** The stories lie in the first entry alone: whatever else is there would become a story category. */
export function feedPage(language: Language, lastModifiedDate: string): ContentPage {
  const entries = [storyEntry(language), sectionEntry(language)];
  return {
    pageName: 'feed',
    lastModifiedDate,
    globalDataWrapperList: [{ globalDataMap: { 'global-data': entries } }],
  };
}
