import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { frameRights } from './frameRights';

export { type BrowserResult, inAppBrowser } from './browserState';
export { canOpenExternal, openExternal } from './externalLinks';

export type WebViewNavigation = { url: string; title: string; canGoBack: boolean; loading: boolean };
export type WebViewHandle = { goBack(): void; reload(): void; clearCache(includeDiskFiles: boolean): void };
export type WebViewProps = {
  ref?: Ref<WebViewHandle>;
  source: { uri: string; headers?: Record<string, string> };
  style?: StyleProp<ViewStyle>;
  /** What the page is called to screen readers; its own title unless told otherwise. */
  title?: string;
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
  onError?: (error: unknown) => void;
  onNavigationStateChange?: (navigation: WebViewNavigation) => void;
  /** Asked before a page is opened; false keeps it from loading. */
  onShouldStartLoadWithRequest?: (request: { url: string }) => boolean;
  onMessage?: (event: { nativeEvent: { data: string } }) => void;
};

const isWebPage = (url: string) => /^https?:\/\//i.test(url);

/** The page's document, or null when it comes from another origin and keeps itself to itself. */
function readDocument(frame: HTMLIFrameElement | null): Document | null {
  try {
    return frame?.contentDocument ?? null;
  } catch {
    return null;
  }
}

/**
 * A web page inside the app. Pages of other origins load and show, but what happens in them cannot be seen
 * from here: link requests and titles are known for pages of the app's own origin only.
 */
export function WebView({ ref, source, style, title, ...handlers }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useRef(handlers);
  const visited = useRef<string[]>([]);
  const { uri } = source;
  const [opened, setOpened] = useState<string | null>(null);
  const [ownTitle, setOwnTitle] = useState('');

  useEffect(() => {
    latest.current = handlers;
  });

  useEffect(() => {
    visited.current = [];
    const { onError, onLoadStart, onShouldStartLoadWithRequest } = latest.current;
    const mayOpen = isWebPage(uri) && onShouldStartLoadWithRequest?.({ url: uri }) !== false;
    setOpened(mayOpen ? uri : null);
    if (mayOpen) onLoadStart?.();
    else if (!isWebPage(uri)) onError?.(new Error('Only web pages can be shown.'));
  }, [uri]);

  useEffect(() => {
    const onMessage = ({ source: sender, data }: MessageEvent) => {
      if (sender !== frame.current?.contentWindow) return;
      latest.current.onMessage?.({
        nativeEvent: { data: typeof data === 'string' ? data : JSON.stringify(data) },
      });
    };
    window.addEventListener('message', onMessage);
    return () => window.removeEventListener('message', onMessage);
  }, []);

  useImperativeHandle(ref, () => ({
    goBack: () => {
      const previous = visited.current.at(-2);
      if (!previous) return;
      visited.current = visited.current.slice(0, -2);
      frame.current?.contentWindow?.location.replace(previous);
    },
    reload: () => frame.current?.contentWindow?.location.replace(visited.current.at(-1) ?? uri),
    // The browser keeps the cache of a frame for itself; a new frame starts afresh as far as it allows.
    clearCache: () => undefined,
  }));

  function onClick(event: MouseEvent) {
    const url = (event.target as Element).closest('a')?.href;
    if (!url) return;
    const isAllowed = latest.current.onShouldStartLoadWithRequest?.({ url }) !== false;
    if (!isAllowed || !isWebPage(url)) event.preventDefault();
  }

  function onLoad() {
    const document = readDocument(frame.current);
    const url = document?.location.href ?? uri;
    if (visited.current.at(-1) !== url) visited.current = [...visited.current, url];
    document?.addEventListener('click', onClick);
    setOwnTitle(document?.title ?? '');
    handlers.onNavigationStateChange?.({
      url,
      title: document?.title ?? '',
      canGoBack: visited.current.length > 1,
      loading: false,
    });
    handlers.onLoadEnd?.();
  }

  return (
    <View style={[{ flex: 1 }, style]}>
      {opened ? (
        <iframe
          ref={frame}
          key={opened}
          src={opened}
          title={title || ownTitle || new URL(opened).host}
          className="phone-web-view"
          allow="geolocation"
          sandbox={frameRights(opened)}
          referrerPolicy="strict-origin-when-cross-origin"
          onLoad={onLoad}
        />
      ) : null}
    </View>
  );
}
