/*
 * Two bands for health notices, each black or nearly so within a white frame. The warning is a
 * picture sized from the window and named for screen readers, because its words are part of the
 * image; the banner is real text and grows with it. Neither keeps state: the warning only reports
 * its layout, from which a host can learn the height.
 */
import { Image, type LayoutChangeEvent, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { ImageAssets } from '../images/ImageAssets';
import { useSpokenWords } from '../texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '../tokens';

/** The health warning, a fifth of the window high. */
export function HealthWarning({ onLayout }: { onLayout?: (event: LayoutChangeEvent) => void }) {
  // Read through the hook, so the band follows a rotation or a resized window: 800 high gives 160,
  // 400 gives 80.
  const { height } = useWindowDimensions();
  const words = useSpokenWords();
  return (
    <View style={[styles.warning, { height: height * 0.2 }]} onLayout={onLayout}>
      <View style={styles.warningInner}>
        <Image
          source={ImageAssets.health_warning_no_padding}
          resizeMode="contain"
          style={styles.warningPicture}
          aria-label={words.healthWarning}
        />
      </View>
    </View>
  );
}

/**
 * Both texts are rendered even when null.
 */
export function HealthBanner({ title, subtitle }: { title?: string | null; subtitle?: string | null }) {
  return (
    <View style={styles.banner}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.subtitle}>{subtitle}</Text>
    </View>
  );
}

/**
 * The frames are made differently: the warning's is white padding around a black inner box, the
 * banner's a real border.
 */
const styles = StyleSheet.create({
  warning: { backgroundColor: colors.white, padding: ScaledValue(5) },
  warningInner: {
    flex: 1,
    backgroundColor: '#000000',
    alignItems: 'center',
    justifyContent: 'center',
    padding: ScaledValue(5),
  },
  warningPicture: { width: '100%', height: '100%' },
  banner: {
    justifyContent: 'flex-end',
    backgroundColor: colors.xoltBlack,
    borderWidth: ScaledValue(5),
    borderColor: colors.white,
    paddingVertical: ScaledValue(15),
    paddingHorizontal: ScaledValue(27),
  },
  title: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(18),
    lineHeight: ScaledLine(18),
    color: colors.white,
    textAlign: 'center',
  },
  subtitle: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(14),
    color: colors.white,
    textAlign: 'center',
  },
});
