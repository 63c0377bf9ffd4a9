import { act, screen } from '@testing-library/react';
import { type Ref, useImperativeHandle } from 'react';
import { expect, it, vi } from 'vitest';
import { renderWidget } from '#app/design/renderWidget';
import { appActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { WebPage } from './WebPage';

/**
 * Mock factories are moved above the imports, so what they use has to be hoisted too.
 */
const page = vi.hoisted(() => ({ reload: vi.fn(), endLoad: () => {} }));
vi.mock('#platform/web', () => ({
  WebView: ({ ref, onLoadEnd }: { ref: Ref<object>; onLoadEnd: () => void }) => {
    useImperativeHandle(ref, () => ({ reload: page.reload, clearCache: () => {} }));
    // Taken anew at each render, so the test ends a load with the handler that knows the current
    // connection.
    page.endLoad = onLoadEnd;
    return null;
  },
}));

const setConnected = (isConnected: boolean | null) =>
  act(() => void store.dispatch(appActions.setIsConnected(isConnected)));

it('loads again what came without the network, and nothing else', () => {
  // A load that ends before the network state is known is doubtful, but without an offline spell
  // it is not repeated.
  setConnected(null);
  renderWidget(<WebPage url="https://shops.test" />);
  act(() => page.endLoad());
  setConnected(true);
  expect(page.reload).not.toHaveBeenCalled();

  setConnected(false);
  expect(screen.queryByRole('progressbar')).toBeNull();
  act(() => page.endLoad());
  expect(screen.getByRole('progressbar')).toBeTruthy();
  setConnected(true);
  expect(page.reload).toHaveBeenCalledOnce();
  act(() => page.endLoad());
  expect(screen.queryByRole('progressbar')).toBeNull();
  // The last load ended online, so another loss of the network leaves the page alone.
  setConnected(false);
  setConnected(true);
  expect(page.reload).toHaveBeenCalledOnce();
});
