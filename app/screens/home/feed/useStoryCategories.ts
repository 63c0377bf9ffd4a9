/*
 * Reads the feed from the store and yields its story categories, clearing the old files first when
 * the feed's date has changed. A null feed ends the effect early, so the categories from before
 * stay on screen.
 */
import { useEffect, useState } from 'react';
import type { ContentDocument } from '#app/foundation/contentTypes';
import { type FeedStoryCategory, parseQeloWorldStoryItems } from '#app/foundation/feed';
import { qeloWorldActions } from '#app/foundation/store/actions';
import { store, useAppSelector } from '#app/foundation/store/store';
import { downloadStories, removeStories, withSafeNames } from './storyFiles';

const dateOf = (feed: ContentDocument) => feed.languages?.[0]?.pages?.[0]?.lastModifiedDate ?? null;

/** The story categories of the latest feed, whose files are fetched ahead; a failed load leaves them. */
export function useStoryCategories(assetsBaseUrl: string): FeedStoryCategory[] {
  const feed = useAppSelector(({ qeloWorld }) => qeloWorld.data);
  const [categories, setCategories] = useState<FeedStoryCategory[]>([]);

  useEffect(() => {
    if (!feed) return;
    let isCurrent = true;
    const take = async () => {
      const date = dateOf(feed);
      // A feed without languages or pages has the date null, which is compared like any other;
      // equal dates skip the removal and keep the files.
      if (date !== store.getState().qeloWorld.lastModifiedDate) {
        await removeStories();
        // The feed or the base URL may have changed during the removal; then the newer run does
        // the rest.
        if (!isCurrent) return;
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
