/*
 * Shows the pod's flavour and remaining liquid in one coloured line, which opens to the
 * recommended power and the nicotine strength. Whether it is open is kept here and changes in two
 * ways: by a press on the chevron, which tells the owner through onToggle, or by the owner through
 * the ref handle, which logs a click instead. The recommended power is lit up when the device's
 * own settings agree with the pod.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Defs, RadialGradient, Rect, Stop, Svg } from 'react-native-svg';
import type { AemData } from '#app/content/aemData';
import { getPodFlavourInfoFromSku } from '#app/content/flavours';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { getDropIconFromPercentage } from '#app/design/icons/levelIcons';
import { QORIcon } from '#app/design/icons/QORIcon';
import { FlavourTitle } from '#app/design/images/FlavourTitle';
import { colors, fontFamilies } from '#app/design/tokens';
import type { DeviceRecord, PodData } from '#app/foundation/store/records';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { shownVolume, wattText } from './podWidgetTexts';

/**
 * Both calls set a fixed state rather than flip it, so calling one twice leaves the widget as it
 * was after the first.
 */
export type HomepagePodWidgetHandle = { expand: () => void; compress: () => void };

/**
 * Just the two fields that tell whether the device follows the pod's recommendation.
 */
export type PodWidgetCloudData = Pick<DeviceRecord, 'cloudLevel' | 'autotuneOn'>;

type HomepagePodWidgetProps = {
  /**
   * Null, or a pod whose flavour cannot be found, makes the widget render nothing.
   */
  data: PodData | null;
  cloudData: PodWidgetCloudData | null;
  aemData: AemData;
  /**
   * Gets the new state after a press on the chevron; changes made through the handle are not
   * reported.
   */
  onToggle: (expanded: boolean) => void;
  ref?: Ref<HomepagePodWidgetHandle>;
};

/**
 * The header of 40 and the content of 76 make 116; the open height of 124 leaves 8 of the
 * flavour's colour below the content, as wide as the margins at its sides.
 */
const COLLAPSED_HEIGHT = 40;
const EXPANDED_HEIGHT = 124;
const CONTENT_HEIGHT = 76;
const TITLE_HEIGHT = 28;

/** The pod in the current device: one line that opens to its recommended power and its strength. */
export function HomepagePodWidget({ data, cloudData, aemData, onToggle, ref }: HomepagePodWidgetProps) {
  const [isExpanded, setIsExpanded] = useState(false);
  // The handle uses nothing from a render but the state setter, which React keeps the same, so the
  // empty list of dependencies is enough and the owner holds one handle throughout.
  useImperativeHandle(ref, () => {
    const become = (expanded: boolean, click: string) => () => {
      setIsExpanded(expanded);
      new AnalyticsHelper().logFirebaseEventClick(click);
    };
    return { expand: become(true, 'pod_widget_expand'), compress: become(false, 'pod_widget_collapse') };
  }, []);

  const flavour = getPodFlavourInfoFromSku(data?.skuInformation);
  // This must stay below the hooks, which React needs in the same order on each render. The state
  // outlives an absent pod, so a widget that was open comes back open.
  if (!data || !flavour) return null;

  const color = flavour.color || colors.xoltBlack;
  // Rounded up to steps of ten for both the icon and the text: 41 shows as 50%, and 0 stays 0%.
  const volume = shownVolume(data.remainingVolume);
  // State and owner get the same value, taken from the render that was pressed.
  const toggle = () => {
    setIsExpanded(!isExpanded);
    onToggle(!isExpanded);
  };

  return (
    <View
      style={[
        styles.widget,
        { backgroundColor: color, height: isExpanded ? EXPANDED_HEIGHT : COLLAPSED_HEIGHT },
      ]}
    >
      <View style={styles.header}>
        <FlavourTitle flavour={flavour} background={color} />
        <View style={styles.volume}>
          {getDropIconFromPercentage(volume)}
          <Text style={styles.volumeText}>{`${volume}%`}</Text>
        </View>
        <TouchableOpacityEx
          onPress={toggle}
          hitSlop={5}
          aria-expanded={isExpanded}
          aria-label={flavour.name}
          style={styles.chevron}
        >
          <QORIcon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={16} color={colors.white} />
        </TouchableOpacityEx>
      </View>
      {isExpanded && (
        <View style={styles.content}>
          <Intensity
            title={getAemRawTextLabel(aemData.HOME_RECOMMENDED_INTENSITY)}
            value={wattText(data.heatingPower)}
            color={color}
            isInUse={isAtRecommendation(cloudData, data)}
          />
          <View style={styles.divider} />
          <View style={styles.cell}>
            <Text style={styles.title}>{getAemRawTextLabel(aemData.HOME_NICOTINE)}</Text>
            <Text style={[styles.value, styles.bright]}>{`${data.nicotineStrength ?? '--'}mg/mL`}</Text>
          </View>
        </View>
      )}
    </View>
  );
}

/**
 * Autotune counts as following the pod whatever the level is. Otherwise the two raw values must be
 * equal, both in tenths of a watt: a level of 65 matches a recommendation of 65, which is shown as
 * 6.5w. Without cloud data nothing is lit.
 */
const isAtRecommendation = (cloud: PodWidgetCloudData | null, { heatingPower }: PodData) =>
  cloud !== null && (Boolean(cloud.autotuneOn) || cloud.cloudLevel === heatingPower);

/**
 * The glow's centre lies half a cell height below the cell, so the colour is strongest at the
 * middle of the lower edge. It fades out upwards and is gone at 30 percent from the top, since the
 * radius is 120 percent and the centre is at 150.
 */
type IntensityProps = { title: string; value: string; color: string; isInUse: boolean };

/** Glows in the flavour's colour while the device works as the pod recommends. */
const Intensity = ({ title, value, color, isInUse }: IntensityProps) => (
  <View style={[styles.cell, !isInUse && styles.plain]}>
    {isInUse && (
      <Svg width="100%" height="100%" style={StyleSheet.absoluteFill} aria-hidden>
        <Defs>
          <RadialGradient id="pod-glow" cx="50%" cy="150%" r="120%">
            <Stop offset={0} stopColor={color} />
            <Stop offset={1} stopColor={color} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width="100%" height="100%" fill="url(#pod-glow)" />
      </Svg>
    )}
    <Text style={styles.title}>{title}</Text>
    <Text style={[styles.value, isInUse && styles.bright]}>{value}</Text>
  </View>
);

/**
 * The chevron is 30 high, and its hit slop of 5 on either side makes the touch area 40, the full
 * height of the header. The two cells share the width evenly around the divider, and a plain cell
 * covers the black of the content with charcoal.
 */
const styles = StyleSheet.create({
  widget: { marginHorizontal: 10, borderRadius: 8, overflow: 'hidden' },
  header: { height: COLLAPSED_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 6 },
  volume: {
    height: 26,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    marginRight: 8,
    paddingLeft: 6,
    paddingRight: 10,
    borderRadius: 13,
    backgroundColor: colors.xoltBlack,
  },
  volumeText: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 12,
    color: colors.white,
    fontVariant: ['tabular-nums'],
  },
  chevron: {
    width: 30,
    height: 30,
    borderRadius: 15,
    backgroundColor: colors.xoltBlack,
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: {
    height: CONTENT_HEIGHT,
    marginHorizontal: 8,
    borderRadius: 6,
    overflow: 'hidden',
    flexDirection: 'row',
    backgroundColor: colors.xoltBlack,
  },
  cell: { flex: 1, alignItems: 'center' },
  plain: { backgroundColor: colors.charcoal },
  divider: { width: 2, backgroundColor: 'rgba(255, 255, 255, 0.1)' },
  title: {
    height: TITLE_HEIGHT,
    lineHeight: TITLE_HEIGHT + 4,
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: 11,
    letterSpacing: 0.5,
    color: colors.grey,
    textTransform: 'uppercase',
  },
  value: { marginTop: 6, fontFamily: fontFamilies.MontserratBold, fontSize: 20, color: colors.grey },
  bright: { color: colors.white },
});
