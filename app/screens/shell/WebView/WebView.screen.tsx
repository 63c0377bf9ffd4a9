/*
 * Puts a web page on a screen of its own, with optional headers and a way to close it. The header
 * and the back key share one close function, which undoes the way the screen was opened. The
 * caller's onClose is tied to unmounting instead, so it also runs when the screen is removed from
 * elsewhere.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Header } from '#app/design/chrome/Header';
import { HeaderHome } from '#app/design/chrome/HeaderHome';
import { colors } from '#app/design/tokens';
import type { TenantProps } from '#app/navigation/TenantProvider';
import { useBackKey } from '#app/navigation/useBackKey';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { WebPage } from './WebPage';

type WebViewProps = TenantProps & {
  componentId: string;
  url?: string;
  title?: string | null;
  showHeader?: boolean;
  showHomepageHeader?: boolean;
  /** Pushed onto a stack, not shown as a modal. */
  fromStack?: boolean;
  onClose?: () => void;
};

/** The app's one screen for web pages. */
export function WebView({
  componentId,
  tenant,
  url,
  title,
  showHeader = true,
  showHomepageHeader = false,
  fromStack = false,
  onClose,
}: WebViewProps) {
  // Holds the newest onClose. The unmount effect below is set up once and would otherwise call the
  // one from the first render.
  const latest = useRef(onClose);
  latest.current = onClose;

  // Needs fromStack to match the opening: a pushed screen is popped, a modal is dismissed.
  const close = () => {
    if (fromStack) void Navigation.pop(componentId);
    else void Navigation.dismissModal(componentId);
    return true;
  };

  // It can be the first thing that is seen, when the backend is being maintained.
  useNavigationAppear(componentId, { onAppear: splash.hide });
  useBackKey(componentId, close);
  // The inner function is the effect's cleanup, and the empty dependency list keeps it from
  // running before the unmount.
  useEffect(() => () => latest.current?.(), []);

  return (
    <View style={styles.screen}>
      {showHeader && <Header title={title} onPressRight={close} />}
      {showHomepageHeader && <HeaderHome tenant={tenant} />}
      <WebPage url={url} title={title} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.xoltBlack } });
