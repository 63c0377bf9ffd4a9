import { type MouseEvent, useCallback, useSyncExternalStore } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import './phone.css';
import { backKey } from './backKey';
import { covers } from './covers';
import { catchLostFocus } from './focus';
import { connectMouseDrag } from './mouseDrag';
import { connectMouseWheel } from './mouseWheel';
import { NavigationLayers } from './NavigationLayers';
import { getTree } from './navigationHost';
import { isAllCovered } from './navigationTree';
import { SystemLayer } from './system/SystemLayer';
import { touchPause } from './touchPause';
import { keepWindowHost } from './windowHost';

type PhoneOptions = {
  /** Goes back in the navigation; false when there is nothing to go back to. */
  goBack(): boolean;
  /** Called once, at the first touch or key. */
  onFirstUse(): void;
};

const useCovered = (kind: 'window' | 'system') =>
  useSyncExternalStore(covers.subscribe, () => covers.isCovered(kind));

/** A field that has just taken the focus keeps it. */
const keepFocus = (event: MouseEvent) => event.preventDefault();

function Phone() {
  const hasWindow = useCovered('window');
  const hasSystem = useCovered('system');
  const isTouchPaused = useSyncExternalStore(touchPause.subscribe, touchPause.isOn);
  const isAppCovered = hasWindow || hasSystem;
  const keep = useCallback((element: HTMLElement | null) => keepWindowHost(element), []);
  return (
    <div className="phone-body">
      <div className="phone-layer" inert={isAppCovered} aria-hidden={isAppCovered}>
        <NavigationLayers />
      </div>
      <div ref={keep} className="phone-windows" inert={hasSystem} aria-hidden={hasSystem} />
      <SystemLayer />
      {isTouchPaused ? (
        // biome-ignore lint/a11y/noStaticElementInteractions: it takes touches only to drop them.
        <div className="phone-touch-pause" onMouseDown={keepFocus} />
      ) : null}
    </div>
  );
}

/**
 * The browser's back button is the phone's back key. For that one entry lies above the page's own in the
 * history; when nobody takes the press it stays away, so that the next one leaves the page, until the
 * phone is used again.
 */
function connectBrowserBack(): () => void {
  const guard = { isPhoneGuard: true };
  const arm = () => {
    if (!history.state?.isPhoneGuard) history.pushState(guard, '');
  };
  const onPopState = () => {
    if (backKey.press()) arm();
  };
  const events = ['pointerdown', 'keydown'] as const;
  window.addEventListener('popstate', onPopState);
  for (const name of events) window.addEventListener(name, arm);
  return () => {
    window.removeEventListener('popstate', onPopState);
    for (const name of events) window.removeEventListener(name, arm);
  };
}

function pressEscape(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || event.repeat || event.defaultPrevented || event.isComposing) return;
  event.preventDefault();
  backKey.press();
}

function connectEscape(): () => void {
  window.addEventListener('keydown', pressEscape);
  return () => window.removeEventListener('keydown', pressEscape);
}

/** Web pages inside the app behave as a part of the phone; in a tab of their own they need not. */
function connectFramedPages(): () => void {
  const adopt = ({ target }: Event) => {
    const page = target instanceof HTMLIFrameElement && target.contentDocument;
    if (!page) return;
    page.documentElement.style.scrollbarWidth = 'none';
    // Keys that are pressed in it are heard only there.
    page.defaultView?.addEventListener('keydown', pressEscape);
  };
  document.addEventListener('load', adopt, true);
  return () => document.removeEventListener('load', adopt, true);
}

function callAtFirstUse(call: () => void): () => void {
  const stop = new AbortController();
  const onUse = () => {
    stop.abort();
    call();
  };
  for (const name of ['pointerdown', 'keydown'])
    window.addEventListener(name, onUse, { signal: stop.signal });
  return () => stop.abort();
}

export function mountPhone(element: HTMLElement, { goBack, onFirstUse }: PhoneOptions): () => void {
  backKey.setFallback(goBack);
  const root = createRoot(element);
  // The first screen may be asked for right after this: it must find the phone there.
  flushSync(() => root.render(<Phone />));
  const undo = [
    // An overlay that covers everything leaves nothing to go back in.
    backKey.addSystemListener(() => isAllCovered(getTree())),
    connectBrowserBack(),
    connectEscape(),
    connectFramedPages(),
    connectMouseDrag(),
    connectMouseWheel(),
    catchLostFocus(element),
    callAtFirstUse(onFirstUse),
    covers.subscribe(touchPause.begin),
    () => root.unmount(),
  ];
  return () => {
    for (const step of undo) step();
  };
}
