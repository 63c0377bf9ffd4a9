/*
 * Draws the phone's own screens over the app, each from a store that other modules change. A
 * screen appears when its store has something to show and goes when that is cleared. All but the
 * notification banner sit in a Cover, which registers with covers and the back key while mounted.
 * The order of the elements matters: the alert comes last, after the pages it may interrupt.
 */
import { type ReactNode, useEffect, useRef, useSyncExternalStore } from 'react';
import { alertsControl } from '../alerts';
import { appState } from '../appState';
import { backKey } from '../backKey';
import { browserControl } from '../browserState';
import { covers } from '../covers';
import { documentScannerControl } from '../documentScanner';
import { localNotificationsControl } from '../localNotifications';
import { permissionsControl } from '../permissionSwitches';
import { systemSettingsControl } from '../systemSettings';
import { AlertDialog } from './AlertDialog';
import { BrowserPageView } from './BrowserPageView';
import { DocumentScanView } from './DocumentScanView';
import { HomeScreen } from './HomeScreen';
import { NotificationBanner } from './NotificationBanner';
import { SettingsPage } from './SettingsPage';

/** Keeps the app out of reach while its content is shown; the back key belongs to the newest one. */
function Cover({ onBack, children }: { onBack: () => void; children: ReactNode }) {
  // Callers pass new arrow functions on each render. The ref lets the listener call the newest one
  // without registering again, which would move an older cover to the end of the back key's
  // listeners.
  const latest = useRef(onBack);
  useEffect(() => {
    latest.current = onBack;
  });
  useEffect(() => {
    const uncover = covers.add('system');
    const stopListening = backKey.addSystemListener(() => {
      latest.current();
      return true;
    });
    // Both registrations must be undone together, or a closed screen would go on covering the app
    // or taking the back key.
    return () => {
      uncover();
      stopListening();
    };
  }, []);
  return children;
}

/** Everything that the phone itself draws over the app. */
export function SystemLayer() {
  const alert = useSyncExternalStore(alertsControl.subscribe, alertsControl.current);
  // Like every snapshot for useSyncExternalStore, shown must return the same array until something
  // changes; a fresh array at each call would render without end.
  const notifications = useSyncExternalStore(
    localNotificationsControl.subscribe,
    localNotificationsControl.shown,
  );
  const state = useSyncExternalStore(appState.subscribe, appState.current);
  // The settings store sets its open flag before it sends the app to the background, so the home
  // screen does not flash up while the settings open.
  const isInSettings = useSyncExternalStore(systemSettingsControl.subscribe, systemSettingsControl.isOpen);
  const page = useSyncExternalStore(browserControl.subscribe, browserControl.page);
  const scan = useSyncExternalStore(documentScannerControl.subscribe, documentScannerControl.session);
  // The snapshot is a plain boolean, so going from ask to denied causes no new render here.
  const mayNotify = useSyncExternalStore(
    permissionsControl.subscribe,
    () => permissionsControl.state('notifications') === 'granted',
  );
  // Of three notifications only the third is drawn; an empty list gives undefined and no banner.
  const newest = mayNotify ? notifications.at(-1) : null;

  useEffect(() => alertsControl.switchScreenOn(), []);

  return (
    <>
      {page ? (
        <Cover onBack={browserControl.cancel}>
          <BrowserPageView key={page.url} page={page} />
        </Cover>
      ) : null}
      {scan ? (
        <Cover key={scan.id} onBack={documentScannerControl.giveUp}>
          <DocumentScanView />
        </Cover>
      ) : null}
      {state === 'background' && !isInSettings ? (
        <Cover onBack={() => undefined}>
          <HomeScreen />
        </Cover>
      ) : null}
      {isInSettings ? (
        <Cover onBack={systemSettingsControl.close}>
          <SettingsPage />
        </Cover>
      ) : null}
      {newest ? <NotificationBanner notification={newest} /> : null}
      {alert ? (
        <Cover key={alert.id} onBack={() => alertsControl.cancel(alert)}>
          <AlertDialog alert={alert} />
        </Cover>
      ) : null}
    </>
  );
}
