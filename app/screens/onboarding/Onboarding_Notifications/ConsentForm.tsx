/*
 * Draws the consent texts in a scrolling column with one toggle, and a next button beneath. It
 * holds no state of its own: isOn comes from the parent and a change goes up through onToggle.
 * onNext carries no value, so the parent goes by the choice it already holds.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { ToggleRow } from '#app/design/pickers/Toggle';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { bodyText } from '#app/design/texts/textLooks';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

type ConsentFormProps = {
  aemData: AemData;
  isOn: boolean;
  onToggle: (isOn: boolean) => void;
  onNext: () => void;
};

/**
 * Drawn in this order above the toggle; NOTIF_CHANGE_OPTIONS is not among them because it is drawn
 * below it. The const assertion keeps the literal names, so they can be checked against the
 * ContentKey that drawText takes.
 */
const paragraphs = [
  'NOTIF_INFORMATION_PRODUCTS_BRANDS',
  'NOTIF_TAP_CONTACT_US',
  'NOTIF_CLICK_CHECKBOX_CONSENT',
] as const;

/** Canada wants an express consent, with everything around it said first. */
export function ConsentForm({ aemData, isOn, onToggle, onNext }: ConsentFormProps) {
  // Takes the key and not the text, since the same name serves as React key in the list, as id and
  // as the way into aemData.
  const drawText = (key: ContentKey) => (
    <HTMLParser key={key} id={key} textStyle={styles.text} boldTextStyle={styles.boldText}>
      {getAemRawTextLabel(aemData[key])}
    </HTMLParser>
  );
  return (
    <>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <Text role="heading" aria-level={3} style={styles.heading}>
          {getAemRawTextLabel(aemData.NOTIF_MARKETING_LABEL)}
        </Text>
        {paragraphs.map(drawText)}
        <ToggleRow
          label={getAemRawTextLabel(aemData.NOTIF_PREF_MKT_INFO_CHECKBOX)}
          stateValue={isOn}
          onToggle={onToggle}
          containerCustomStyle={styles.consent}
        />
        {drawText('NOTIF_CHANGE_OPTIONS')}
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton onPress={onNext}>{getAemRawCtaItemLabel(aemData.NOTIF_BTN_NEXT)}</QeloButton>
      </CtaButtonsContainer>
    </>
  );
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  content: { padding: ScaledValue(28), rowGap: ScaledValue(18) },
  heading: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    letterSpacing: 1,
    color: colors.white,
    textTransform: 'uppercase',
  },
  text: bodyText,
  boldText: { fontFamily: fontFamilies.MontserratBold },
  consent: { paddingVertical: ScaledValue(10), columnGap: ScaledValue(16) },
});
