/*
 * Draws an icon beside two lines of text, all scaled from the one size given. Canada gets another
 * icon and another second line; the first line is the same everywhere.
 */
import { StyleSheet, Text, View } from 'react-native';
import { QORIconNew } from '#app/design/icons/QORIconNew';
import { colors, fontFamilies } from '#app/design/tokens';
import { isCountry, type Market } from '#app/foundation/tenant';

type LoyaltyLogoProps = { tenant: Market; size: number };

/** The mark of the loyalty programme, which has a name of its own in Canada. */
export function LoyaltyLogo({ tenant, size }: LoyaltyLogoProps) {
  const isCanada = isCountry('CA', tenant);
  // The icon takes a third of the size and each text line a sixth: a size of 120 gives an icon of
  // 40, letters of 20 and a line height of 23.
  const fontSize = size / 6;
  const line = { fontSize, lineHeight: fontSize * 1.15 };
  return (
    <View style={styles.logo}>
      <QORIconNew icon={isCanada ? 'qelo-rewards' : 'loyalty'} size={size / 3} />
      <View>
        <Text style={[styles.brand, line]}>QELO</Text>
        <Text style={[styles.programme, line]}>{isCanada ? 'REWARDS' : 'PLUS'}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  logo: { flexDirection: 'row', alignItems: 'center', columnGap: 8 },
  brand: { fontFamily: fontFamilies.MontserratExtraBold, letterSpacing: 1, color: colors.white },
  programme: { fontFamily: fontFamilies.MontserratMedium, letterSpacing: 1, color: colors.warmYellow },
});
