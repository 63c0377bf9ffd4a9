import { StyleSheet } from 'react-native';
import { groupHeading } from '#app/design/texts/textLooks';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { looks as vault } from '#app/screens/onboarding/vault/looks';

const own = StyleSheet.create({
  muted: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(18),
    color: colors.veryLightPink,
  },
  strong: { fontFamily: fontFamilies.MontserratSemiBold },
  centred: { textAlign: 'center' },
  caption: groupHeading,
  screen: { flex: 1 },
  content: {
    flexGrow: 1,
    paddingHorizontal: ScaledValue(28),
    paddingVertical: ScaledValue(28),
    rowGap: ScaledValue(24),
  },
});

/** How the texts of the verification are set: like those of the vault, which often comes next. */
export const looks = { title: vault.title, body: vault.body, ...own };
