/*
 * Drives the panel through its ref on fake timers and records 'shown' and 'dismissed' in the order
 * they come. show() and hide() merely set a timer, which starts a slide of 300 ms, and the report
 * comes at the end of that, so the clock has to be moved after each call before there is anything
 * to see.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { backKey } from '#platform/backKey';
import { renderWidget } from '../renderWidget';
import { BottomSlider, type BottomSliderHandle, type BottomSliderProps } from './BottomSlider';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

function openHost(props: BottomSliderProps = {}) {
  const reports: string[] = [];
  const ref = createRef<BottomSliderHandle>();
  const { unmount } = renderWidget(
    <BottomSlider
      ref={ref}
      accessibilityLabel="Panel"
      onShown={() => reports.push('shown')}
      onDismissed={() => reports.push('dismissed')}
      {...props}
    />,
  );
  const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));
  return {
    reports,
    unmount,
    pass,
    show: () => ref.current?.show(),
    hide: () => ref.current?.hide(),
    // The query skips hidden elements, so this is null while the panel is down, although it stays
    // mounted.
    panel: () => screen.queryByRole('dialog', { name: 'Panel' }),
    // Finds the press area by its place: the dimmed layer stands just before the dialog, and its
    // first child exists from the end of the slide up to the end of the slide down.
    backdrop: () =>
      screen.getByRole('dialog', { hidden: true }).previousElementSibling?.firstElementChild ?? null,
  };
}

test('each end of a slide is reported once, and nothing at creation', () => {
  const host = openHost();
  host.pass(1000);
  // The panel is down already, so slide(false) returns at once and reports nothing.
  host.hide();
  host.pass(1000);
  expect(host.reports).toEqual([]);
  expect(host.panel()).toBeNull();

  host.show();
  host.pass(250);
  expect(host.panel()).not.toBeNull();
  expect(host.backdrop()).toBeNull();
  // A repeated show() must not restart the slide: 250 + 100 ms is past its end at 300, whereas a
  // restart would put the end at 550.
  host.show();
  host.pass(100);
  expect(host.reports).toEqual(['shown']);
  expect(host.backdrop()).not.toBeNull();

  host.hide();
  host.pass(200);
  expect(host.panel()).not.toBeNull();
  expect(host.backdrop()).not.toBeNull();
  host.pass(110);
  expect(host.reports).toEqual(['shown', 'dismissed']);
  expect(host.panel()).toBeNull();
  expect(host.backdrop()).toBeNull();
});

test('a slide that turns round reports only where it ends', () => {
  const host = openHost({ dismissOnBackdropPress: true });
  host.show();
  host.pass(150);
  host.hide();
  // Turning round at 150 ms drops the first timer and starts a full 300 ms, so after 299 nothing
  // may be reported yet.
  host.pass(299);
  expect(host.reports).toEqual([]);
  host.pass(10);
  expect(host.reports).toEqual(['dismissed']);
  host.show();
  // Both calls take effect in order, and the second cancels the first one's report.
  host.hide();
  host.pass(1000);
  expect(host.reports).not.toContain('shown');
});

test('the backdrop closes the panel only where the host allows it, and the panel slides out in view', () => {
  const closable = openHost({ dismissOnBackdropPress: true });
  closable.show();
  closable.pass(400);
  fireEvent.click(closable.backdrop() as Element);
  closable.pass(100);
  expect(closable.panel()).not.toBeNull();
  closable.pass(300);
  expect(closable.reports).toEqual(['shown', 'dismissed']);
  // The press on the backdrop has already set the target to hidden, so this adds no second
  // 'dismissed'.
  closable.hide();
  closable.pass(1000);
  expect(closable.reports).toEqual(['shown', 'dismissed']);
  // Taken away so that the next host's dialog is the only one that the queries can find.
  closable.unmount();

  const fixed = openHost();
  fixed.show();
  fixed.pass(400);
  fireEvent.click(fixed.backdrop() as Element);
  fixed.pass(400);
  expect(fixed.reports).toEqual(['shown']);
});

test('an open panel takes the back key before its screen does, unless another screen lies over them', () => {
  const screenBack = vi.fn(() => true);
  const held = vi.fn();
  const host = openHost();
  const listening = backKey.addListener(screenBack);
  const press = () => act(() => void backKey.press());
  host.show();
  host.pass(400);
  const panel = host.panel();
  // Making the layer around the panel inert plays the part of another screen on top: the key goes
  // to the screen's listener and the panel stays up.
  panel?.parentElement?.setAttribute('inert', '');
  press();
  expect([screenBack.mock.calls.length, host.reports]).toEqual([1, ['shown']]);
  panel?.parentElement?.removeAttribute('inert');
  press();
  host.pass(400);
  expect([screenBack.mock.calls.length, host.reports]).toEqual([1, ['shown', 'dismissed']]);
  press();
  expect(screenBack).toHaveBeenCalledTimes(2);
  host.unmount();

  // A handler of the host's own replaces hiding: it is called once, the panel stays, and the
  // screen's count remains 2.
  const busy = openHost({ onBackKey: held });
  busy.show();
  busy.pass(400);
  press();
  busy.pass(400);
  expect([held.mock.calls.length, screenBack.mock.calls.length, busy.reports]).toEqual([1, 2, ['shown']]);
  // backKey is shared, so a listener left behind would still be called in later tests.
  listening.remove();
});

test('a panel that is gone reports nothing more', () => {
  const host = openHost();
  host.show();
  host.pass(100);
  // Unmounted 100 ms into the slide, with its timer still running; the cleanup has to clear it, or
  // 'shown' would follow.
  host.unmount();
  host.pass(1000);
  expect(host.reports).toEqual([]);
});
