import { useEffect, useRef } from 'react';
import { launch } from '#platform/launch';
import { inAppBrowser, openExternal } from '#platform/web';

type CustomInAppBrowserProps = {
  url: string;
  /** The page led back into the app with this link. */
  onSuccess: (link: string) => void;
  onError?: (error: unknown) => void;
  onCancel?: () => void;
};

/** Keeps an address open in the phone's browser for as long as it is placed; draws nothing itself. */
export function CustomInAppBrowser({ url, ...handlers }: CustomInAppBrowserProps) {
  const latest = useRef(handlers);
  latest.current = handlers;

  useEffect(() => {
    let isPlaced = true;
    const stopListening = launch.onLink((link) => {
      inAppBrowser.close();
      latest.current.onSuccess(link);
    });

    const open = async () => {
      const isAvailable = await inAppBrowser.isAvailable();
      if (!isPlaced) return;
      if (!isAvailable) return openExternal(url);
      const { type } = await inAppBrowser.open(url);
      if (isPlaced && type === 'cancel') latest.current.onCancel?.();
    };
    open().catch((error) => {
      if (isPlaced) latest.current.onError?.(error);
    });

    return () => {
      isPlaced = false;
      stopListening();
      inAppBrowser.close();
    };
  }, [url]);

  return null;
}
