import { fail, ok, type ResultPair } from '#app/foundation/resultPair';
import { directories, files } from '#platform/files';

export type Story = { type: string; src: string };

const kinds: Partial<Record<string, string>> = { mp4: 'video', jpg: 'image', jpeg: 'image', png: 'image' };

/** More files may still be on their way: it is worth looking again. */
export const TOO_FEW = -1;

const extensionOf = (name: string) => name.slice(name.lastIndexOf('.') + 1);

/** The downloaded films and pictures of a folder, in the order of their names. */
export async function readStories(folder?: string, minCount?: number): Promise<ResultPair<Story[]>> {
  if (!folder) return fail({ code: 500, message: 'Invalid assetsFolderName!' });
  const path = `${directories.document}/${folder}`;
  const names = await files.list(path).catch(() => []);
  if (minCount !== undefined && names.length < minCount) {
    return fail({ code: TOO_FEW, message: 'Some stories are still missing.' });
  }
  return ok(
    names.sort().map((name) => {
      const extension = extensionOf(name);
      return { type: kinds[extension] ?? extension, src: `file://${path}/${name}` };
    }),
  );
}
