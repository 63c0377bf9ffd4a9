/*
 * Drives CustomLoader through its ref handle, as a host would: the tests call setLoading and
 * setError, move fake time and then look at what is on screen. Before each test the store gets a
 * page with the two texts the loader shows. The cases differ in whether onClose is given, since
 * that decides if an error ends by a timer or by the user.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AEM_PAGES } from '#app/content/aem/aemPages';
import { aemActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { backKey } from '#platform/backKey';
import { renderWidget } from '../renderWidget';
import { CustomLoader, type CustomLoaderHandle } from './CustomLoader';

const texts = {
  MNG_SECTION_TAKING_LONGER: { text: 'Still at it' },
  MNG_SECTION_SOME_WRONG: { text: 'It failed' },
};

beforeEach(() => {
  vi.useFakeTimers();
  store.dispatch(aemActions.setLocale('en_GB'));
  const page = {
    pageName: AEM_PAGES.YOUR_PREFERENCES,
    globalDataWrapperList: [{ globalDataMap: { 'global-data': [texts] } }],
  };
  store.dispatch(aemActions.addLanguage({ language: 'en', pages: [page] }));
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The timers set React state, so time has to move inside act for the screen to be up to date when
 * the next line reads it.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));

test('a long wait is explained, and an error goes away by itself', () => {
  const ref = createRef<CustomLoaderHandle>();
  const then = vi.fn();
  renderWidget(<CustomLoader ref={ref} />);
  act(() => ref.current?.setLoading(true));
  expect(screen.getByRole('progressbar', { name: 'Loading' })).toBeTruthy();
  pass(3000);
  expect(screen.getByText('Still at it')).toBeTruthy();
  act(() => ref.current?.setError(true, then));
  expect(screen.getByText('It failed')).toBeTruthy();
  // The error lasts 3000 ms: at 2999 nothing has been called yet, and one more runs the callback
  // and hides the loader.
  pass(2999);
  expect(then).not.toHaveBeenCalled();
  pass(1);
  expect(then).toHaveBeenCalledOnce();
  expect(screen.queryByText('It failed')).toBeNull();
});

test.each([
  ['its button', () => fireEvent.click(screen.getByRole('button', { name: 'Close' }))],
  ['the back key', () => act(() => void backKey.press())],
])('a loader that can be closed keeps its error until %s ends it', (_, close) => {
  const ref = createRef<CustomLoaderHandle>();
  const then = vi.fn();
  const onClose = vi.fn();
  renderWidget(<CustomLoader ref={ref} onClose={onClose} />);
  act(() => ref.current?.setLoading(true));
  act(() => ref.current?.setError(true, then));
  // More than three times the 3000 ms after which an error without onClose would have gone.
  pass(10_000);
  expect(screen.getByText('It failed')).toBeTruthy();
  close();
  expect(onClose).toHaveBeenCalledOnce();
  expect(then).not.toHaveBeenCalled();
  expect(screen.queryByText('It failed')).toBeNull();
});

test('the back key ends a wait that has a cross, and no other', () => {
  const ref = createRef<CustomLoaderHandle>();
  const onClose = vi.fn();
  const { rerender } = renderWidget(<CustomLoader ref={ref} />);
  act(() => ref.current?.setLoading(true));
  act(() => void backKey.press());
  expect(screen.getByRole('progressbar')).toBeTruthy();
  // The ref stays the same and only onClose is new; that alone makes the back key end the wait.
  rerender(<CustomLoader ref={ref} onClose={onClose} />);
  act(() => void backKey.press());
  expect(onClose).toHaveBeenCalledOnce();
  expect(screen.queryByRole('progressbar')).toBeNull();
});
