/*
 * Turns a content document into story categories and carousel items for the feed. Both parsers
 * read only the first page of the first language and accept a missing document. Stories come from
 * the first global-data entry alone, while the carousel search goes through the entries of every
 * wrapper.
 */
import moment from 'moment';
import type { ContentDocument } from './contentTypes';

/** A story or a section item, with the fields that the content service gives it. */
export type FeedItem = Record<string, unknown>;

export type FeedStory = FeedItem & { lastModifiedDate: string | null; fileNameTs: string };

export type FeedStoryCategory = {
  key: string;
  label: string | null;
  imageSrc: string | null;
  items: FeedStory[];
};

type FeedSection = {
  items?: Record<string, FeedItem>[];
};

const firstPage = (document?: ContentDocument | null) => document?.languages?.[0]?.pages?.[0];

/**
 * Label and icon come from the first item that has either one; they are not combined across items.
 * An icon path '/a.png' with the base 'B' gives 'B/a.png'.
 */
function categoryHead(icons: FeedSection | undefined, key: string, assetsBaseUrl: string) {
  for (const item of icons?.items ?? []) {
    const text = item[`TEXT_${key}`] as { text?: string } | undefined;
    const icon = item[`ICON_${key}`] as { imageSrc?: { desktop?: { src?: string } } } | undefined;
    const src = icon?.imageSrc?.desktop?.src;
    if (text?.text || src) {
      return { label: text?.text ?? null, imageSrc: src ? `${assetsBaseUrl}${src}` : null };
    }
  }
  return { label: null, imageSrc: null };
}

export function parseQeloWorldStoryItems(
  assetsBaseUrl: string,
  document: ContentDocument | null | undefined,
  filterByDate = true,
): FeedStoryCategory[] {
  const page = firstPage(document);
  const entry = (page?.globalDataWrapperList?.[0]?.globalDataMap?.['global-data']?.[0] ?? {}) as Record<
    string,
    FeedSection
  >;
  const lastModifiedDate = page?.lastModifiedDate ?? null;
  // Taken once, so that all stories are judged against the same instant and a missing date equals
  // it exactly.
  const now = moment.utc();

  /** A missing date reads as now, which lies in no window; an unreadable one sets no limit. */
  const date = (value: unknown) =>
    value === undefined
      ? now
      : moment.utc(value as string | null, [moment.ISO_8601, moment.RFC_2822, 'YYYY-MM-DD HH:mm:ss']);

  const storiesOf = (section: FeedSection) =>
    (section?.items ?? [])
      .flatMap((group) => Object.values(group ?? {}))
      .flatMap((story): FeedStory[] => {
        if (!story) return [];
        const from = date(story.dateFrom);
        const to = date(story.dateTo);
        // Both ends must be readable for the window to count. The bounds are exclusive, so a story
        // whose dateFrom is exactly now stays out.
        const isLimited = filterByDate && from.isValid() && to.isValid();
        if (isLimited && !now.isBetween(from, to, undefined, '()')) return [];
        // The seconds of dateFrom are read as UTC: '1970-01-02' gives '86400'.
        return [{ ...story, lastModifiedDate, fileNameTs: String(from.unix()) }];
      });

  // ICONS only feeds the heads and is no category itself. A category without current stories
  // stays, with empty items.
  return Object.entries(entry)
    .filter(([key]) => key !== 'ICONS')
    .map(([key, section]) => ({
      key,
      ...categoryHead(entry.ICONS, key, assetsBaseUrl),
      items: storiesOf(section),
    }));
}

export function parseQeloWorldCarouselItems(
  document: ContentDocument | null | undefined,
  sectionName: string,
): (FeedItem & { sectionName: string })[] | null {
  const entries = (firstPage(document)?.globalDataWrapperList ?? []).flatMap(
    (wrapper) => wrapper.globalDataMap?.['global-data'] ?? [],
  );
  // The first entry whose section has an items array wins, even an empty one, which gives [] and
  // not null.
  const section = entries.find((entry) => Array.isArray(entry[sectionName]?.items))?.[sectionName];
  return section?.items?.map((item) => ({ ...item, sectionName })) ?? null;
}
