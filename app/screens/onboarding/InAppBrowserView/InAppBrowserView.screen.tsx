import { useEffect, useRef, useState } from 'react';
import { showAlert } from '#app/design/feedback/alerts';
import { showRoot } from '#app/foundation/roots';
import { useLifetime } from '#app/navigation/useLifetime';
import { Navigation } from '#platform/navigation';
import { buildSettings } from '#platform/settings';
import { signInWithLink } from '../signIn/signIn';
import { signInServices } from '../signIn/signInServices';
import { CustomInAppBrowser } from './CustomInAppBrowser';

type InAppBrowserViewProps = {
  componentId: string;
  /** The market's web page for login or sign-up; both end alike. */
  url: string;
  /** Ends the loader of the screen beneath. */
  loadingFalse: () => void;
};

/** Signs in through the market's web page. The screen beneath shows through and is busy until this one goes. */
export function InAppBrowserView({ componentId, url, loadingFalse }: InAppBrowserViewProps) {
  const [isBrowsing, setIsBrowsing] = useState(true);
  const lifetime = useLifetime();

  // However the sign-in ends, this screen goes, the back key included.
  const latest = useRef(loadingFalse);
  latest.current = loadingFalse;
  useEffect(() => () => latest.current(), []);

  const close = () => {
    setIsBrowsing(false);
    void Navigation.dismissModal(componentId);
  };

  const signIn = async (link: string) => {
    setIsBrowsing(false);
    const prefix = buildSettings.SIGN_IN_REDIRECT_PREFIX;
    const [isSignedIn] = await signInWithLink(link, prefix, signInServices, lifetime);
    if (lifetime.aborted) return;
    if (isSignedIn) {
      void showRoot();
      return;
    }
    close();
    showAlert('An error occurred');
  };

  return isBrowsing ? (
    <CustomInAppBrowser url={url} onSuccess={signIn} onError={close} onCancel={close} />
  ) : null;
}
