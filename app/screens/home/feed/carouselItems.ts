import type { FeedItem } from '#app/foundation/feed';

export type CarouselItem = FeedItem & { sectionName: string };

type Fields = {
  image?: { alt?: string; imageSrc?: { desktop?: { src?: string } } };
  cta?: { ctaItems?: { cta?: { url?: string } }[]; analytics?: { 'dtm-1'?: string } };
};

const fieldsOf = (item: CarouselItem) => item as Fields;

export const pictureOf = (item?: CarouselItem) => item && fieldsOf(item).image?.imageSrc?.desktop?.src;
export const wordsOf = (item: CarouselItem) => fieldsOf(item).image?.alt;
export const addressOf = (item: CarouselItem) => fieldsOf(item).cta?.ctaItems?.[0]?.cta?.url;
export const tagOf = (item?: CarouselItem) => (item && fieldsOf(item).cta?.analytics?.['dtm-1']) ?? null;
