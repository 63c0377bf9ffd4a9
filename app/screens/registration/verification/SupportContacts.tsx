/*
 * Lists a phone number and a mail address from the content as two contact rows, each with the URL
 * scheme that fits it.
 */
import { StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import type { QORIconName } from '#app/design/icons/QORIcon';
import { ContactRow } from '#app/design/sheets/ContactDrawer';
import { colors } from '#app/design/tokens';

/**
 * Exactly two icons, in the order of the rows: the first for the phone number, the second for the
 * mail address.
 */
type SupportContactsProps = { aemData: AemData; icons?: readonly [QORIconName, QORIconName] };

/** How to reach the people who help when a verification does not work out. */
export const SupportContacts = ({ aemData, icons = ['phone', 'mail-alert'] }: SupportContactsProps) => (
  <View style={styles.list}>
    <ContactRow icon={icons[0]} text={getAemRawTextLabel(aemData.YOTI_AV_SUPPORT_NUMBER)} scheme="tel:" />
    <ContactRow icon={icons[1]} text={getAemRawTextLabel(aemData.YOTI_AV_SUPPORT_MAIL)} scheme="mailto:" />
  </View>
);

const styles = StyleSheet.create({
  list: { alignSelf: 'stretch', borderBottomWidth: 1, borderColor: colors.darkGrey },
});
