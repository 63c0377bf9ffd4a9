/*
 * Runs the downloader over a small German content and compares the calls that it makes. Both the
 * file download and the flavour load are replaced, so nothing is fetched. The first test fixes the
 * order, names and dates of the files, the second what remains when no addresses are configured.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { setAppConfig } from '#app/foundation/appConfig';
import type { ContentDocument } from '#app/foundation/contentTypes';
import { AEMHelper } from '../aem/AEMHelper';
import { FlavorHelper } from '../flavours';
import { AEMAssetsDownloader } from './AEMAssetsDownloader';
import { downloadFile } from './downloadFile';

// The stub must return a promise, because the downloader attaches a catch to the result.
vi.mock('./downloadFile', () => ({ downloadFile: vi.fn(async () => 'path') }));
/**
 * The downloader creates its own FlavorHelper, so the method is replaced on the prototype.
 */
const loadFlavours = vi.spyOn(FlavorHelper.prototype, 'loadJSON').mockResolvedValue(null);

const DATE = '2026-01-15T08:00:00.000Z';
const clip = (size: string, src: string) => ({ image: { imageSrc: { [size]: { src } } } });
const wrapper = (...entries: object[]) => ({ globalDataMap: { 'global-data': entries } });
/**
 * The '/no' sources must not be fetched: one lies in the first wrapper of the registration page,
 * where the second is read, the other in the second map of the pairing wrapper, where only the
 * first map is read. The empty carousel item leaves a gap in the numbers.
 */
const pages = [
  {
    pageName: 'battery-tutorial',
    lastModifiedDate: DATE,
    globalDataWrapperList: [
      wrapper({ carousel: { items: [clip('desktop', '/1'), {}, clip('desktop', '/3')] } }),
    ],
  },
  {
    pageName: 'registration',
    lastModifiedDate: DATE,
    globalDataWrapperList: [
      wrapper({ carousel: { items: [clip('desktop', '/no')] } }),
      wrapper({ carousel: { items: [clip('desktop', '/landing')] } }),
    ],
  },
  {
    pageName: 'homepage',
    globalDataWrapperList: [wrapper(), wrapper({ carousel: { items: [clip('mobile', '/home')] } })],
  },
  {
    pageName: 'pairing-new',
    lastModifiedDate: DATE,
    globalDataWrapperList: [
      wrapper(
        { PAIRING_VIDEO_POD_INSERT: { imageSrc: { desktop: { src: '/pod' } } } },
        { PAIRING_VIDEO_PAIRING_MODE: { imageSrc: { desktop: { src: '/no' } } } },
      ),
    ],
  },
];

// Forgets the recorded calls but keeps the stubbed results.
beforeEach(() => vi.clearAllMocks());

test('fetches every video to the name that its player opens, then the flavours', async () => {
  await new AEMHelper('de_DE').loadJSON({
    siteName: 'de',
    languages: [{ language: 'de', pages }],
  } as unknown as ContentDocument);
  const urls = { AEM_ASSETS: 'https://a/', AEM_FLAVOR_NAME_RESOLUTION: 'https://f' };
  await setAppConfig({ tenant: { urls: { de_DE: urls } }, locale: 'de_DE' });
  await AEMAssetsDownloader();
  // Pairing videos come first although their page is last in the content. The gap shows in the
  // names 001 and 003, and the landing film has a date of its own in place of the page's.
  expect(vi.mocked(downloadFile).mock.calls).toEqual([
    ['https://a/pod', { dir: 'pairing-new', destFileName: 'Step_pod.mp4', lastModifiedDate: DATE }],
    [
      'https://a/1',
      {
        dir: 'battery-tutorial',
        destFileName: 'DoZizu_Tutorial_Battery_Indicators_001.mp4',
        lastModifiedDate: DATE,
      },
    ],
    [
      'https://a/3',
      {
        dir: 'battery-tutorial',
        destFileName: 'DoZizu_Tutorial_Battery_Indicators_003.mp4',
        lastModifiedDate: DATE,
      },
    ],
    [
      'https://a/landing',
      {
        dir: 'registration',
        destFileName: 'Landing_Feature_Story_001.mp4',
        lastModifiedDate: '2021-12-16T21:22:54.655Z',
      },
    ],
    [
      'https://a/home',
      { dir: 'homepage', destFileName: 'Homepage_Feature_Story_001.mp4', lastModifiedDate: undefined },
    ],
  ]);
  expect(loadFlavours).toHaveBeenCalledWith('https://f', 'https://a/');
});

test('without an address for pictures and videos only the flavours are asked for', async () => {
  await setAppConfig({ tenant: { urls: {} }, locale: 'de_DE' });
  await AEMAssetsDownloader();
  expect(downloadFile).not.toHaveBeenCalled();
  expect(loadFlavours).toHaveBeenCalledWith(undefined, undefined);
});
