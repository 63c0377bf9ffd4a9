import { createEmitter } from './emitter';
import { launchControl } from './launch';

export type BrowserResult = { type: 'success' | 'cancel' | 'dismiss'; url?: string };

export type BrowserPage = {
  url: string;
  /** Set while a sign-in waits for the page to return to the app with a link that begins so. */
  redirectPrefix: string | null;
  settle(result: BrowserResult | PromiseLike<BrowserResult>): void;
};

const changes = createEmitter<[]>();
let page: BrowserPage | null = null;

function end(result: BrowserResult | PromiseLike<BrowserResult>): void {
  const ended = page;
  page = null;
  changes.emit();
  ended?.settle(result);
}

function open(url: string, redirectPrefix: string | null): Promise<BrowserResult> {
  if (!/^https?:\/\//i.test(url)) return Promise.reject(new Error('Only web pages open in the browser.'));
  end({ type: 'dismiss' });
  return new Promise((settle) => {
    page = { url, redirectPrefix, settle };
    changes.emit();
  });
}

/** The phone's browser in front of the app. */
export const inAppBrowser = {
  isAvailable: async (): Promise<boolean> => true,
  open: (url: string): Promise<BrowserResult> => open(url, null),
  /** Fails when the page returns with another link than the one it was to return with. */
  openAuth: (url: string, redirectPrefix: string): Promise<BrowserResult> => open(url, redirectPrefix),
  /** Closed by the app, which is not the same as given up by the user. */
  close: (): void => end({ type: 'dismiss' }),
};

export const browserControl = {
  page: (): BrowserPage | null => page,
  subscribe: changes.subscribe,
  cancel: (): void => end({ type: 'cancel' }),
  /** The page leads back to the app; a link that no sign-in waits for goes to the app's link listeners. */
  followLink(url: string): void {
    if (!page) return;
    const { redirectPrefix } = page;
    if (redirectPrefix === null) launchControl.openLink(url);
    else if (url.startsWith(redirectPrefix)) end({ type: 'success', url });
    else end(Promise.reject(new Error('The page returned with an unexpected link.')));
  },
};
