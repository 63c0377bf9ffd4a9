import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { decodeCharacterReferences } from '#platform/characterReferences';
import { Header } from '../chrome/Header';
import { renderWidget } from '../renderWidget';
import { HTMLParser } from './HTMLParser';

const markup =
  'Tap <b>Next now</b> to go <u>on</u><script>alert(1)</script><img src=x onerror=alert(1)> &amp; on';

test('markup shows its bold and underlined words and runs nothing', () => {
  const { container } = renderWidget(
    <HTMLParser boldTextStyle={{ fontWeight: 'bold' }}>{markup}</HTMLParser>,
  );
  expect(container.textContent).toBe('Tap Next now to go on & on');
  expect(
    screen.getByText('Next now').style.fontWeight ||
      getComputedStyle(screen.getByText('Next now')).fontWeight,
  ).toBe('bold');
  expect(container.querySelector('script, img')).toBeNull();
});

test.each([null, undefined, '', 'null', '<p>Hello</p>'])('%s draws nothing', (text) => {
  const { container } = renderWidget(<HTMLParser>{text}</HTMLParser>);
  expect(container.childElementCount).toBe(0);
});

test.each([
  ['Caf&eacute; &#233;&#xE9;', 'Café éé'],
  ['R&amp;D &copy; &unknown; 5 & 6', 'R&D © &unknown; 5 & 6'],
  ['&szlig;&Uuml;&ntilde;&#0;', 'ßÜñ\ufffd'],
  [undefined, ''],
])('character references in %s', (text, expected) => {
  expect(decodeCharacterReferences(text)).toBe(expected);
});

test('a header without title and content shows the logo, one with a blank title does not', () => {
  const { rerender } = renderWidget(<Header onPressLeft={() => undefined} />);
  expect(screen.getByRole('img', { name: 'DOZIZU' })).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Back' })).toBeTruthy();
  rerender(<Header title=" " leftIconPlay leftIconIndicator />);
  expect(screen.queryByRole('img', { name: 'DOZIZU' })).toBeNull();
  expect(screen.queryByRole('button')).toBeNull();
});
