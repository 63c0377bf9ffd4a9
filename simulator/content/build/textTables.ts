import type { AEM_PAGES } from '#app/content/aem/aemPages';

export type PageName = (typeof AEM_PAGES)[keyof typeof AEM_PAGES];

/**
 * The words of one component. A plain text serves as its text, its heading and its button label, so it is
 * right wherever a screen shows one thing; the parts are for components of which a screen shows several.
 */
export type Words =
  | string
  | {
      text?: string;
      heading?: string;
      cta?: string | readonly string[];
      /** Path of a picture below the content assets. */
      picture?: string;
      questions?: readonly { question: string; answer: string }[];
    };

/** Component key -> words. "{age}" stands for the market's legal age. */
export type PageTexts = { readonly [component: string]: Words };

export type PagesTexts = { readonly [page in PageName]?: PageTexts };

export type LanguageTexts = {
  /** For components that many pages share; a page's own words come first. */
  everyPage: PageTexts;
  pages: PagesTexts;
  feed: FeedTexts;
  captions: CaptionTexts;
};

/** Category labels and button labels of the stories. */
export type FeedTexts = { readonly [label: string]: string };

/** What stands in a film or picture, by its name; one without words is the same in all languages. */
export type CaptionTexts = { readonly [name: string]: string };
