import { useEffect, useState } from 'react';
import { Header } from '#app/design/chrome/Header';
import { HeaderHome } from '#app/design/chrome/HeaderHome';
import { RectView } from '#app/design/chrome/RectView';
import { isCanadianLight, isCountry } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { WebPage } from '#app/screens/shell/WebView/WebPage';
import { LoyaltyLogo } from '../loyalty/LoyaltyLogo';
import { signInVisitor } from '../loyalty/signInVisitor';
import { useLeaving } from '../useLeaving';

type LoyaltyWebviewProps = ScreenProps & {
  /** One of the home tabs; its `componentId` is that of the home screen. */
  home?: boolean;
  isModal?: boolean;
};

/** The web page of the market's loyalty programme. */
export function LoyaltyWebview({ componentId, tenant, home, isModal }: LoyaltyWebviewProps) {
  const [url, setUrl] = useState<string | null>(null);
  // The home screen answers the back key for its tabs.
  const leave = useLeaving({ componentId, isModal, tab: home ? { isInFront: false } : undefined });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a token is good for one visit.
  useEffect(() => {
    let isOpen = true;
    const address = tenant.urls.WEBVIEW_LOYALTY_ANDROID ?? '';
    const knowsVisitor = isCanadianLight(tenant);
    const opened = knowsVisitor ? signInVisitor(address, tenant).catch(() => address) : address;
    void Promise.resolve(opened).then((found) => isOpen && setUrl(found));
    return () => {
      isOpen = false;
    };
  }, []);

  return (
    <RectView dynamicTheme>
      {home ? (
        <HeaderHome tenant={tenant} />
      ) : (
        <Header onPressRight={leave}>
          <LoyaltyLogo tenant={tenant} size={isCountry('CA', tenant) ? 120 : 100} />
        </Header>
      )}
      {url !== null && <WebPage url={url} />}
    </RectView>
  );
}
