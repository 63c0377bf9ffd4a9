import { cleanup, render } from '@testing-library/react';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { afterEach } from 'vitest';
import { store } from '#app/foundation/store/store';

afterEach(cleanup);

/** For tests: a widget inside the store that the screens stand in. */
export const renderWidget = (widget: ReactElement) =>
  render(widget, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
