/*
 * Shows a card with tips for a good face picture over a dimmed screen. The modal keeps its own
 * visibility: the owner opens it through the ref, and the close button in the card's header hides
 * it again. The rows are drawn from a fixed list that pairs an icon with a content key.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { AppModal } from '#app/design/chrome/AppModal';
import { QORIcon } from '#app/design/icons/QORIcon';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, ScaledValue } from '#app/design/tokens';
import { looks } from './looks';

/**
 * There is no hide, and the owner is not told when the user closes the card.
 */
export type TipsModalHandle = { show: () => void };

/**
 * The const assertion keeps icon names and content keys as literal types, so both are checked
 * where the rows are drawn. The content key also serves as the React key and must therefore stay
 * unique in the list.
 */
const tips = [
  ['sun', 'YOTI_POP_UP_LIGHT_CONTENT'],
  ['hat', 'YOTI_POP_UP_HAT_CONTENT'],
  ['glasses', 'YOTI_POP_UP_GLASSES_CONTENT'],
] as const;

/** What makes a good picture of a face. */
export function TipsModal({ aemData = {}, ref }: { aemData?: AemData; ref?: Ref<TipsModalHandle> }) {
  const [isVisible, setIsVisible] = useState(false);
  const words = useSpokenWords();
  // The empty dependency list is enough, since React keeps the state setter the same for the life
  // of the component.
  useImperativeHandle(ref, () => ({ show: () => setIsVisible(true) }), []);

  // A request to close, such as the Android back key, is deliberately answered with nothing, so
  // the card stays until its close button is pressed.
  return (
    <AppModal visible={isVisible} transparent animationType="fade" onRequestClose={() => undefined}>
      <View style={styles.dim}>
        <View style={styles.card}>
          <View style={styles.header}>
            <Text role="heading" aria-level={2} style={[looks.caption, styles.title]}>
              {getAemRawTextLabel(aemData.YOTI_POP_UP_TITLE)}
            </Text>
            <TouchableOpacityEx
              activeOpacity={0.5}
              hitSlop={ScaledValue(14)}
              onPress={() => setIsVisible(false)}
              aria-label={words.close}
            >
              <QORIcon name="close" size={ScaledValue(18)} color={colors.white} />
            </TouchableOpacityEx>
          </View>
          <View style={styles.rows}>
            {tips.map(([icon, key]) => (
              <View key={key} style={styles.row}>
                <QORIcon name={icon} size={ScaledValue(24)} color={colors.white} />
                <Text style={[looks.body, styles.text]}>{getAemRawTextLabel(aemData[key])}</Text>
              </View>
            ))}
          </View>
        </View>
      </View>
    </AppModal>
  );
}

/**
 * Hiding the overflow clips the header's darker background to the card's rounded corners. The
 * title takes all the free width, which pushes the close button to the edge, and the flexible text
 * lets long tips wrap beside their icon.
 */
const styles = StyleSheet.create({
  dim: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: ScaledValue(14),
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  card: {
    width: '100%',
    maxWidth: ScaledValue(363),
    minHeight: ScaledValue(245),
    borderRadius: ScaledValue(20),
    overflow: 'hidden',
    backgroundColor: colors.charcoal,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    paddingHorizontal: ScaledValue(24),
    paddingVertical: ScaledValue(20),
    backgroundColor: colors.xoltBlack,
  },
  title: { flex: 1 },
  rows: { flex: 1, justifyContent: 'space-evenly', padding: ScaledValue(24), rowGap: ScaledValue(16) },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(16) },
  text: { flex: 1 },
});
