/*
 * Checks that an HTML page with status 200 is refused, as it begins with '<!' and not 'PK'.
 */
import { expect, it, vi } from 'vitest';
import { downloadToPhone } from './publicDownloads';

it('saves no web page as an archive', async () => {
  // Saving works through a click on a link, so no click means no file.
  const click = vi.spyOn(HTMLAnchorElement.prototype, 'click');
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('<!doctype html><title>Log in</title>'));
  await expect(downloadToPhone('https://files.test/1', 'my.zip')).rejects.toThrow();
  expect(click).not.toHaveBeenCalled();
});
