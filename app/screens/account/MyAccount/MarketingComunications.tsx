/*
 * Shows the switches for marketing mail and, in some markets, SMS, and saves a change as soon as
 * it is made. Nothing is rendered until the account is visited; then the session's record is shown
 * first and the refreshed one replaces it. A switch takes its state from `pending` while a save
 * runs and from `user` otherwise. Which texts and switches appear is decided by a chain of market
 * checks whose order matters.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { PrivacyPolicyDisclaimer } from '#app/design/chrome/PrivacyPolicyDisclaimer';
import { ToggleRow } from '#app/design/pickers/Toggle';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { groupHeading, quietText } from '#app/design/texts/textLooks';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { CustomerProperties } from '#app/foundation/customerProperties';
import { openOutside } from '#app/foundation/openOutside';
import { useAppSelector } from '#app/foundation/store/store';
import { isCanadianDark, isCountry, isGlobal, isSupportedService } from '#app/foundation/tenant';
import { getUser, type UserRecord } from '#app/foundation/userSession';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { tabIds } from '#app/navigation/tabIds';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { saveMarketingPreference } from '#app/services/notifications/saveMarketingPreference';
import { refreshUserRecord } from '#app/services/session/refreshUserRecord';
import { runAfterInteractions } from '#platform/interactions';
import { TextLink } from '../TextLink';
import type { RunCovered } from '../useCoveredWork';

type MarketingComunicationsProps = {
  aemData: AemData;
  tenant: ScreenTenant;
  runCovered: RunCovered;
  openContactUs: () => void;
};

/**
 * The names are also fields of the user record and go to `saveMarketingPreference` as they are.
 */
type Choice = 'userOptedInForEmails' | 'userOptedInForSMS';

const fieldNames = { userOptedInForEmails: 'marketing_emails', userOptedInForSMS: 'marketing_sms' } as const;

/**
 * Takes the place of a missing consent text, except in the global market, where the text then
 * stays empty.
 */
const DEFAULT_CONSENT =
  'I would like to receive marketing information about products and services relating to Qelo and to all other current and future brands of its makers in the United Kingdom.';

/** The news that the user has asked for; each change is saved at once. */
export function MarketingComunications({
  aemData,
  tenant,
  runCovered,
  openContactUs,
}: MarketingComunicationsProps) {
  const activeTab = useAppSelector(({ tabs }) => tabs.homeTabsIndex);
  // Set by the first visit and not taken back, so the band stays in place when the user moves to
  // another tab.
  const [isShown, setIsShown] = useState(false);
  const [user, setUserRecord] = useState<UserRecord>({});
  /** Shown as chosen until the backend has answered. */
  const [pending, setPending] = useState<Partial<Record<Choice, boolean>>>({});
  // A ref and not state: it has to change without a new render and be read by the next run of the
  // effect.
  const isFirst = useRef(true);

  // biome-ignore lint/correctness/useExhaustiveDependencies: read with each visit to the account.
  useEffect(() => {
    // The menu tab counts as a visit just when the component mounts under it, which is the account
    // opened from the menu. Going from another tab to the menu later finds `isFirst` false and
    // reads nothing.
    const isFromMenu = isFirst.current && activeTab === tabIds.TAB_MORE_MENU;
    isFirst.current = false;
    if (!isFromMenu && activeTab !== tabIds.TAB_MY_ACCOUNT) return;
    // Leaves before `isShown` is set, so in such a market nothing is rendered or requested.
    if (isSupportedService('MARKETING_NO_NOTIFICATIONS')) return;
    // When the app starts, the tab of the last time is still noted for a moment.
    const visit = runAfterInteractions(() => {
      setIsShown(true);
      void runCovered(async () => {
        // What is known already stands for as long as the backend says nothing.
        const [session] = await getUser();
        // Goes in before the request below, so a failed refresh still leaves the switches with the
        // known values.
        if (session?.user) setUserRecord(session.user);
        setUserRecord(await refreshUserRecord());
      });
    });
    // A change of tab before the interactions are over drops the visit, so a tab that was active
    // for a moment causes no request.
    return () => visit.cancel();
  }, [activeTab]);

  // Has to stay below the hooks, since React needs the same hooks in the same order with each
  // render.
  if (!isShown) return null;

  const save = async (choice: Choice, isOn: boolean) => {
    new AnalyticsHelper().logFirebaseEventFormChanged(fieldNames[choice], isOn);
    // Flips the switch at once, ahead of the request.
    setPending({ [choice]: isOn });
    await runCovered(async () => {
      if (choice === 'userOptedInForEmails') {
        const { MARKETING_EMAIL_OPT_IN } = CRMEnrichmentKeys;
        await saveMarketingPreference(
          choice,
          isOn,
          MARKETING_EMAIL_OPT_IN,
          CustomerProperties.COMMUNICATION_EMAIL,
        );
      } else {
        // The CRM key for SMS is sent for ZA; elsewhere null goes in its place. Mail passes its
        // key in all markets.
        const isReported = isCountry('ZA', tenant);
        await saveMarketingPreference(
          choice,
          isOn,
          isReported ? CRMEnrichmentKeys.MARKETING_SMS_OPT_IN : null,
        );
      }
      // Reached after a successful save only, as a failure throws past it. The record is taken
      // over here while `pending` still covers the switch.
      const [session] = await getUser();
      if (session?.user) setUserRecord(session.user);
    });
    // Comes last: cleared any earlier, the switch would jump back to the old record during the
    // save. After a failure the record is unchanged, and this is what returns the switch to it.
    setPending({});
  };

  const textOf = (key: keyof typeof aemData, otherwise = '') => getAemRawTextLabel(aemData[key], otherwise);
  const isOldSubscriber = user.emailSubscriptionXolt ?? false;
  // `??` keeps a pending false, so switching off shows at once even if the record says true.
  const hasEmails = pending.userOptedInForEmails ?? user.userOptedInForEmails ?? false;
  const openPrivacyPolicy = () => openOutside(tenant.urls.WEBVIEW_DOZIZU_PRIVACY_POLICY);

  const toggleEmails = (isOn: boolean) => void save('userOptedInForEmails', isOn);
  // Shared by the layouts below. Old subscribers get their own disclaimer, except in Canada.
  const information = (
    <>
      <TextLink onPress={openContactUs}>
        {textOf(
          isOldSubscriber && !isCountry('CA') ? 'NOTIF_MKT_DISCLAIMER_OLD' : 'MY_ACCOUNT_MKT_INFO_CONTENT',
        )}
      </TextLink>
      <PrivacyPolicyDisclaimer textAlign="left" onPress={openPrivacyPolicy} style={styles.privacy}>
        {textOf('MY_ACCOUNT_PP_LINK')}
      </PrivacyPolicyDisclaimer>
    </>
  );
  // The state can be passed in because the SMS layout also counts an old subscription as consent.
  const emailRow = (label: string, isOn = hasEmails) => (
    <ToggleRow label={label} stateValue={isOn} onToggle={toggleEmails} containerCustomStyle={styles.row} />
  );

  // Must come before the check for CA, which a dark Canadian market would pass too, and then it
  // would get a switch. Here it keeps an empty band.
  if (isCanadianDark()) return <View style={styles.band} />;
  if (isCountry('CA')) {
    return (
      <View style={styles.band}>
        <Title>{textOf('MY_ACCOUNT_MARKETING')}</Title>
        {information}
        {emailRow(textOf('NOTIF_CHECK_EMAIL'))}
      </View>
    );
  }
  // Markets without the SMS service get the mail switch alone, with the information below it.
  if (!isSupportedService('MARKETING_OPTIN_SMS')) {
    return (
      <View style={styles.band}>
        {emailRow(textOf('MY_ACCOUNT_MKT_EMAILS_TITLE'))}
        {information}
      </View>
    );
  }
  // The global market keeps the general disclaimer even for old subscribers; elsewhere they get
  // the old one.
  const consent =
    isOldSubscriber && !isGlobal()
      ? textOf('NOTIF_MKT_DISCLAIMER_OLD')
      : textOf('NOTIF_MARKETING_DISCLAIMER', isGlobal() ? '' : DEFAULT_CONSENT);
  // For mail the pending choice stands outside the brackets. With an old subscription and a
  // pending false the result is false; inside the brackets the subscription would turn it back to
  // true.
  return (
    <View style={styles.band}>
      <Title>{textOf('NOTIF_MARKETING_LABEL', 'marketing information')}</Title>
      <HTMLParser id="notif_mark_ovk_club" textStyle={styles.text} boldTextStyle={styles.bold}>
        {consent}
      </HTMLParser>
      {emailRow(
        textOf('NOTIF_CHECK_EMAIL', 'email'),
        pending.userOptedInForEmails ?? (isOldSubscriber || hasEmails),
      )}
      <ToggleRow
        label={textOf('NOTIF_CHECK_SMS', 'sms')}
        stateValue={pending.userOptedInForSMS ?? user.userOptedInForSMS ?? false}
        onToggle={(isOn) => void save('userOptedInForSMS', isOn)}
        containerCustomStyle={styles.row}
      />
      {isGlobal() && information}
    </View>
  );
}

const Title = ({ children }: { children: string }) => (
  <Text role="heading" aria-level={2} style={styles.title}>
    {children}
  </Text>
);

/**
 * The minimum height keeps a row easy to hit even when its label is a single short line.
 */
const styles = StyleSheet.create({
  band: {
    rowGap: ScaledValue(20),
    paddingHorizontal: ScaledValue(27),
    paddingVertical: ScaledValue(36),
    backgroundColor: colors.xoltBlack,
  },
  title: groupHeading,
  text: quietText,
  bold: { fontFamily: fontFamilies.MontserratSemiBold },
  row: { columnGap: ScaledValue(16), minHeight: 44 },
  privacy: { backgroundColor: 'transparent', paddingVertical: 0 },
});
