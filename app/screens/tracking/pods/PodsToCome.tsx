/*
 * Fills the page with a title and a text over a picture that is anchored to the bottom edge. The
 * picture and its shade come first in the tree and are positioned absolutely, so they lie behind
 * the header and the texts and take no room from them. They are hidden from screen readers as mere
 * decoration.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import type { ImageSource } from '#app/design/images/imageFile';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

import { PodHeader } from './PodHeader';

type PodsToComeProps = {
  componentId: string;
  tutorialLabel: string;
  /**
   * Forms one heading with the subtitle, which is nested in the same Text after a line break. The
   * subtitle thus inherits size, colour and capitals and changes only the font.
   */
  title: string;
  /** Quieter, beside the title. */
  subtitle?: string;
  text: string;
  picture?: ImageSource;
};

/** In the tracker's place while there are no pods to show. */
export const PodsToCome = ({
  componentId,
  tutorialLabel,
  title,
  subtitle,
  text,
  picture,
}: PodsToComeProps) => (
  <View style={styles.page}>
    <View style={styles.stage} aria-hidden>
      <Image source={picture} resizeMode="cover" style={styles.picture} />
      <LinearGradient
        colors={SHADE}
        start={{ x: 0.5, y: 0 }}
        end={{ x: 0.5, y: 1 }}
        style={StyleSheet.absoluteFill}
      />
    </View>
    <PodHeader componentId={componentId} tutorialLabel={tutorialLabel} />
    <View style={styles.texts}>
      <Text role="heading" aria-level={1} style={styles.title}>
        {title}
        {subtitle ? <Text style={styles.subtitle}>{`\n${subtitle}`}</Text> : null}
      </Text>
      <Text style={styles.text}>{text}</Text>
    </View>
  </View>
);

/**
 * From top to bottom: solid, fully clear, then 66 in hexadecimal, which is 102 of 255 or 40 %. The
 * solid end hides the picture's upper edge against the page of the same colour. The appended
 * digits need a base colour of the form #RRGGBB.
 */
const SHADE = [colors.xoltBlack, `${colors.xoltBlack}00`, `${colors.xoltBlack}66`];

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.xoltBlack },
  stage: { position: 'absolute', left: 0, right: 0, bottom: 0, aspectRatio: 1.1 },
  picture: { width: '100%', height: '100%' },
  texts: { rowGap: ScaledValue(14), paddingTop: ScaledValue(70), paddingHorizontal: ScaledValue(32) },
  title: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(26),
    lineHeight: ScaledLine(34),
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  subtitle: { fontFamily: fontFamilies.MontserratRegular },
  text: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(15),
    lineHeight: ScaledLine(22),
    color: colors.white,
    textAlign: 'center',
  },
});
