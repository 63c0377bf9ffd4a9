import { uuid } from '#platform/crypto';
import { directories, files, transfer } from '#platform/files';
import { getAssets, setAssets } from './assetDates';
import { isSafeFileName, isSafeFolder } from './fileNames';

export const FILE_IS_UP_TO_DATE = 'File is up to date.';

const ATTEMPTS = 3;
const FIRST_WAIT_MS = 1000;
/** Enough for a film on a slow line; an answer that never ends holds up nothing for longer. */
const LIMIT_MS = 300_000;

type DownloadOptions = {
  /** Folder below the app's document directory. */
  dir: string;
  destFileName: string;
  lastModifiedDate?: string | Date | null;
};

const instant = (date: string | Date | null | undefined) => (date ? new Date(date).getTime() : Number.NaN);

/** Fetches a content file unless the phone has that version; resolves with its path or FILE_IS_UP_TO_DATE. */
export async function downloadFile(
  address: string,
  { dir, destFileName, lastModifiedDate }: DownloadOptions,
  keyWithDir = false,
): Promise<string> {
  if (!isSafeFolder(dir)) throw new Error('[downloadFile] invalid dir property!');
  if (!isSafeFileName(destFileName)) throw new Error('[downloadFile] invalid destFileName property!');
  const key = keyWithDir ? `${dir}/${destFileName}` : destFileName;
  const [dates] = await getAssets();
  if (instant(dates?.[key]) === instant(lastModifiedDate)) return FILE_IS_UP_TO_DATE;

  const target = `${directories.document}/${dir}/${destFileName}`;
  let cause = '';
  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    if (attempt > 1) await wait(FIRST_WAIT_MS * 2 ** (attempt - 2));
    try {
      const status = await fetchInto(target, address);
      if (status === 200) {
        await setAssets({ [key]: lastModifiedDate ?? null });
        return target;
      }
      cause = `[downloadFile] Failed after ${ATTEMPTS} attempts: HTTP ${status} for ${address}`;
    } catch (error) {
      cause = error instanceof Error ? error.message : String(error);
    }
  }
  throw new Error(`[downloadFile] Failed to download ${destFileName}: ${cause}`);
}

/** Players list whole folders, so a file appears there only when it is complete. */
async function fetchInto(target: string, address: string): Promise<number> {
  const unfinished = `${directories.temporary}/${uuid()}-${target.split('/').pop()}`;
  try {
    const { status } = await transfer.download(address, unfinished, {
      signal: AbortSignal.timeout(LIMIT_MS),
    });
    if (status === 200) await files.move(unfinished, target);
    return status;
  } finally {
    await files.remove(unfinished).catch(() => undefined);
  }
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
