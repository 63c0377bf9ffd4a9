/*
 * Guards against misspelt or missing picture files by resolving the names in both picture tables.
 */
import { expect, test } from 'vitest';
import { DeviceImageRegistry } from './DeviceImageRegistry';
import { ImageAssets } from './ImageAssets';
import { imageFile } from './imageFile';

test('every picture that is named is shipped', () => {
  // Entries without a shipped file, such as skin files, drop out here.
  const files = Object.values(DeviceImageRegistry).flatMap((lists) =>
    Object.values(lists).flatMap((entries) => entries.flatMap(({ file }) => file ?? [])),
  );
  const assets = Object.entries(ImageAssets).flatMap(([name, source]) => (source ? [] : name));
  // Comparing with an empty list makes a failure print the missing names.
  expect([...files.filter((file) => !imageFile(file)), ...assets]).toEqual([]);
});
