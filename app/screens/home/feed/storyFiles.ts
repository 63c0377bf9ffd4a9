import { forgetAssets } from '#app/content/downloads/assetDates';
import { downloadFile } from '#app/content/downloads/downloadFile';
import { isSafeFileName } from '#app/content/downloads/fileNames';
import type { FeedStory, FeedStoryCategory } from '#app/foundation/feed';
import { directories, files } from '#platform/files';

const FOLDER = 'qelo-world/stories';

export const storyFolder = (category: string) => `${FOLDER}/${category}`;

const nameIn = ({ fileNameTs, id, storyType }: FeedStory, place = '') =>
  `${fileNameTs}_${place}${id}.${storyType}`;

/** Categories keep apart by their number, so that a file is known by its name alone. */
const fileNameOf = (story: FeedStory, position: number) => nameIn(story, `00${position}_`);

/** Names that could lead elsewhere are not for the phone's files. */
export const withSafeNames = (categories: readonly FeedStoryCategory[]): FeedStoryCategory[] =>
  categories
    .filter(({ key }) => isSafeFileName(key))
    .map((category) => ({
      ...category,
      items: category.items.filter(({ id, storyType }) => isSafeFileName(id) && isSafeFileName(storyType)),
    }));

/** The story whose file the player shows. */
export function storyIdOf(src: string): string {
  const name = src.slice(src.lastIndexOf('/') + 1);
  return name.slice(0, name.lastIndexOf('.')).split('_').slice(2).join('_');
}

/** Where the player begins: at the first file whose story is new, or at the first of all. */
export function firstUnseen(items: readonly FeedStory[], seen: readonly string[]): number {
  const inFileOrder = items
    .map((story) => ({ id: String(story.id), name: nameIn(story) }))
    .sort((one, other) => (one.name < other.name ? -1 : 1));
  return Math.max(
    0,
    inFileOrder.findIndex(({ id }) => !seen.includes(id)),
  );
}

function mediaOf({ storyType, video, image }: FeedStory) {
  return { video, image }[String(storyType)] as { path?: string; alt?: string } | undefined;
}

/** What the story's film or picture says. */
export const storyWords = (items: readonly FeedStory[], src: string) => {
  const story = items.find(({ id }) => id === storyIdOf(src));
  return story && mediaOf(story)?.alt;
};

/** Fetches what the phone lacks; a category plays once all its files are there. */
export function downloadStories(categories: readonly FeedStoryCategory[], assetsBaseUrl: string): void {
  for (const [index, { key, items }] of categories.entries()) {
    for (const story of items) {
      const path = mediaOf(story)?.path;
      if (!path) continue;
      const target = {
        dir: storyFolder(key),
        destFileName: fileNameOf(story, index + 1),
        lastModifiedDate: story.lastModifiedDate,
      };
      // The next visit tries again.
      downloadFile(assetsBaseUrl + path, target).catch(() => {});
    }
  }
}

/** Makes room for the stories of a new feed. */
export async function removeStories(): Promise<void> {
  const root = `${directories.document}/${FOLDER}`;
  const listed = (path: string) => files.list(path).catch(() => []);
  const folders = await listed(root);
  const names = await Promise.all(folders.map((folder) => listed(`${root}/${folder}`)));
  if (folders.length === 0) return;
  await files.remove(root).catch(() => {});
  await forgetAssets(names.flat());
}
