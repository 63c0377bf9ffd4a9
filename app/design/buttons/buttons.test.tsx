/*
 * Checks two things about buttons: that labels stand out from what lies behind them, and that
 * presses arrive when they should. The colour tests run on plain numbers taken from the button
 * tables, without rendering. The press tests render a control, find it by role and spoken name,
 * and count the calls of a mock, so they also fail when the accessible name is lost.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { renderWidget } from '../renderWidget';
import { colors } from '../tokens';
import { Button, buttonKinds } from './Button';
import { DISABLED_COLORS, DISABLED_LABEL } from './ButtonContent';
import { QeloButton } from './QeloButton';
import { TouchableOnce } from './TouchableOnce';

const LABEL = 'Save';

/**
 * Takes a colour written as `#rrggbb`, reads the pairs at 1, 3 and 5, and turns each into linear
 * light between 0 and 1. `#ff0000` gives 1, 0, 0.
 */
const channels = (color: string) =>
  [1, 3, 5].map((at) => {
    const value = Number.parseInt(color.slice(at, at + 2), 16) / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  });
/**
 * The three weights add up to 1, so white comes out as 1 and black as 0.
 */
const luminance = (color: string) => {
  const [red = 0, green = 0, blue = 0] = channels(color);
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
};
/**
 * Sorting makes the order of the arguments irrelevant. Black and white give 1.05 / 0.05 = 21, two
 * equal colours give 1.
 */
const contrast = (one: string, other: string) => {
  const [dark = 0, light = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
};
/**
 * Averages each channel and rounds down: `ff` and `00` give 255 >> 1 = 127, written `7f`. The
 * padding keeps a small value such as 5 at two digits, `05`, without which the slices above would
 * read the wrong places.
 */
const middle = (first: string, last: string) =>
  `#${[1, 3, 5]
    .map(
      (at) =>
        (Number.parseInt(first.slice(at, at + 2), 16) + Number.parseInt(last.slice(at, at + 2), 16)) >> 1,
    )
    .map((value) => value.toString(16).padStart(2, '0'))
    .join('')}`;

test.each(Object.entries(buttonKinds))('the label of a "%s" button can be read', (_, kind) => {
  // A gradient is judged by the midpoint of its two ends; a transparent button is judged against
  // charcoal.
  const [first, last] = kind.fill?.colors ?? [];
  const box = kind.background === 'transparent' ? colors.charcoal : (kind.background ?? colors.warmYellow);
  const behindLabel = first && last ? middle(first, last) : box;
  expect(contrast(kind.label ?? colors.xoltBlack, behindLabel)).toBeGreaterThanOrEqual(4.5);
});

test('the label of a disabled button can be read', () => {
  for (const grey of DISABLED_COLORS) expect(contrast(DISABLED_LABEL, grey)).toBeGreaterThanOrEqual(4.5);
});

test('a button at work keeps its name, says that it is busy and still takes presses', () => {
  const onPress = vi.fn();
  renderWidget(
    <QeloButton loading onPress={onPress}>
      {LABEL}
    </QeloButton>,
  );
  const button = screen.getByRole('button', { name: 'Save', busy: true });
  fireEvent.click(button);
  fireEvent.click(button);
  expect(onPress).toHaveBeenCalledTimes(2);
  // The empty argument list matters: the press event must not reach the handler.
  expect(onPress).toHaveBeenCalledWith();
});

test.each([QeloButton, Button])('a disabled button takes no press', (Disabled) => {
  const onPress = vi.fn();
  renderWidget(
    <Disabled disabled onPress={onPress}>
      {LABEL}
    </Disabled>,
  );
  const button = screen.getByRole('button', { name: 'Save' });
  expect(button.getAttribute('aria-disabled')).toBe('true');
  fireEvent.click(button);
  expect(onPress).not.toHaveBeenCalled();
});

test('a second press that follows too closely is dropped', () => {
  vi.useFakeTimers();
  const onPress = vi.fn();
  renderWidget(<TouchableOnce onPress={onPress} aria-label="Open" />);
  const control = screen.getByRole('button', { name: 'Open' });
  fireEvent.click(control);
  fireEvent.click(control);
  expect(onPress).toHaveBeenCalledOnce();
  // 600 ms is beyond the 500 ms window, so the next press counts again. The guard reads
  // `performance.now()`, so the fake clock has to move that too.
  act(() => vi.advanceTimersByTime(600));
  fireEvent.click(control);
  expect(onPress).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
