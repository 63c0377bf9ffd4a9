/*
 * Lets the user switch marketing notifications on or off, once the permission hook reports that
 * they were allowed. On appearing, the stored opt-in is read and put into the switch; a flip
 * travels the other way, into local state first and then to the backend. Both jobs go through the
 * same runCovered, whose loader state feeds CustomLoader. The header, the permission overlay and
 * the covered work share one leave callback as the way out. Tenant and country decide how much of
 * the body is drawn.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { hyphenateText } from '#app/content/hyphenation';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Header } from '#app/design/chrome/Header';
import { CustomLoader } from '#app/design/feedback/CustomLoader';
import { ToggleRow } from '#app/design/pickers/Toggle';
import { ContactDrawer, type ContactDrawerHandle } from '#app/design/sheets/ContactDrawer';
import { groupHeading, quietText } from '#app/design/texts/textLooks';
import { colors, ScaledValue } from '#app/design/tokens';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { isCountry } from '#app/foundation/tenant';
import { getUser } from '#app/foundation/userSession';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { saveMarketingPreference } from '#app/services/notifications/saveMarketingPreference';
import { refreshUserRecord } from '#app/services/session/refreshUserRecord';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { NotificationPermissionOverlay } from '../notificationPermission/NotificationPermissionOverlay';
import { useNotificationPermission } from '../notificationPermission/useNotificationPermission';
import { refreshCustomer } from '../refreshCustomer';
import { TextLink } from '../TextLink';
import { useCoveredWork } from '../useCoveredWork';
import { useLeaving } from '../useLeaving';

/** Whether the market may send its news to this phone. */
export function NotificationPreferences({
  componentId,
  aemData,
  tenant,
  isModal,
}: ScreenProps & { isModal?: boolean }) {
  const [marketingNotifications, setMarketingNotifications] = useState(false);
  const contacts = useRef<ContactDrawerHandle>(null);
  const leave = useLeaving({ componentId, isModal });
  const { loader, runCovered } = useCoveredWork(leave);
  const { overlay, wasAllowed } = useNotificationPermission(componentId);
  // Strict comparison: a tenant without the light flag counts as not dark and gets the full body.
  const isDark = tenant.light === false;

  // The customer is refreshed for dark tenants too, but there the work stops, because their body
  // has no switch to fill.
  const load = async () => {
    await refreshCustomer();
    if (isDark) return;
    // Without an answer the last known choice stands.
    const [session] = await getUser();
    // The session is read before the refresh so that its user can stand in when the refresh
    // rejects. If there is no session either, user is undefined and the switch is left as it is.
    const user = await refreshUserRecord().catch(() => session?.user);
    // An opt-in that is null or undefined shows as off, so a user who has not chosen yet starts
    // with the switch off.
    if (user) setMarketingNotifications(user.userOptedInForPushNotifications ?? false);
  };

  // Loading hangs on appearing, not on mounting. The splash goes first and the load waits for
  // running interactions, so neither the first picture nor the transition is held up by the
  // network.
  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      runAfterInteractions(() => void runCovered(load));
    },
  });

  // The switch moves before the backend has answered; saving then runs under the loader. The
  // property, its value, the CRM key and the customer property go out in one call, so all of them
  // describe the same choice.
  const save = (isOn: boolean) => {
    new AnalyticsHelper().logFirebaseEventFormChanged('notifications', isOn);
    setMarketingNotifications(isOn);
    void runCovered(() =>
      saveMarketingPreference(
        'userOptedInForPushNotifications',
        isOn,
        CRMEnrichmentKeys.MARKETING_NOTIFICATIONS_OPT_IN,
        CustomerProperties.COMMUNICATION_NOTIFICATIONS,
      ),
    );
  };

  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  const title = getAemRawHeaderLabel(aemData.NOTIF_PREF_HEADER);
  // Does nothing while the drawer is not mounted, since the ref is null then.
  const showContacts = () => contacts.current?.show();
  // Canada gets its own introduction and no disclaimers. Other countries get NOTIF_PREF_CONTENT
  // and, below the switch, two paragraphs and the link to the privacy notice; France is left out
  // before this is looked at.
  const isCanada = isCountry('CA');

  // The drawer, the loader and the overlay stay outside the wasAllowed condition. The overlay's
  // ref belongs to the permission hook, which could not reach it if it were mounted only after
  // permission was given.
  return (
    <View style={styles.screen}>
      {wasAllowed && (
        <>
          <Header title={hyphenateText(title)} onPressRight={leave} />
          <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
            {!isDark && !isCountry('FR') && (
              <>
                <Text role="heading" aria-level={2} style={styles.title}>
                  {getAemRawHeaderLabel(aemData.NOTIF_PREF_MKT_INFO_HEADER)}
                </Text>
                <TextLink onPress={showContacts}>
                  {textOf(isCanada ? 'NOTIF_PREF_MKT_INFO_CONTENT' : 'NOTIF_PREF_CONTENT')}
                </TextLink>
                <ToggleRow
                  label={textOf('NOTIF_PREF_MKT_INFO_CHECKBOX')}
                  stateValue={marketingNotifications}
                  onToggle={save}
                  containerCustomStyle={styles.choice}
                />
                {!isCanada && (
                  <>
                    <Text style={styles.text}>{textOf('NOTIF_MARKETING_DISCLAIMER_2')}</Text>
                    <Text style={styles.text}>{textOf('NOTIF_MARKETING_PERSONAL_INFORMATION')}</Text>
                    <TextLink onPress={showContacts}>
                      {textOf('NOTIF_MARKETING_FIND_PRIVACY_NOTICE')}
                    </TextLink>
                  </>
                )}
              </>
            )}
          </ScrollView>
        </>
      )}
      <ContactDrawer ref={contacts} aemData={aemData} />
      <CustomLoader {...loader} />
      <NotificationPermissionOverlay ref={overlay} aemData={aemData} titleLabel={title} onBack={leave} />
    </View>
  );
}

/**
 * The row's minHeight of 44 is a plain number, unlike the gaps and the padding, which go through
 * ScaledValue.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.xoltBlack },
  scroller: { flex: 1 },
  content: { padding: ScaledValue(27), rowGap: ScaledValue(24) },
  title: groupHeading,
  choice: { columnGap: ScaledValue(16), minHeight: 44 },
  text: quietText,
});
