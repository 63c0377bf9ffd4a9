/*
 * Holds the consent forms of the sign-up, one for Germany, one for South Africa and one for the
 * other markets. The forms keep no state: they draw the choices they are given and report each
 * tick through choose, so the screen above stays the owner. Links to terms and privacy pages are
 * logged here before they open. All three forms take the same props, which lets the screen swap
 * one for another.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, ScaledValue, TOUCH_SIZE } from '#app/design/tokens';
import { openOutside } from '#app/foundation/openOutside';
import { isCanadianLight } from '#app/foundation/tenant';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { formLooks } from '../signup/formLooks';
import { openAppPrivacyNotice } from '../signup/privacyNotices';
import { TextLink } from '../signup/TextLink';
import { ConsentBox } from './ConsentBox';
import { type Choices, type ConsentName, mustAcceptTerms } from './consents';

type ConsentFormProps = {
  aemData: AemData;
  tenant: ScreenTenant;
  choices: Choices;
  /**
   * Takes the name of one consent and its new value; the screen merges it into the other choices.
   */
  choose: (name: ConsentName, isGiven: boolean) => void;
  onContact: () => void;
};

const analytics = new AnalyticsHelper();

/**
 * In the Canadian light market one press is logged as two events, elsewhere as one.
 */
function openPrivacyPage({ urls }: ScreenTenant) {
  analytics.logFirebaseEventClick(Events.PRIVACY_NOTICE);
  if (isCanadianLight()) analytics.logFirebaseEventClick(Events.PRIVACY_POLICY);
  openOutside(urls.WEBVIEW_DOZIZU_PRIVACY_POLICY);
}

function openTerms({ urls }: ScreenTenant) {
  analytics.logFirebaseEventClick(Events.TERMS_AND_COND);
  openOutside(urls.EXT_QELO_TAC);
}

/**
 * Logs under the same event as the general terms, so the two links cannot be told apart by the
 * event name.
 */
function openLoyaltyTerms({ urls }: ScreenTenant) {
  if (isCanadianLight()) analytics.logFirebaseEventClick(Events.TERMS_AND_COND);
  openOutside(urls.LOYALTY_TAC);
}

/**
 * Calls no React hooks, it merely binds the props. The result of boxFor is spread into a
 * ConsentBox: boxFor('marketingSms') reads choices.marketingSms, and a tick calls
 * choose('marketingSms', true).
 */
const useForm = ({ aemData, choices, choose }: ConsentFormProps) => ({
  textOf: (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]),
  boxFor: (name: ConsentName) => ({
    checked: choices[name],
    onChange: (isGiven: boolean) => choose(name, isGiven),
  }),
});

const Caption = ({ children }: { children: string }) => (
  <Text role="heading" aria-level={3} style={formLooks.caption}>
    {children}
  </Text>
);

const Paragraph = ({ children }: { children: string }) => (
  <HTMLParser textStyle={formLooks.text} boldTextStyle={formLooks.bold}>
    {children}
  </HTMLParser>
);

const Group = ({ children }: { children: ReactNode }) => <View style={styles.group}>{children}</View>;

/**
 * Offers no marketing or loyalty boxes, so those choices keep the values the screen started with.
 */
export function GermanConsents(props: ConsentFormProps) {
  const { textOf, boxFor } = useForm(props);
  // The content holds the addresses in one text, parted by semicolons. 'a;b;' splits into 'a', 'b'
  // and an empty piece, which the filter drops, leaving [1] a and [2] b. Each address is also the
  // React key below, so the list must not name one twice.
  const links = textOf('REGISTRATION_TAC_LINKS').split(';').filter(Boolean);
  return (
    <Group>
      <ConsentBox label={textOf('REGISTRATION_TAC_CHECKBOX')} {...boxFor('isTCAccepted')} />
      <View style={styles.note}>
        <Paragraph>{textOf('REGISTRATION_CUSTOMER_NOTE')}</Paragraph>
      </View>
      <View>
        {links.map((address, index) => (
          <TouchableOpacityEx
            key={address}
            role="link"
            onPress={() => openOutside(address)}
            style={styles.address}
          >
            <Text style={formLooks.text}>
              {`[${index + 1}] `}
              <Text style={styles.addressText}>{address}</Text>
            </Text>
          </TouchableOpacityEx>
        ))}
      </View>
    </Group>
  );
}

/**
 * The one form with an SMS box. Its terms label opens the terms, so acceptance has to be ticked on
 * the box itself.
 */
export function SouthAfricanConsents(props: ConsentFormProps) {
  const { tenant } = props;
  const { textOf, boxFor } = useForm(props);
  return (
    <>
      <Group>
        <ConsentBox
          label={textOf('REGISTRATION_ACCEPT_TAC_LINK')}
          onOpen={() => openTerms(tenant)}
          {...boxFor('isTCAccepted')}
        />
        <TextLink onPress={() => openAppPrivacyNotice(tenant)}>
          {textOf('REGISTRATION_HOW_PROCESS_DATA_LINK')}
        </TextLink>
      </Group>
      <Group>
        <Caption>{textOf('REGISTRATION_MARKETING_LABEL')}</Caption>
        <Paragraph>{textOf('NOTIF_PREF_MKT_INFO_CONTENT')}</Paragraph>
        <ConsentBox label={textOf('REGISTRATION_EMAIL_CHECKBOX')} {...boxFor('marketingEmail')} />
        <ConsentBox label={textOf('REGISTRATION_SMS_CHECKBOX')} {...boxFor('marketingSms')} />
        <ConsentBox
          label={textOf('REGISTRATION_NOTIFICATIONS_CHECKBOX')}
          {...boxFor('marketingNotifications')}
        />
        <Paragraph>{textOf('REGISTRATION_WITHDRAW_CONSENT_MARKETING_INFORMATION')}</Paragraph>
        <Paragraph>{textOf('REGISTRATION_TO_OBJECT_PERSONAL_INFORMATION')}</Paragraph>
        <TextLink onPress={() => openPrivacyPage(tenant)}>
          {textOf('REGISTRATION_HOW_USE_DATA_PRIVACY_LINK')}
        </TextLink>
      </Group>
    </>
  );
}

/** Canada's, and that of every market without its own. */
export function CommonConsents(props: ConsentFormProps) {
  // The terms box depends on the same mustAcceptTerms that disables the screen's button. Keep the
  // two together: a hidden box with a button that still waits for the tick would block the
  // sign-up. The loyalty group shows in the Canadian light market alone; elsewhere
  // isLoyaltyOptedIn keeps its first value, which is true unless false was remembered.
  const { tenant, onContact } = props;
  const { textOf, boxFor } = useForm(props);
  return (
    <>
      {mustAcceptTerms() && (
        <Group>
          <ConsentBox
            label={textOf('REGISTRATION_ACCEPT_TAC_LINK')}
            onOpen={() => openTerms(tenant)}
            {...boxFor('isTCAccepted')}
          />
        </Group>
      )}
      {isCanadianLight() && (
        <Group>
          <Caption>{textOf('REGISTRATION_YOTI_LOYALTY_TITLE')}</Caption>
          <TextLink onPress={() => openLoyaltyTerms(tenant)}>
            {textOf('REGISTRATION_YOTI_LOYALTY_CHECKBOX')}
          </TextLink>
          <ConsentBox label={textOf('REGISTRATION_LOYALTY_REWARDS')} {...boxFor('isLoyaltyOptedIn')} />
        </Group>
      )}
      <Group>
        <Caption>{textOf('REGISTRATION_MARKETING_LABEL')}</Caption>
        <TextLink onPress={onContact}>{textOf('REGISTRATION_CONSENT_1')}</TextLink>
        <ConsentBox label={textOf('REGISTRATION_EMAIL_CHECKBOX')} {...boxFor('marketingEmail')} />
        <ConsentBox
          label={textOf('REGISTRATION_NOTIFICATIONS_CHECKBOX')}
          {...boxFor('marketingNotifications')}
        />
        <TextLink onPress={() => openPrivacyPage(tenant)}>{textOf('SIGNUP_PRIVACY_POLICY_CONTENT')}</TextLink>
      </Group>
    </>
  );
}

/**
 * The cast to object lets wordBreak through, which React Native's text style types do not know. On
 * the web it breaks a long address that has no spaces instead of letting it overflow.
 */
const styles = StyleSheet.create({
  group: { rowGap: ScaledValue(10), marginBottom: ScaledValue(16) },
  note: { marginTop: ScaledValue(10) },
  address: { minHeight: TOUCH_SIZE, justifyContent: 'center' },
  addressText: { color: colors.mint, textDecorationLine: 'underline', wordBreak: 'break-all' } as object,
});
