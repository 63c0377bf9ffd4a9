/*
 * Tests the path from files in a folder to stories on the screen: how readStories orders and types
 * them, and how StoryListItem waits, moves on and ends. Both tests write into the same folder,
 * which is removed after each.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { store } from '#app/foundation/store/store';
import { directories, files } from '#platform/files';
import { readStories } from './readStories';
import { StoryListItem } from './StoryListItem';

const folder = 'stories';
const write = (name: string) => files.writeText(`${directories.document}/${folder}/${name}`, 'x');

// Only these two timers are faked, as the waiting in useStories and the length of a story depend
// on them.
beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));
afterEach(async () => {
  vi.useRealTimers();
  await files.remove(`${directories.document}/${folder}`);
});

// Names are compared character by character: capitals come first, and b_0010 precedes b_002
// because 1 is less than 2 in the fifth place. Extensions are matched in lower case, so MP4 stays
// as it is.
it('sorts the files by name and tells films from pictures', async () => {
  for (const name of ['b_002.mp4', 'b_0010.png', 'A.MP4']) await write(name);
  const [stories] = await readStories(folder);
  expect(stories?.map(({ type, src }) => [type, src.split('/').at(-1)])).toEqual([
    ['MP4', 'A.MP4'],
    ['image', 'b_0010.png'],
    ['video', 'b_002.mp4'],
  ]);
});

it('waits for enough files, then goes from one to the next and ends', async () => {
  const onComplete = vi.fn();
  await write('1.png');
  render(
    <Provider store={store}>
      <StoryListItem assetsFolderName={folder} minRequiredVideoCount={2} onComplete={onComplete} />
    </Provider>,
  );
  // A pending timer shows that the first look found one file of two and another look is planned.
  await act(() => vi.waitFor(() => expect(vi.getTimerCount()).toBeGreaterThan(0)));
  expect(screen.queryByRole('button', { name: 'Next' })).toBeNull();

  await write('2.png');
  // Well past the 1000 ms after which useStories looks again.
  await act(() => vi.advanceTimersByTimeAsync(5000));
  const next = await vi.waitFor(() => screen.getByRole('button', { name: 'Next' }));
  fireEvent.click(next);
  expect(onComplete).not.toHaveBeenCalled();
  // The second press leaves the last story, and without loop that is the end.
  fireEvent.click(next);
  expect(onComplete).toHaveBeenCalledOnce();
});
