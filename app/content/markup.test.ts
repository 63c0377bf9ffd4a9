/*
 * Checks which words of a markup text are drawn and how, by turning the runs back into one string
 * with a sign around each bold or underlined run.
 */
import { expect, test } from 'vitest';
import { markupRuns } from './markup';

const MARKS = { plain: '', bold: '*', underlined: '_' };
const drawn = (markup: string | null, id?: string) =>
  markupRuns(markup, id)
    .map(({ text, look }) => `${MARKS[look]}${text}${MARKS[look]}`)
    .join('');

// Each word is its own run, so bold text shows a pair of stars per word. A blank at the edge of a
// piece leaves an empty run, seen as "**" after "A ".
test.each([
  ['Tap <b>Next</b> to go on', 'Tap *Next* to go on'],
  ['<B>two words</B> and <u class="x">one</u>', '*two **words* and _one_'],
  ['<b>A <i>B</i> C</b>', '*A **** **C*'],
  ['<p>Hello</p>', ''],
  ['Line one<br>Line two', 'Line oneLine two'],
  ['Fish &amp; Chips 5 < 6', 'Fish & Chips 5 < 6'],
  ['one\ntwo', 'onetwo'],
  ['null', ''],
  ['a <constructor>b</constructor> c', 'a  c'],
  ['a <!-- b <b>c</b>', 'a '],
  [null, ''],
  ['a</b> b <b>open to the end', 'a b *open **to **the **end*'],
  [
    'safe<script>if (1 <b) alert("</b>")</script> <img src=x onerror=alert(1)><a href="javascript:x">gone</a>text',
    'safe text',
  ],
])('draws %j as %j', (markup, expected) => {
  expect(drawn(markup)).toBe(expected);
});

// With this many tags, searching the rest of the text or the stack of open tags again for each one
// would take far too long.
test.each(['<a', '<!--', '<script>', '<a></b>'])('takes any number of unclosed %s', (tag) => {
  expect(markupRuns(`a${tag.repeat(200_000)}`)[0]).toEqual({ text: 'a', look: 'plain' });
});

test('drops the hidden words of the one text that has some', () => {
  expect(drawn('a \nb c', 'PD_OPTIN_PREFERENCE_SETTINGS')).toBe('a c');
  expect(drawn('a \nb c')).toBe('a b c');
});
