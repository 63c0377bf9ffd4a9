/*
 * Turns the loaded content into a list of video files, starts a download for each and then asks
 * for the flavours. The list comes from videoFiles, which matches the current language's pages
 * with the fixed tables of pairing videos and carousels. The downloader and filmWords share it, so
 * the path of a film on the phone also leads back to its words.
 */
import { getAppConfig } from '#app/foundation/appConfig';
import type { ContentImage, ContentPage } from '#app/foundation/contentTypes';
import { AEMHelper } from '../aem/AEMHelper';
import { AEM_PAGES, type PageKey } from '../aem/aemPages';
import { wrapperMaps } from '../aem/contentPages';
import { FlavorHelper } from '../flavours';
import { downloadFile } from './downloadFile';
import { pairingVideos, videoCarousels } from './videoFiles';

type VideoFile = { path: string; page: ContentPage; destFileName: string; date?: string; words?: string };

/** Starts fetching every video that the loaded content names, then the pod flavours; nobody waits for them. */
export async function AEMAssetsDownloader(): Promise<void> {
  const [config] = await getAppConfig();
  if (!config?.tenant) return;
  const urls = config.tenant.urls?.[config.locale ?? ''];
  const base = urls?.AEM_ASSETS?.replace(/\/$/, '');
  if (base) {
    // A date set in the carousel table goes before the page's date, which only fills in when there
    // is none.
    for (const { path, page, destFileName, date = page.lastModifiedDate } of videoFiles()) {
      // A file that failed has no date and is fetched again at the next start.
      downloadFile(base + path, { dir: page.pageName, destFileName, lastModifiedDate: date }).catch(
        () => undefined,
      );
    }
  }
  // Also runs without a base for the videos; both addresses may be undefined.
  void new FlavorHelper().loadJSON(urls?.AEM_FLAVOR_NAME_RESOLUTION, urls?.AEM_ASSETS);
}

/** What the downloaded film says, in the language of the loaded content. */
export const filmWords = (address: string): string | undefined =>
  videoFiles().find(({ page, destFileName }) => address.endsWith(`/${page.pageName}/${destFileName}`))?.words;

function videoFiles(): VideoFile[] {
  const pages = new AEMHelper().getPages() ?? [];
  const pageOf = (key: PageKey) => pages.find(({ pageName }) => pageName === AEM_PAGES[key]);
  const found: VideoFile[] = [];

  const pairing = pageOf('PAIRING_VIDEOS');
  const videos = pairing && wrapperMaps(pairing, 0)[0];
  for (const [key, destFileName] of Object.entries(pairingVideos)) {
    const path = sourceOf(videos?.[key], 'desktop');
    if (pairing && path) found.push({ path, page: pairing, destFileName });
  }

  for (const { page: key, prefix, wrapper = 0, source = 'desktop', date } of videoCarousels) {
    const page = pageOf(key);
    const items = page && wrapperMaps(page, wrapper)[0]?.carousel?.items;
    // A page that was not delivered, or one without a list of items, skips this carousel and not
    // the rest.
    if (!page || !Array.isArray(items)) continue;
    for (const [position, item] of items.entries()) {
      const path = sourceOf(item?.image, source);
      const words = (item?.image as { alt?: string } | null | undefined)?.alt;
      // The number is the item's place in the list, not a count of the files found: if the second
      // of three has no source, the names end in 1 and 3, and each film keeps its place.
      if (path) found.push({ path, page, destFileName: `${prefix}${position + 1}.mp4`, date, words });
    }
  }
  return found;
}

function sourceOf(holder: unknown, size: 'desktop' | 'mobile'): string | null {
  const path = (holder as { imageSrc?: ContentImage } | null | undefined)?.imageSrc?.[size]?.src;
  return typeof path === 'string' && path !== '' ? path : null;
}
