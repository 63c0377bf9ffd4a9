/*
 * Looks into a folder every second until readStories finds stories, then stops looking. An empty
 * folder and too few files both lead to another look, while other errors, such as a missing folder
 * name, end the search.
 */
import { useEffect, useState } from 'react';
import { readStories, type Story, TOO_FEW } from './readStories';

const LOOK_AGAIN_MS = 1000;

const isWaiting = (error: unknown) => (error as { code?: number } | null)?.code === TOO_FEW;

/** The stories of a folder; empty until its files have been downloaded. */
export function useStories(folder?: string, minCount?: number): Story[] {
  const [stories, setStories] = useState<Story[]>([]);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    // Clearing the timer cannot stop a read that is already under way, so its result is dropped by
    // this flag.
    let isWanted = true;
    const look = async () => {
      const [found, error] = await readStories(folder, minCount);
      if (!isWanted) return;
      if (found?.length) setStories(found);
      else if (found || isWaiting(error)) timer = setTimeout(look, LOOK_AGAIN_MS);
    };
    void look();
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [folder, minCount]);

  return stories;
}
