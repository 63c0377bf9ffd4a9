/*
 * Draws a pressable row with the picture and name of the current theme and a chevron. The theme
 * comes from useCurrentTheme, so the caller gives just the label and what a press does.
 */
import { StyleSheet, Text, View } from 'react-native';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { ThemePreviewBadge } from '../skins/ThemePreviewBadge';

/** The skin in use, and the way to the others. */
export function ThemesEntry({ label, onPress }: { label: string; onPress: () => void }) {
  const theme = useCurrentTheme();
  // The visible text is the theme's name alone, so the spoken label puts the section's label in
  // front: "Themes: Ocean" for a label "Themes" and a theme "Ocean". Without a name it ends after
  // the colon.
  return (
    <TouchableOnce onPress={onPress} style={styles.row} aria-label={`${label}: ${theme.name ?? ''}`}>
      <View style={styles.badge}>
        <ThemePreviewBadge theme={theme} style={styles.picture} />
      </View>
      <Text style={styles.name}>{theme.name}</Text>
      <QORIcon name="chevron-right" size={ScaledValue(20)} color={colors.white} />
    </TouchableOnce>
  );
}

/**
 * Width, height and radius derive from this one value. Half of it as the radius makes a circle,
 * and overflow hidden clips the square picture to it.
 */
const BADGE = ScaledValue(48);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    padding: ScaledValue(14),
    borderWidth: 2,
    borderColor: colors.darkGrey,
    borderRadius: ScaledValue(8),
  },
  badge: {
    width: BADGE,
    height: BADGE,
    borderWidth: 1,
    borderColor: colors.grey,
    borderRadius: BADGE / 2,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  name: {
    flex: 1,
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
});
