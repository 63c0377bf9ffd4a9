/*
 * Renders a round badge with the flavour's icon, followed by its name, as two siblings without a
 * wrapper, so the parent must lay them out in a row. `background` is not painted here; it only
 * decides whether the name is white or dark.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import type { PodFlavourInfo } from '#app/foundation/store/records';
import { colors, fontFamilies, isDarkColor } from '../tokens';

type FlavourTitleProps = { flavour: PodFlavourInfo; background: string };

/** The sign and the name of a pod's flavour, for a row on a ground of its colour. */
export const FlavourTitle = ({ flavour, background }: FlavourTitleProps) => (
  <>
    <View style={styles.badge}>
      <Image source={{ uri: flavour.icon }} resizeMode="contain" style={styles.icon} aria-hidden />
    </View>
    <Text
      numberOfLines={1}
      style={[styles.name, { color: isDarkColor(background) ? colors.white : colors.xoltBlack }]}
    >
      {flavour.name}
    </Text>
  </>
);

/**
 * The name's flex lets it fill what the fixed badge leaves, and a longer name is cut to one line.
 */
const styles = StyleSheet.create({
  badge: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: '#313131',
  },
  icon: { width: 24, height: 24 },
  name: {
    flex: 1,
    marginHorizontal: 10,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 13,
    textTransform: 'uppercase',
  },
});
