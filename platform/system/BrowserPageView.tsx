/*
 * Draws a page of the in-app browser in a sandboxed frame and listens for messages from it. A
 * message of type app-link hands its address to browserControl, while the close button cancels
 * through the same control.
 */
import { useEffect, useRef } from 'react';
import { type BrowserPage, browserControl } from '../browserState';
import { frameRights } from '../frameRights';

/** The phone's browser with one page, which may lead back to the app by a link. */
export function BrowserPageView({ page }: { page: BrowserPage }) {
  const frame = useRef<HTMLIFrameElement>(null);

  // Listens once per mounting and reads the frame through its ref at each message.
  useEffect(() => {
    const onMessage = ({ source, data }: MessageEvent) => {
      // Any window can post a message here, so those not sent by this frame are dropped.
      if (source !== frame.current?.contentWindow) return;
      if (data?.type === 'app-link' && typeof data.url === 'string') browserControl.followLink(data.url);
    };
    window.addEventListener('message', onMessage);
    return () => window.removeEventListener('message', onMessage);
  }, []);

  return (
    <section className="phone-page phone-browser" aria-label="Browser">
      <header>
        <button type="button" aria-label="Close the browser" onClick={browserControl.cancel}>
          ✕
        </button>
        <h2>{new URL(page.url).host}</h2>
      </header>
      <iframe
        ref={frame}
        src={page.url}
        sandbox={frameRights(page.url)}
        title={new URL(page.url).host}
        className="phone-web-view"
      />
    </section>
  );
}
