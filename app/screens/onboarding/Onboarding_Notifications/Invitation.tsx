/*
 * Draws a bell, a question and a second text, with one button to accept and one to decline. It
 * keeps no state, and each press goes to a callback of the parent. The one choice made here is how
 * the second text is drawn, which depends on whether onShowPrivacyPolicy was given.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { PrivacyPolicyDisclaimer } from '#app/design/chrome/PrivacyPolicyDisclaimer';
import { QORIcon } from '#app/design/icons/QORIcon';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { bodyText } from '#app/design/texts/textLooks';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

type InvitationProps = {
  aemData: AemData;
  /**
   * The buttons are not disabled here at any time, so the parent has to turn away presses that
   * come while it is saving.
   */
  onEnable: () => void;
  onDecline: () => void;
  /** Makes the second text a link to the privacy policy. */
  onShowPrivacyPolicy?: () => void;
};

export function Invitation({ aemData, onEnable, onDecline, onShowPrivacyPolicy }: InvitationProps) {
  // Read once because both branches below show the same text; only the component around it
  // changes.
  const details = getAemRawTextLabel(aemData.NOTIF_PREF_CONTENT_TWO);
  return (
    <>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <QORIcon name="bell" size={ScaledValue(110)} color={colors.white} />
        <HTMLParser
          id="NOTIF_PREF_CONTENT"
          textAlign="center"
          textStyle={[styles.text, styles.question]}
          boldTextStyle={styles.boldText}
        >
          {getAemRawTextLabel(aemData.NOTIF_PREF_CONTENT)}
        </HTMLParser>
        {onShowPrivacyPolicy ? (
          <PrivacyPolicyDisclaimer
            onPress={onShowPrivacyPolicy}
            style={styles.privacy}
            textStyle={styles.text}
            boldTextStyle={styles.privacyLink}
          >
            {details}
          </PrivacyPolicyDisclaimer>
        ) : (
          <View style={styles.details}>
            <HTMLParser
              id="NOTIF_PREF_CONTENT_TWO"
              textAlign="center"
              textStyle={styles.text}
              boldTextStyle={styles.boldText}
            >
              {details}
            </HTMLParser>
          </View>
        )}
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={onEnable}>{getAemRawCtaItemLabel(aemData.NOTIF_PREF_BTN_ENABLE)}</QeloButton>
        <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={onDecline}>
          {getAemRawCtaItemLabel(aemData.NOTIF_PREF_BTN_NO_THANKS)}
        </QeloButton>
      </CtaButtonsContainer>
    </>
  );
}

/**
 * In content, flexGrow with centring keeps short content in the middle and still lets long content
 * scroll. privacy has to stretch itself, because its parent centres its children instead of giving
 * them the full width. question stands after text in its style array, so its font size and line
 * height win over those of bodyText.
 */
const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    alignItems: 'center',
    rowGap: ScaledValue(28),
    paddingVertical: ScaledValue(28),
  },
  text: bodyText,
  question: { fontSize: ScaledFont(18), lineHeight: ScaledLine(26), paddingHorizontal: ScaledValue(28) },
  boldText: { fontFamily: fontFamilies.MontserratBold },
  details: { paddingHorizontal: ScaledValue(28) },
  privacy: { alignSelf: 'stretch', paddingHorizontal: ScaledValue(28) },
  // A red that can be read on the dark band.
  privacyLink: { fontFamily: fontFamilies.MontserratBold, lineHeight: ScaledLine(20), color: '#ff7b85' },
});
