/*
 * Shows the inserted pod's flavour and its recommended power, with a button for the autotune
 * sheet. The recommendation is itself a button that hands the pod's power to the parent. The card
 * keeps no state: the parent changes the level, and the new currentWattage then decides whether
 * the card takes the flavour's colour.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import { FlavourTitle } from '#app/design/images/FlavourTitle';
import { colors, fontFamilies } from '#app/design/tokens';
import type { PodData, PodFlavourInfo } from '#app/foundation/store/records';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { wattsOf } from './presets';

type CloudControlPodWidgetProps = {
  data: PodData;
  flavour: PodFlavourInfo;
  aemData: AemData;
  /** Tenths of a watt, as the recommendation. */
  currentWattage: number;
  /**
   * Receives the recommendation in the same tenths of a watt as currentWattage, so the parent can
   * use it as a level unchanged.
   */
  onSetRecommendedWattage: (level: number) => void;
  onClickAutotune: () => void;
};

/** The pod in the device; it takes its flavour's colour while the device works as the pod recommends. */
export function CloudControlPodWidget({
  data,
  flavour,
  aemData,
  currentWattage,
  onSetRecommendedWattage,
  onClickAutotune,
}: CloudControlPodWidgetProps) {
  // A missing or unreadable value becomes NaN and then 0, which stands for "no recommendation" and
  // disables the power button. A value of "55" becomes 55, that is 5.5 watts.
  const recommended = Number(data.heatingPower) || 0;
  // An exact match: with a recommendation of 55, a level of 54 already counts as the user's own
  // choice.
  const isInUse = currentWattage === recommended;
  // Falls back to black in two cases: the level differs from the recommendation, or the flavour
  // has no colour. FlavourTitle gets the same value, so it knows what it is drawn on.
  const background = (isInUse && flavour.color) || colors.xoltBlack;
  // The click is logged here, so the parent's callback just has to open the sheet.
  const openAutotune = () => {
    new AnalyticsHelper().logFirebaseEventClick('zandor_settings');
    onClickAutotune();
  };

  return (
    <View style={[styles.card, { backgroundColor: background }]}>
      <View style={styles.row}>
        <FlavourTitle flavour={flavour} background={background} />
        <TouchableOnce
          onPress={openAutotune}
          hitSlop={10}
          aria-label={getAemRawTextLabel(aemData.CLOUD_CONTROL_FLAVOUR_AUTOTUNE)}
          style={styles.settings}
        >
          <QORIcon name="settings" size={17} color={colors.white} />
        </TouchableOnce>
      </View>
      <View style={[styles.row, styles.strip]}>
        <Text style={styles.title}>{getAemRawTextLabel(aemData.CLOUD_CONTROL_INTENSITY)}</Text>
        <TouchableOnce
          onPress={() => onSetRecommendedWattage(recommended)}
          disabled={recommended === 0}
          hitSlop={10}
          aria-pressed={isInUse}
          style={styles.power}
        >
          <Text style={styles.watts}>{`${wattsOf(recommended)}w`}</Text>
        </TouchableOnce>
      </View>
    </View>
  );
}

/**
 * The strip clips its children, which gives the full-height power button the strip's rounded
 * corners on the right.
 */
const styles = StyleSheet.create({
  card: { padding: 6, rowGap: 6, borderRadius: 12 },
  row: { flexDirection: 'row', alignItems: 'center' },
  settings: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: '#313131',
  },
  strip: {
    height: 38,
    justifyContent: 'space-between',
    paddingLeft: 12,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.xoltBlack,
  },
  title: {
    flexShrink: 1,
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: 11,
    letterSpacing: 0.5,
    color: colors.grey,
    textTransform: 'uppercase',
  },
  power: {
    height: '100%',
    minWidth: 84,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.charcoal,
  },
  watts: { fontFamily: fontFamilies.MontserratBold, fontSize: 16, color: colors.white },
});
