import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { colors, ScaledValue, TOUCH_SIZE } from '#app/design/tokens';
import { openExternal } from '#platform/web';
import { looks } from './looks';

type RowProps = { icon: QORIconName; text: string; scheme: 'tel:' | 'mailto:' };

function Row({ icon, text, scheme }: RowProps) {
  const open = () => {
    // A phone that cannot open the link says so itself.
    if (text) openExternal(`${scheme}${text}`).catch(() => undefined);
  };
  return (
    <TouchableOnce role="link" onPress={open} style={styles.row}>
      <QORIcon name={icon} size={18} color={colors.white} />
      <Text style={[looks.body, looks.strong]}>{text}</Text>
    </TouchableOnce>
  );
}

type SupportContactsProps = { aemData: AemData; icons?: readonly [QORIconName, QORIconName] };

/** How to reach the people who help when a verification does not work out. */
export const SupportContacts = ({ aemData, icons = ['phone', 'mail-alert'] }: SupportContactsProps) => (
  <View style={styles.list}>
    <Row icon={icons[0]} text={getAemRawTextLabel(aemData.YOTI_AV_SUPPORT_NUMBER)} scheme="tel:" />
    <Row icon={icons[1]} text={getAemRawTextLabel(aemData.YOTI_AV_SUPPORT_MAIL)} scheme="mailto:" />
  </View>
);

const styles = StyleSheet.create({
  list: { alignSelf: 'stretch', borderTopWidth: 1, borderColor: colors.darkGrey },
  row: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    paddingVertical: ScaledValue(14),
    borderBottomWidth: 1,
    borderColor: colors.darkGrey,
  },
});
