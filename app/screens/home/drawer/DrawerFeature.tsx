/*
 * Draws one tile of the home drawer and opens its feature when pressed. The feature name is looked
 * up first, and only a known one mounts the inner tile, which reads theme, reachability and
 * picture through hooks. A press hands the feature to openFeature and keeps this tile busy until
 * that call ends. The tile's shape, worked out earlier from the market's rows, decides both how
 * wide it grows and which background it shows.
 */
import { useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { hyphenateText } from '#app/content/hyphenation';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { GradientBorderView } from '#app/design/gradients/GradientBackgroundView';
import { QORIconNew } from '#app/design/icons/QORIconNew';
import { imageFile } from '#app/design/images/imageFile';
import { useSkinFile } from '#app/design/images/useSkinFile';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { colors, fontFamilies } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { useDevice } from '#app/foundation/store/useDevice';
import { waiting } from '#app/screens/controls/device/waiting';
import { useReachable } from '../devices/useReachable';
import { type Feature, featureOf } from './features';
import { openFeature } from './openFeature';
import type { Tile } from './tileGrid';

type DrawerFeatureProps = Tile & {
  deviceAddress: string | null;
  aemData: AemData;
};

/**
 * The frame takes 15 and the tile inside it 14, so the inner corners stay within the gradient
 * border.
 */
const RADIUS = 15;

/** A tile that leads to one of the device's features; a name that the app does not know draws nothing. */
export function DrawerFeature({ feature: name, ...rest }: DrawerFeatureProps) {
  // The lookup sits outside FeatureTile so that none of its hooks run for an unknown name, and no
  // hook has to be called conditionally.
  const feature = featureOf(name);
  return feature ? <FeatureTile {...rest} name={name} feature={feature} /> : null;
}

type FeatureTileProps = Omit<DrawerFeatureProps, 'feature'> & { name: string; feature: Feature };

/**
 * Reachability matters only to features flagged isDisabledOnDisconnection; the others stay
 * pressable with the device away.
 */
function FeatureTile({ name, feature, extended, double, deviceAddress, aemData }: FeatureTileProps) {
  const { width } = useWindowDimensions();
  const { homeDrawer } = useCurrentTheme();
  const isReachable = useReachable(useDevice(deviceAddress));
  const picture = useTilePicture(name, feature, extended, double);
  const [isOpening, setIsOpening] = useState(false);
  const isDisabled = feature.isDisabledOnDisconnection && !isReachable;
  // On a window 390 wide a side is (390 - 96) / 3 = 98. Three such tiles with their margins of 11
  // on either side take 3 * 120 = 360, which leaves 30 for the rest of the row. A wide tile keeps
  // this height and grows from this width.
  const side = (width - 96) / 3;

  // The busy flag belongs to this tile alone; presses on different tiles are sorted out by the
  // counter in openFeature.
  const open = async () => {
    if (isOpening) return;
    setIsOpening(true);
    try {
      await openFeature(feature, deviceAddress);
    } finally {
      // Runs on failure too, and when another tile's press has overtaken this one; otherwise the
      // tile would stay busy and ignore further presses.
      setIsOpening(false);
    }
  };

  return (
    <TouchableOnce
      onPress={open}
      disabled={isDisabled}
      aria-busy={isOpening}
      style={[
        styles.place,
        { width: side, height: side },
        (extended || double) && styles.wide,
        isDisabled && styles.disabled,
        isOpening && waiting,
      ]}
    >
      <GradientBorderView
        colors={homeDrawer?.tile?.colors}
        gradientPercentages={homeDrawer?.tile?.gradientPercentage}
        useDynamicAngle
        style={styles.frame}
      >
        <View style={styles.tile}>
          <Image source={picture} resizeMode="cover" style={styles.picture} aria-hidden />
          <QORIconNew icon={feature.icon} size={25} active />
          <HTMLParser textAlign="center" textStyle={styles.label}>
            {breakLongWords(getAemRawTextLabel(aemData[feature.labelKey]))}
          </HTMLParser>
        </View>
      </GradientBorderView>
    </TouchableOnce>
  );
}

/** Words that fit into a line of the tile stay whole. */
const breakLongWords = (label: string) => label.replace(/\S{11,}/g, (word) => hyphenateText(word));

/**
 * Extended wins over double when both are set. A skin's 2x picture is used only where the feature
 * has hasDoublePicture; a double tile without it falls back to the bundled square. USAGE_ALERTS as
 * a double tile asks the skin for homeDrawer/USAGE_ALERTS_background2xUrl.webp, and failing that
 * takes Home_Assets_Feature_Usage_Alerts_BG_Only_Square_Decorative.png.
 */
function useTilePicture(name: string, feature: Feature, extended: boolean, double: boolean) {
  const kind = extended ? '3x' : double ? '2x' : '1x';
  const ofSkin = useSkinFile(`homeDrawer/${name}_background${kind}Url.webp`);
  if (ofSkin && (kind !== '2x' || feature.hasDoublePicture)) return { uri: ofSkin };
  const shape = extended ? 'Rectangle' : 'Square';
  return imageFile(
    `homepage_features/Home_Assets_Feature_${feature.picture}_BG_Only_${shape}_${feature.pictureStyle}.png`,
  );
}

/**
 * The picture fills the tile behind icon and label through its negative zIndex, and the tile's
 * hidden overflow cuts it to the rounded corners.
 */
const styles = StyleSheet.create({
  place: { marginHorizontal: 11 },
  wide: { flexGrow: 1 },
  disabled: { opacity: 0.3 },
  frame: { flex: 1, borderRadius: RADIUS },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: 9,
    paddingHorizontal: 6,
    borderRadius: RADIUS - 1,
    overflow: 'hidden',
  },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', zIndex: -1 },
  label: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 11,
    lineHeight: 14,
    color: colors.white,
    textTransform: 'uppercase',
  },
});
