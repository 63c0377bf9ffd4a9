/*
 * Keeps the last feed at hand and turns a feed into story categories for the screen. When the
 * feed's date differs from the one in the store, the old story files are removed before the new
 * date is recorded and the downloads begin.
 */
import { useEffect, useState } from 'react';
import type { ContentDocument } from '#app/foundation/contentTypes';
import { type FeedStoryCategory, parseQeloWorldStoryItems } from '#app/foundation/feed';
import { qeloWorldActions } from '#app/foundation/store/actions';
import { store, useAppSelector } from '#app/foundation/store/store';
import { downloadStories, removeStories, withSafeNames } from './storyFiles';

const dateOf = (feed: ContentDocument) => feed.languages?.[0]?.pages?.[0]?.lastModifiedDate ?? null;

/** The last feed that arrived: it stays while a new one is on its way, and when none comes. */
export function useLatestFeed(): ContentDocument | null {
  const arrived = useAppSelector(({ qeloWorld }) => qeloWorld.data);
  const [latest, setLatest] = useState(arrived);
  // Setting state while rendering makes React render again at once; the comparison with latest
  // ends the loop, and a null feed never replaces one that came.
  if (arrived && arrived !== latest) setLatest(arrived);
  return latest;
}

/** The story categories of a feed, whose files are fetched ahead. */
export function useStoryCategories(feed: ContentDocument | null, assetsBaseUrl: string): FeedStoryCategory[] {
  const [categories, setCategories] = useState<FeedStoryCategory[]>([]);

  useEffect(() => {
    if (!feed) return;
    let isCurrent = true;
    const take = async () => {
      const date = dateOf(feed);
      if (date !== store.getState().qeloWorld.lastModifiedDate) {
        await removeStories();
        if (!isCurrent) return;
        // Recorded only after the removal: if the effect is cleaned up meanwhile, the old date
        // stays and the next run removes again.
        store.dispatch(qeloWorldActions.setLastModifiedDate(date));
      }
      const arrived = withSafeNames(parseQeloWorldStoryItems(assetsBaseUrl, feed));
      setCategories(arrived);
      downloadStories(arrived, assetsBaseUrl);
    };
    void take();
    return () => {
      isCurrent = false;
    };
  }, [feed, assetsBaseUrl]);

  return categories;
}
