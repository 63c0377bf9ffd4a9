/*
 * Keeps the skins' pictures on the phone in step with the skins on offer. The downloader turns a
 * skin into a list of pictures, gives each a folder and a file name, and fetches them side by
 * side. If a new file arrives, it stamps the skin in the store, so that readers can tell that the
 * pictures have changed. The clearing part deletes the folders of skins that are not to be kept,
 * together with their remembered dates.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import { themeActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { getFileExtensionFromUrl } from '#app/foundation/text';
import type { ThemeRecord } from '#app/foundation/theme';
import { directories, files } from '#platform/files';
import { AEM_PAGES } from '../aem/aemPages';
import { forgetAssets, getAssets } from '../downloads/assetDates';
import { downloadFile } from '../downloads/downloadFile';
import { isSafeFileName } from '../downloads/fileNames';
import { skinDate } from './availability';

/**
 * Without a path the picture is skipped; without a folder it lies directly in the skin's own one.
 */
type Picture = {
  path?: string;
  folder?: 'homeDrawer' | 'deviceDecoration';
  /** Joined by "_" to the file's name. */
  name: string[];
};

/**
 * Matches the path of a stored file, such as /files/app-themes/default/a.webp, which tells a fresh
 * download from the "up to date" result.
 */
const NEW_FILE = /^\/.*app-themes.*\/[^/]+\.[a-z0-9]+$/i;

/** What the skin lists and panels show of a skin that is not in use. */
const previewPictures = (theme: ThemeRecord): Picture[] => [
  { path: theme.skinIcon, name: ['skinIcon'] },
  { path: theme.unlockedImage, name: ['unlockedImage'] },
  { path: theme.lockedImage, name: ['lockedImage'] },
  { path: theme.popupBackground?.backgroundUrl, name: ['popupBackground', 'backgroundUrl'] },
  { path: theme.skinPreviewAnnounce, name: ['skinPreviewAnnounce'] },
  { path: theme.skinPreviewUnlock, name: ['skinPreviewUnlock'] },
];

/**
 * Flattens the nested groups; a missing group counts as empty. The png at
 * icons.CLOUD_CONTROL.background1xUrl ends up as homeDrawer/CLOUD_CONTROL_background1xUrl.png.
 */
const fullPictures = ({ homeDrawer, deviceDecoration, masterBackground }: ThemeRecord): Picture[] => [
  ...Object.entries(homeDrawer?.icons ?? {}).flatMap(([feature, pictures]) =>
    Object.entries(pictures ?? {}).map(
      ([key, path]): Picture => ({ path, folder: 'homeDrawer', name: [feature, key] }),
    ),
  ),
  ...Object.entries(deviceDecoration ?? {}).flatMap(([model, colours]) =>
    Object.entries(colours ?? {}).flatMap(([colour, slots]) =>
      Object.entries(slots ?? {}).map(
        ([slot, path]): Picture => ({ path, folder: 'deviceDecoration', name: [model, colour, slot] }),
      ),
    ),
  ),
  { path: masterBackground?.backgroundUrl, name: ['masterBackground', 'backgroundUrl'] },
];

/** Fetches the skin's pictures to the names under which the screens look for them. */
export async function themeAssetsDownloader(theme?: ThemeRecord | null, previewOnly = false): Promise<void> {
  if (!theme) return;
  const [config] = await getAppConfig();
  // Cuts one closing slash, because base and path are simply joined below.
  const base = config?.tenant?.urls?.[config.locale ?? '']?.AEM_ASSETS?.replace(/\/$/, '');
  if (!base) return;
  const pictures = previewOnly ? previewPictures(theme) : [...previewPictures(theme), ...fullPictures(theme)];
  const lastModifiedDate = skinDate(theme.lastModified).toDate();
  // An empty list drops a picture, while a promise is kept as one entry. The downloads all start
  // here, before any is awaited.
  const downloads = pictures.flatMap(({ path, folder, name }) => {
    // The names come from the skins list and must not lead out of the skin's folder.
    if (!path || ![theme.id, ...name].every(isSafeFileName)) return [];
    const dir = [AEM_PAGES.APP_THEMES, theme.id, ...(folder ? [folder] : [])].join('/');
    const destFileName = `${name.join('_')}.${getFileExtensionFromUrl(path)}`;
    return downloadFile(base + path, { dir, destFileName, lastModifiedDate }, true);
  });
  // Waits for failures too: one lost picture neither stops the others nor rejects the call.
  const results = await Promise.allSettled(downloads);
  if (results.some((result) => result.status === 'fulfilled' && NEW_FILE.test(result.value))) {
    store.dispatch(themeActions.updateTheme(theme.id, { lastAssetUpdate: new Date().toISOString() }));
  }
}

/** Deletes the pictures of all other skins. */
export async function keepThemeAssets(themeIds: readonly string[]): Promise<void> {
  const root = `${directories.document}/${AEM_PAGES.APP_THEMES}`;
  // A folder that cannot be listed counts as empty, so nothing is deleted.
  const onPhone = await files.list(root).catch(() => []);
  const old = onPhone.filter((id) => !themeIds.includes(id));
  if (old.length === 0) return;
  const [dates] = await getAssets();
  // The closing slash keeps skin "A" from matching the files of a skin "AB".
  const isOld = (key: string) => old.some((id) => key.startsWith(`${AEM_PAGES.APP_THEMES}/${id}/`));
  // First, so that a skin that comes back is fetched again.
  await forgetAssets(Object.keys(dates ?? {}).filter(isOld));
  // A folder that cannot be removed does not hold up the others.
  await Promise.all(old.map((id) => files.remove(`${root}/${id}`).catch(() => undefined)));
}
