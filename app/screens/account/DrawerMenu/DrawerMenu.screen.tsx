/*
 * Shows the menu as the sections of the market's side_menu, with the app's name and version below
 * them. buildMenuFeatures makes one map of rows on every render, and each section picks its own
 * rows from it by key. The feedback row pushes no screen: it hands its address back through
 * openFeedback, and the in-app browser is rendered here for as long as that address is set.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { extractInitials, getAemRawTextLabel } from '#app/content/labels';
import { HealthScrollView } from '#app/design/chrome/HealthScrollView';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { colors, fontFamilies } from '#app/design/tokens';
import { useAppSelector } from '#app/foundation/store/store';
import { getUser } from '#app/foundation/userSession';
import type { ScreenProps } from '#app/navigation/screenProps';
import { CustomInAppBrowser } from '#app/screens/onboarding/InAppBrowserView/CustomInAppBrowser';
import { phoneInfo } from '#platform/deviceInfo';
import { MoreMenuSubmenu } from './MoreMenuSubmenu';
import { buildMenuFeatures, fullNameOf } from './menuFeatures';

/** The last home tab: everything that has no tab of its own, as the market orders it. */
export function DrawerMenu({ componentId, tenant, aemData }: ScreenProps) {
  // Starts empty, and while it is empty the account's row gets no icon.
  const [initials, setInitials] = useState('');
  const [feedbackPage, setFeedbackPage] = useState<string | null>(null);
  const hasDevices = useAppSelector(({ devices }) => devices.devices.length > 0);
  // Serves only to trigger the effect below: each change of the index reads the session again, not
  // just the first mount.
  const tab = useAppSelector(({ tabs }) => tabs.homeTabsIndex);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the name may have changed since the last visit.
  useEffect(() => {
    // Each run has its own flag, cleared when the tab changes again or the menu goes, so a slow
    // earlier read cannot overwrite the result of a later one.
    let isShown = true;
    void getUser().then(([session]) => isShown && setInitials(extractInitials(fullNameOf(session?.user))));
    return () => {
      isShown = false;
    };
  }, [tab]);

  const features = buildMenuFeatures({
    componentId,
    tenant,
    aemData,
    hasDevices,
    initials: initials ? (
      <View style={styles.badge} aria-hidden>
        <Text style={styles.initials}>{initials}</Text>
      </View>
    ) : undefined,
    openFeedback: setFeedbackPage,
  });
  // Success, error and cancel all end alike: clearing the address takes the browser away.
  const closeFeedback = () => setFeedbackPage(null);
  const name = getAemRawTextLabel(aemData.MENU_APP_NAME, 'DOZIZU');

  // A market without side_menu still gets the version line.
  return (
    <HealthScrollView dynamicTheme src={ImageAssets.bg_rect_muted} tenant={tenant}>
      <View style={styles.sections}>
        {tenant.side_menu?.map((section) => (
          <MoreMenuSubmenu key={section.label} aemData={aemData} menuItem={section} features={features} />
        ))}
        <Text style={styles.version}>{`${name} ${phoneInfo.appVersion} (${phoneInfo.buildNumber})`}</Text>
      </View>
      {feedbackPage && (
        <CustomInAppBrowser
          url={feedbackPage}
          onSuccess={closeFeedback}
          onError={closeFeedback}
          onCancel={closeFeedback}
        />
      )}
    </HealthScrollView>
  );
}

/**
 * Half of it, 18.5, is the radius that makes the badge a circle. It equals the width of the icon
 * column in MoreMenuSubmenu, so the badge fills that column exactly.
 */
const BADGE = 37;

const styles = StyleSheet.create({
  sections: { rowGap: 28, paddingHorizontal: 27, paddingTop: 10, paddingBottom: 30 },
  badge: {
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE / 2,
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
  },
  initials: { fontFamily: fontFamilies.MontserratMedium, fontSize: 16, color: colors.white },
  version: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: 11,
    lineHeight: 14,
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
});
