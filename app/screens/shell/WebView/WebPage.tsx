import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loader } from '#app/design/feedback/Loader';
import { colors } from '#app/design/tokens';
import { useAppSelector } from '#app/foundation/store/store';
import { openExternal, type WebViewHandle, WebView as WebViewPage } from '#platform/web';

/** Maps and telephone numbers have applications of their own. */
const isForOutside = (url: string) => url.startsWith('https://maps.') || !/^https?:\/\//.test(url);

/** A web page as a part of a screen. */
export function WebPage({ url, title }: { url?: string; title?: string | null }) {
  const [loading, setLoading] = useState(true);
  const page = useRef<WebViewHandle>(null);
  /** Null until the first look at the network. */
  const isConnected = useAppSelector(({ app }) => app.isConnected);
  const wasOffline = useRef(false);
  /** What comes without the network is the browser's own error page. */
  const [isDoubtful, setIsDoubtful] = useState(false);

  useEffect(() => {
    if (isConnected === false) wasOffline.current = true;
    if (!isConnected) return;
    if (wasOffline.current && isDoubtful) {
      setLoading(true);
      page.current?.reload();
    }
    wasOffline.current = false;
    setIsDoubtful(false);
  }, [isConnected, isDoubtful]);

  useEffect(() => {
    const shown = page.current;
    return () => shown?.clearCache(true);
  }, []);

  const endLoad = () => {
    setLoading(false);
    setIsDoubtful(!isConnected);
  };
  const mayLoad = (next: string) => {
    if (next === url || !isForOutside(next)) return true;
    // An address that nothing opens leaves the page as it is.
    openExternal(next).catch(() => {});
    return false;
  };

  return (
    <View style={styles.page}>
      <WebViewPage
        ref={page}
        source={{ uri: url ?? '' }}
        title={title ?? undefined}
        onShouldStartLoadWithRequest={(request) => mayLoad(request.url)}
        onLoadEnd={endLoad}
        onError={() => setLoading(false)}
      />
      <Loader loading={loading || (isDoubtful && isConnected === false)} backgroundColor={colors.xoltBlack} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.xoltBlack } });
