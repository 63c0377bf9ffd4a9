import { afterEach, describe, expect, it, vi } from 'vitest';
import { getLocaleForDateLocalization, getLocaleForDateLocalizationForPuffs } from './dates';
import { parseQeloWorldCarouselItems, parseQeloWorldStoryItems } from './feed';
import { getDeepLinkRoute, getFileExtensionFromUrl, inclusiveRange, replacePlaceholders } from './text';
import { waitFor, waitForAsync } from './waits';

afterEach(() => vi.useRealTimers());

describe('texts', () => {
  it.each([
    ['[DEVICE_NAME] [DEVICE_NAME]', { deviceName: ' $& \0' }, '$& [DEVICE_NAME]'],
    ['<[DEVICE_NAME]>', { deviceName: ' \0 ' }, '<>'],
    ['[DEVICE_BATTERYSAVER_LEVEL] [DEVICE_BATTERY_LEVEL]', { locked: true }, '0% [DEVICE_BATTERY_LEVEL]'],
    ['[DEVICE_BATTERYSAVER_LEVEL]', {}, '[DEVICE_BATTERYSAVER_LEVEL]'],
    ['[DEVICE_CONNECTION_STATUS] [DEVICE_BATTERY_LEVEL]', { connected: false, level: 0 }, 'false 0'],
  ])('%s with %j reads %s', (text, values, expected) => {
    expect(replacePlaceholders(text, values)).toBe(expected);
  });

  it.each([
    ['a/b/clip.MP4?v=2', 'mp4'],
    ['files.old/clip', 'old/clip'],
    ['clip', ''],
    [null, ''],
  ])('the extension of %s is "%s"', (url, extension) => {
    expect(getFileExtensionFromUrl(url)).toBe(extension);
  });

  it('reads routes and ranges', () => {
    expect(getDeepLinkRoute('scheme://a/b')).toBe('a/b');
    expect(getDeepLinkRoute('a/b')).toBe('a/b');
    expect(inclusiveRange(0, 59, 7)).toHaveLength(9);
    expect(inclusiveRange(0, 59, 7).at(-1)).toBe('56');
    expect(inclusiveRange(0, 24, 0)).toEqual([]);
  });

  it.each([
    ['de_DE', 'de', 'de'],
    ['fr_CA', 'fr-ca', 'fr-ca'],
    ['en_ZA', 'en-za', 'en-au'],
  ])('dates of %s are in %s, those of puffs in %s', (locale, dates, puffDates) => {
    expect(getLocaleForDateLocalization({ locale })).toBe(dates);
    expect(getLocaleForDateLocalizationForPuffs({ locale })).toBe(puffDates);
  });
});

describe('the content feed', () => {
  const feed = (...entries: object[]) => ({
    languages: [
      {
        language: 'en',
        pages: [
          {
            pageName: 'feed',
            lastModifiedDate: 'then',
            globalDataWrapperList: [{ globalDataMap: { 'global-data': entries as never[] } }],
          },
        ],
      },
    ],
  });
  const section = (...stories: object[]) => ({ items: stories.map((story, index) => ({ [index]: story })) });

  it('keeps the stories of today', () => {
    vi.useFakeTimers({ now: new Date('2024-06-15T12:00:00Z') });
    const document = feed({
      ICONS: {
        items: [
          { TEXT_NEWS: { text: 'News' } },
          { ICON_NEWS: { imageSrc: { desktop: { src: '/late.png' } } } },
          { ICON_TIPS: { imageSrc: { desktop: { src: '/tips.png' } } } },
        ],
      },
      NEWS: section(
        { id: 'now', dateFrom: '2024-06-15T11:59:59', dateTo: '2024-06-16' },
        { id: 'over', dateFrom: '2024-06-01', dateTo: '2024-06-15T12:00:00' },
        { id: 'open', dateFrom: 'some day', dateTo: '2024-06-01' },
        { id: 'undated', dateTo: '2024-06-16' },
      ),
      TIPS: section(),
    });
    expect(parseQeloWorldStoryItems('https://a.example', document)).toEqual([
      {
        key: 'NEWS',
        label: 'News',
        imageSrc: null,
        items: [
          expect.objectContaining({ id: 'now', fileNameTs: '1718452799', lastModifiedDate: 'then' }),
          expect.objectContaining({ id: 'open', fileNameTs: 'NaN' }),
        ],
      },
      { key: 'TIPS', label: null, imageSrc: 'https://a.example/tips.png', items: [] },
    ]);
    expect(parseQeloWorldStoryItems('', document, false)[0]?.items).toHaveLength(4);
    expect(parseQeloWorldStoryItems('', {})).toEqual([]);
  });

  it('finds the first section that has items', () => {
    const document = feed({ FEATURED: {} }, { FEATURED: { items: [{ id: 1 }] }, PROMOTIONS: { items: [] } });
    expect(parseQeloWorldCarouselItems(document, 'FEATURED')).toEqual([{ id: 1, sectionName: 'FEATURED' }]);
    expect(parseQeloWorldCarouselItems(document, 'PROMOTIONS')).toEqual([]);
    expect(parseQeloWorldCarouselItems(document, 'OTHER')).toBeNull();
  });
});

describe('waits', () => {
  it('test until the condition holds, or the limit has passed', async () => {
    vi.useFakeTimers();
    let tests = 0;
    const met = waitFor(() => ++tests === 3);
    const missed = waitForAsync(() => new Promise(() => {}), 10, 1000);
    const failed = expect(waitFor(() => JSON.parse('{'))).rejects.toThrow();
    await vi.advanceTimersByTimeAsync(399);
    expect(tests).toBe(2);
    await vi.advanceTimersByTimeAsync(1000);
    expect([await met, await missed]).toEqual([true, false]);
    await failed;
  });
});
