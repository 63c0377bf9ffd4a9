/*
 * Covers the map with a message about what is missing. `type` selects an entry of `alerts`, whose
 * keys are then resolved to texts through `aemData`. There are two ways onward: the link hands the
 * type back to the caller, while the button runs the handler stored in the entry itself. The
 * component keeps no state, so the parent decides when the cover appears, changes or goes.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Button, ButtonTypes } from '#app/design/buttons/Button';
import { GradientBorder } from '#app/design/gradients/GradientBorder';
import { QORIcon } from '#app/design/icons/QORIcon';
import { appear } from '#app/design/motion/motion';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';

import { alerts, type FmvAlertType } from './alertTypes';
import { AWAY_GRADIENT } from './awayGradient';

/**
 * `onLearnHowClick` receives the current type, so one handler can serve different alerts and
 * choose the matching explanation.
 */
type FmvPermissionAlertsProps = {
  type: FmvAlertType;
  aemData: AemData;
  onLearnHowClick: (type: FmvAlertType) => void;
};

/** Says over the map what it lacks, and leads to where that can be put right. */
export function FmvPermissionAlerts({ type, aemData, onLearnHowClick }: FmvPermissionAlertsProps) {
  // Has to come before the lookup, since only a real alert has an icon and texts to show.
  if (type === 'NONE') return null;
  // `hasLearnHow` and `button` are tested independently, so the layout copes with an entry that
  // has both, one or neither.
  const { icon, titleKey, bodyKey, hasLearnHow, button } = alerts[type];
  const body = getAemRawTextLabel(aemData[bodyKey]);
  // The key remounts the cover when the type changes, so a new alert fades in afresh and starts
  // scrolled to the top.
  return (
    <View key={type} role="alert" style={[StyleSheet.absoluteFill, styles.cover]}>
      <ScrollView contentContainerStyle={styles.content}>
        <GradientBorder
          gradientProps={AWAY_GRADIENT}
          borderWidth={2}
          borderRadius={RING / 2}
          style={styles.ring}
        >
          <QORIcon name={icon} size={RING / 2} color={colors.white} />
        </GradientBorder>
        <Text role="heading" aria-level={2} style={styles.title}>
          {getAemRawHeaderLabel(aemData[titleKey])}
        </Text>
        {hasLearnHow ? (
          <Text role="link" style={styles.body} onPress={() => onLearnHowClick(type)}>
            {body} <Text style={styles.link}>{getAemRawTextLabel(aemData.FMV_MAP_OFFLINE_LEARN_HOW)}</Text>
          </Text>
        ) : (
          <Text style={styles.body}>{body}</Text>
        )}
        {button && (
          <Button type={ButtonTypes.OutlineDark} onPress={button.onPress} style={styles.button}>
            {getAemRawCtaItemLabel(aemData[button.key])}
          </Button>
        )}
      </ScrollView>
    </View>
  );
}

/**
 * Must stand above the styles, which read it while the module loads; the component reads it only
 * on rendering. Half of it as the radius makes the square a circle.
 */
const RING = ScaledValue(67);

/**
 * `flexGrow` lets a short message sit centred, while a long one can still scroll.
 */
const styles = StyleSheet.create({
  cover: { backgroundColor: 'rgba(29, 29, 27, 0.88)', ...appear(200) },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: ScaledValue(18),
    paddingHorizontal: 27,
    /** Keeps clear of the device's name in the corner. */
    paddingTop: 56,
    paddingBottom: ScaledValue(50),
  },
  ring: { width: RING, height: RING, alignItems: 'center', justifyContent: 'center' },
  title: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: ScaledFont(30),
    lineHeight: ScaledLine(36),
    color: colors.white,
    textAlign: 'center',
  },
  body: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(15),
    lineHeight: ScaledLine(22),
    color: colors.white,
    textAlign: 'center',
  },
  link: { fontFamily: fontFamilies.MontserratBold, textDecorationLine: 'underline' },
  button: { alignSelf: 'stretch' },
});
