/**
 * Types the content tree that feed code walks: document, first language, first page, wrappers,
 * then the global-data entries, each a map from section name to component data. Nearly every level
 * is optional, so readers go down with optional chaining and supply their own fallback.
 */
export type ContentImage = {
  desktop?: { src?: string };
  mobile?: { src?: string };
};

export type ContentComponentData = {
  name?: string;
  text?: string;
  heading?: string;
  ctaItems?: { ctaLabel?: string }[];
  imageSrc?: ContentImage;
  items?: Record<string, unknown>[];
  carousel?: { items?: { image?: { imageSrc?: ContentImage } }[] };
  [field: string]: unknown;
};

export type ContentEntry = Record<string, ContentComponentData>;

export type ContentPage = {
  pageName: string;
  lastModifiedDate?: string;
  globalDataWrapperList?: { globalDataMap?: { 'global-data'?: ContentEntry[] } }[];
};

export type ContentDocument = {
  siteName?: string;
  languages?: { language: string; pages: ContentPage[] }[];
};

export type ContentLanguage = {
  language: string;
  country?: string;
  pages: ContentPage[];
  assetsBaseURL?: string | null;
};
