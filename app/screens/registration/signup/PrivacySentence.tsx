/*
 * Gives the shared disclaimer the look it needs here: a see-through band with scaled side padding
 * and a dark grey line under the link. Text and press handler come from the caller.
 */
import { StyleSheet } from 'react-native';
import { PrivacyPolicyDisclaimer } from '#app/design/chrome/PrivacyPolicyDisclaimer';
import { colors, ScaledValue } from '#app/design/tokens';

type PrivacySentenceProps = { children: string; onPress: () => void };

export const PrivacySentence = ({ children, onPress }: PrivacySentenceProps) => (
  <PrivacyPolicyDisclaimer onPress={onPress} style={styles.band} boldTextStyle={styles.link}>
    {children}
  </PrivacyPolicyDisclaimer>
);

const styles = StyleSheet.create({
  band: { backgroundColor: 'transparent', paddingHorizontal: ScaledValue(28) },
  link: { textDecorationColor: colors.darkGrey },
});
