/*
 * Draws the consent form for CA and the invitation elsewhere, and sends the answer through save,
 * which stores it with saveOptIn and then shows the root. loadingView is set when a save starts
 * and cleared only when it fails; while it is set, the answer handlers do nothing. Only the
 * consent form uses notificationsEnabled; the invitation's handlers pass fixed answers.
 */
import { useEffect, useState } from 'react';
import { getAemRawHeaderLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { SectionTitle } from '#app/design/chrome/SectionTitle';
import { showAlert } from '#app/design/feedback/alerts';
import { Loader } from '#app/design/feedback/Loader';
import { showRoot } from '#app/foundation/roots';
import { isCountry } from '#app/foundation/tenant';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper, logClick } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { openExternal } from '#platform/web';
import { ConsentForm } from './ConsentForm';
import { Invitation } from './Invitation';
import { saveOptIn } from './saveOptIn';

/** Asks a new user, once, whether the market may send its news to the phone. */
export function Onboarding_Notifications({ componentId, aemData, tenant }: ScreenProps) {
  const [notificationsEnabled, setNotificationsEnabled] = useState(false);
  const [loadingView, setLoadingView] = useState(false);

  useNavigationAppear(componentId, { onAppear: splash.hide });

  // Every drawing counts as a view.
  useEffect(() => new AnalyticsHelper().logFirebaseEventScreenView(Events.NOTIF_PREF_INTRO));

  // The root is shown only after the answer was stored. On success the loader stays, and a failure
  // of either step ends it so that the user can answer again.
  const save = async (optsIn: boolean, isSetUp: boolean) => {
    setLoadingView(true);
    try {
      await saveOptIn(optsIn, { isSetUp });
      await showRoot();
    } catch {
      setLoadingView(false);
      showAlert('An error occurred', undefined, [{ text: 'OK', style: 'cancel' }]);
    }
  };

  const enable = () => {
    if (loadingView) return;
    logClick('accept_all');
    void save(true, true);
  };

  const decline = () => {
    if (loadingView) return;
    logClick('decline');
    // Only an explicit false skips saving; where light is true or missing, the refusal is stored,
    // with isSetUp false.
    if (tenant.light === false) void showRoot();
    else void save(false, false);
  };

  const goOn = () => {
    if (loadingView) return;
    logClick('next');
    logClick('accept_all');
    // Sends what the toggle says, which is off unless the user moved it, and passes isSetUp as
    // true even when the answer is no.
    void save(notificationsEnabled, true);
  };

  const showPrivacyPolicy = () => {
    // Without an address for this market, pressing the link does nothing.
    const address = tenant.urls.WEBVIEW_DOZIZU_PRIVACY_POLICY;
    if (address) void openExternal(address);
  };

  const toggle = (isOn: boolean) => {
    new AnalyticsHelper().logFirebaseEventFormChanged('notifications', isOn);
    setNotificationsEnabled(isOn);
  };

  return (
    <RectView dynamicTheme>
      <Header />
      <SectionTitle>{getAemRawHeaderLabel(aemData.NOTIF_PREF_HEADER)}</SectionTitle>
      {isCountry('CA') ? (
        <ConsentForm aemData={aemData} isOn={notificationsEnabled} onToggle={toggle} onNext={goOn} />
      ) : (
        <Invitation
          aemData={aemData}
          onEnable={enable}
          onDecline={decline}
          onShowPrivacyPolicy={isCountry('DE') ? showPrivacyPolicy : undefined}
        />
      )}
      <Loader loading={loadingView} />
    </RectView>
  );
}
