/*
 * Pins how one component answers a lookup: a dotted path reaches own properties only, a default
 * replaces a missing value but not a stored null, and the two text fields give a string or null.
 * The last test covers the other result shape, where styling options turn the text into a list of
 * runs.
 */
import { expect, test } from 'vitest';
import { AEMComponent } from './AEMComponent';

const component = new AEMComponent({
  name: 'KEY',
  text: 'One&nbsp;two<br> Three\\n ',
  heading: 7,
  ctaItems: [{ ctaLabel: 'A&nbsp;B' }],
  imageSrc: { desktop: { src: '/a.webp' } },
  items: null,
});

// The heading holds the number 7, so it is not missing and 'default' is not used; being no string,
// it still gives null.
test.each([
  ['text', undefined, 'One two<br> Three\\n '],
  ['heading', 'default', null],
  ['ctaItems', undefined, [{ ctaLabel: 'A&nbsp;B' }]],
  ['imageSrc.desktop.src', undefined, '/a.webp'],
  ['imageSrc.mobile.src', '/b.webp', '/b.webp'],
  ['items', 'default', null],
  ['missing', '', null],
  ['constructor.name', undefined, null],
])('%s with the default %j gives %j', (path, defaultValue, expected) => {
  expect(component.getRaw(path as string, defaultValue)).toEqual(expected);
});

test('cuts a text into runs for the renderer', () => {
  const runs = component.getRaw('text', null, { textStyle: { fontSize: 12 }, textAlign: 'center' });
  expect(runs).toEqual([
    {
      key: '0',
      id: 'KEY[0]',
      textAlign: 'center',
      boldTextStyle: { fontWeight: 'bold' },
      textStyle: { fontSize: 12 },
      children: 'One two',
    },
    {
      key: '1',
      id: 'KEY[1]',
      textAlign: 'center',
      boldTextStyle: { fontWeight: 'bold' },
      textStyle: { fontSize: 12 },
      children: 'Three',
    },
  ]);
  expect(new AEMComponent().getRaw('text', null, { textAlign: 'left' })).toBeNull();
});
