/*
 * Draws the design's fonts, colours and icons straight from the tables that define them, so an
 * entry added there turns up here by itself. Names go through breakable before they are set in the
 * narrow cells. Foundations covers fonts and colours, Icons the glyphs, the drawings and the drops
 * for a pod's level.
 */
import { StyleSheet, Text, View } from 'react-native';
import { drawings } from '#app/design/icons/drawings';
import { QORIconGlyphs } from '#app/design/icons/glyphs';
import { getDropIconFromPercentage } from '#app/design/icons/levelIcons';
import { QORIcon, type QORIconName } from '#app/design/icons/QORIcon';
import { QORIconNew, type QORIconNewName } from '#app/design/icons/QORIconNew';
import { colors, fontFamilies, isDarkColor } from '#app/design/tokens';
import { breakable, Page, Specimen } from '../specimen';

export function Foundations() {
  // The name is written on its own colour, so isDarkColor picks white for dark ones and xoltBlack
  // for the others; one fixed text colour would vanish on some.
  return (
    <Page>
      {Object.entries(fontFamilies).map(([name, fontFamily]) => (
        <Text key={name} style={[styles.sample, { fontFamily }]}>
          {name} Äé 0123
        </Text>
      ))}
      <View style={styles.grid}>
        {Object.entries(colors).map(([name, color]) => (
          <View key={name} style={[styles.color, { backgroundColor: color }]}>
            <Text style={[styles.small, { color: isDarkColor(color) ? colors.white : colors.xoltBlack }]}>
              {breakable(name)}
            </Text>
          </View>
        ))}
      </View>
    </Page>
  );
}

export function Icons() {
  // Object.keys gives plain strings, hence the casts to the icon names. The loop draws icons
  // without the active flag, so the active lock and unlock are added by hand. The levels take both
  // ends, 0 and 100, and five values between them.
  return (
    <Page>
      <Specimen name="Glyphs">
        <View style={styles.grid}>
          {Object.keys(QORIconGlyphs).map((name) => (
            <View key={name} style={styles.icon}>
              <QORIcon name={name as QORIconName} size={24} />
              <Text numberOfLines={2} style={styles.tiny}>
                {breakable(name)}
              </Text>
            </View>
          ))}
        </View>
      </Specimen>
      <Specimen name="Drawings; lock and unlock also active">
        <View style={styles.grid}>
          {Object.keys(drawings).map((name) => (
            <View key={name} style={styles.icon}>
              <QORIconNew icon={name as QORIconNewName} size={30} />
              <Text numberOfLines={2} style={styles.tiny}>
                {breakable(name)}
              </Text>
            </View>
          ))}
          <QORIconNew icon="lock" size={30} active />
          <QORIconNew icon="unlock" size={30} active />
        </View>
      </Specimen>
      <Specimen name="Liquid left in a pod">
        <View style={styles.grid}>
          {[0, 10, 30, 50, 70, 90, 100].map((percent) => (
            <View key={percent}>{getDropIconFromPercentage(percent)}</View>
          ))}
        </View>
      </Specimen>
    </Page>
  );
}

/**
 * Cells have fixed widths and wrap: with gaps of 8, a row of 336 points holds four colours (4 × 78
 * + 3 × 8) or five icons (5 × 60 + 4 × 8 = 332).
 */
const styles = StyleSheet.create({
  sample: { fontSize: 18, lineHeight: 28, color: colors.white },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 16 },
  color: { width: 78, height: 56, justifyContent: 'flex-end', padding: 6, borderRadius: 8 },
  small: { fontFamily: fontFamilies.MontserratMedium, fontSize: 9 },
  icon: { width: 60, alignItems: 'center', gap: 4 },
  tiny: { fontFamily: fontFamilies.MontserratRegular, fontSize: 8, textAlign: 'center', color: colors.grey },
});
