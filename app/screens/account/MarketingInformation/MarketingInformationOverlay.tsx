/*
 * Puts up a sheet with one checkbox for marketing news and a button to save the choice. A tap on
 * the checkbox changes a local value alone; the host hears of it through `onSave` once the button
 * is pressed. The host also holds the sheet's handle through `ref` and marks a running save with
 * `loading`. The texts come from `aemData`, and some markets get an extra line about privacy.
 */
import type { Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { PrivacyPolicyDisclaimer } from '#app/design/chrome/PrivacyPolicyDisclaimer';
import { useFollowed } from '#app/design/motion/useFollowed';
import { Checkbox } from '#app/design/pickers/Checkbox';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { openOutside } from '#app/foundation/openOutside';
import { isCountry, isDemo } from '#app/foundation/tenant';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { TextLink } from '../TextLink';

type MarketingInformationOverlayProps = {
  aemData: AemData;
  /**
   * Just the addresses: the market checks further down are made without a tenant and do not depend
   * on this prop.
   */
  tenant: Pick<ScreenTenant, 'urls'>;
  notificationsChecked?: boolean;
  loading?: boolean;
  /** The host keeps the choice and closes the sheet. */
  onSave?: (isChecked: boolean) => void;
  onContactUs?: () => void;
  onShown?: () => void;
  onDismissed?: () => void;
  ref?: Ref<BottomSliderHandle>;
};

/** Asks for the consent to news on the phone. */
export function MarketingInformationOverlay({
  aemData,
  tenant,
  notificationsChecked = false,
  loading = false,
  onSave,
  onContactUs,
  onShown,
  onDismissed,
  ref,
}: MarketingInformationOverlayProps) {
  // The tick as it stands on the sheet, not the stored consent. Closing the sheet without saving
  // passes none of it to the host.
  const [isChecked, setIsChecked] = useFollowed(notificationsChecked);
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  // Used twice, as the visible text and as the checkbox's spoken label, because the text is a
  // separate element that a screen reader would not tie to the box.
  const consent = textOf('NOTIF_PREF_MKT_INFO_CHECKBOX');

  // The click is logged even where the host has given no handler for it.
  const contactUs = () => {
    new AnalyticsHelper().logFirebaseEventClick('contact_us');
    onContactUs?.();
  };
  // Logged with each change, so a tick that is taken back before saving leaves two entries.
  const change = (checked: boolean) => {
    new AnalyticsHelper().logFirebaseEventFormChanged('notifications', checked);
    setIsChecked(checked);
  };
  // A press during a running save would hand the choice over twice, so it is dropped before
  // anything is logged.
  const save = () => {
    if (loading) return;
    new AnalyticsHelper().logFirebaseEventClick(Events.SAVE);
    onSave?.(isChecked);
  };

  // The last lines depend on the market. Demo mode and DE get a text that is parsed as HTML and
  // brings its own link or emphasis, if any; ZA gets a line that opens the policy page outside the
  // app.
  return (
    <NoticeSheet
      ref={ref}
      onShown={onShown}
      onDismissed={onDismissed}
      title={getAemRawHeaderLabel(aemData.NOTIF_PREF_MKT_INFO_HEADER)}
      buttons={
        <QeloButton onPress={save} loading={loading}>
          {getAemRawCtaItemLabel(aemData.NOTIF_PREF_MKT_INFO_BTN_CHOOSE)}
        </QeloButton>
      }
    >
      <TextLink onPress={contactUs}>{textOf('NOTIF_PREF_MKT_INFO_CONTENT')}</TextLink>
      <View style={styles.choice}>
        <Checkbox checked={isChecked} onChange={change} accessibilityLabel={consent} />
        <Text style={styles.consent}>{consent}</Text>
      </View>
      {(isDemo() || isCountry('DE')) && (
        <HTMLParser textAlign="center" textStyle={noticeTexts.text}>
          {textOf('NOTIF_PREF_PP_LINK')}
        </HTMLParser>
      )}
      {isCountry('ZA') && (
        <PrivacyPolicyDisclaimer
          onPress={() => openOutside(tenant.urls.WEBVIEW_DOZIZU_PRIVACY_POLICY)}
          style={styles.disclaimer}
        >
          {textOf('NOTIF_HOW_USE_DATA_PRIVACY')}
        </PrivacyPolicyDisclaimer>
      )}
    </NoticeSheet>
  );
}

/**
 * `flex: 1` lets a long consent text wrap in the space beside the checkbox instead of running past
 * the edge.
 */
const styles = StyleSheet.create({
  choice: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    paddingVertical: ScaledValue(18),
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.darkGrey,
  },
  consent: {
    flex: 1,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.white,
    textTransform: 'uppercase',
  },
  disclaimer: { backgroundColor: 'transparent' },
});
