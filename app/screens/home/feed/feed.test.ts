import { beforeEach, expect, test, vi } from 'vitest';
import { getAssets, setAssets } from '#app/content/downloads/assetDates';
import type { FeedStory } from '#app/foundation/feed';
import { qeloWorldActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { setUser } from '#app/foundation/userSession';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { directories, files } from '#platform/files';
import { syncSeenStories } from './seenStories';
import { firstUnseen, removeStories, storyIdOf, withSafeNames } from './storyFiles';

const story = (id: string, fileNameTs = '100', storyType = 'video'): FeedStory => ({
  id,
  fileNameTs,
  storyType,
  lastModifiedDate: null,
});

test('a story is known by its file, and the first new one in the order of the files begins', () => {
  expect(storyIdOf('file:///data/files/qelo-world/stories/NEW/100_001_summer_sale.v2.video')).toBe(
    'summer_sale.v2',
  );
  const items = [story('late', '300'), story('b'), story('a')];
  expect(firstUnseen(items, [])).toBe(0);
  expect(firstUnseen(items, ['a'])).toBe(1);
  expect(firstUnseen(items, ['a', 'b'])).toBe(2);
  expect(firstUnseen(items, ['a', 'b', 'late'])).toBe(0);
});

test('names that lead out of their folder never reach the phone’s files', () => {
  const category = (key: string, ...items: FeedStory[]) => ({ key, label: null, imageSrc: null, items });
  const safe = withSafeNames([
    category('..', story('a')),
    category('NEW', story('../../x'), story('b', '100', 'a/b'), story('good')),
  ]);
  expect(safe).toEqual([category('NEW', story('good'))]);
});

test('a new feed clears all stories from the phone, so that they are fetched again', async () => {
  const film = `${directories.document}/qelo-world/stories/NEW/100_001_a.video`;
  await files.writeText(film, 'film');
  await setAssets({ '100_001_a.video': '2026-01-01', 'other.mp4': '2026-01-01' });
  await removeStories();
  expect(await files.exists(film)).toBe(false);
  expect((await getAssets())[0]).toEqual({ 'other.mp4': '2026-01-01' });
});

const read = vi.spyOn(ThingsHelper.prototype, 'getOwnProperties');
const write = vi.spyOn(ThingsHelper.prototype, 'updateProperty').mockResolvedValue([null, null]);

beforeEach(() => write.mockClear());

test('the account learns what was seen on this phone, but never of another user’s stories', async () => {
  await setUser({ user: { id: 'anna' } });
  read.mockResolvedValue([['a']]);
  await syncSeenStories();
  expect(write).not.toHaveBeenCalled();
  store.dispatch(qeloWorldActions.setSeenStories(['b']));
  await syncSeenStories();
  expect(write).toHaveBeenCalledExactlyOnceWith('QELO_WORLD_STORIES', '["a","b"]');

  await setUser({ user: { id: 'ben' } });
  read.mockResolvedValue([new Error('missing')]);
  write.mockClear();
  await syncSeenStories();
  expect(store.getState().qeloWorld.seenStories).toEqual([]);
  expect(write).not.toHaveBeenCalled();
});
