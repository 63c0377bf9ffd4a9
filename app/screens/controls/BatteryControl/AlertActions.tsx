/*
 * Draws a row with a labelled preview button on the left and a round settings button on the right.
 * It holds no state and decides nothing: both presses go straight to the owner's callbacks.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies } from '#app/design/tokens';

type AlertActionsProps = {
  previewLabel: string;
  /**
   * Never drawn, since the settings button is an icon alone; it serves as that button's accessible
   * name.
   */
  settingsLabel: string;
  onPreview: () => void;
  onSettings: () => void;
};

/** For devices that give the alert themselves: try it, and choose its kind. */
export const AlertActions = ({ previewLabel, settingsLabel, onPreview, onSettings }: AlertActionsProps) => (
  <View style={styles.row}>
    <TouchableOnce onPress={onPreview} style={styles.preview}>
      <View style={styles.button}>
        <QORIcon name="play" size={15} color={colors.white} />
      </View>
      <Text style={styles.label}>{previewLabel}</Text>
    </TouchableOnce>
    <TouchableOnce onPress={onSettings} aria-label={settingsLabel} style={styles.button}>
      <QORIcon name="settings" size={19} color={colors.white} />
    </TouchableOnce>
  </View>
);

/**
 * A radius of 22 is half of 44, which makes the buttons circles; change the three numbers
 * together.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  preview: { flexDirection: 'row', alignItems: 'center', columnGap: 12 },
  button: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: colors.charcoal,
  },
  label: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 12,
    letterSpacing: 0.5,
    color: colors.white,
    textTransform: 'uppercase',
  },
});
