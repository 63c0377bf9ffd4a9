import { StyleSheet, View } from 'react-native';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, ScaledValue } from '#app/design/tokens';

/** The brand's mark at the lower end of screens on which there is nothing to press. */
export const ClosingMark = () => (
  <View style={styles.place} aria-hidden>
    <QORIcon name="qelo-brand" size={ScaledValue(36)} color={colors.grey} />
  </View>
);

const styles = StyleSheet.create({
  place: { alignItems: 'center', paddingBottom: ScaledValue(36), opacity: 0.6 },
});
