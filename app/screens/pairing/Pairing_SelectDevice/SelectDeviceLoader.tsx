/*
 * Draws the state of a pairing as two layers laid over each other: the list of found devices with
 * its buttons, and an animation with words for searching, pairing and completion. The stage
 * decides which of them is shown. It keeps no pairing state of its own: what it draws comes in
 * through shown, and taps go back to the pairing, whose next change arrives as new props.
 */
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { TouchableText } from '#app/design/buttons/TextLinks';
import { TouchableOpacityEx } from '#app/design/buttons/TouchableOpacityEx';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { ImageAssets } from '#app/design/images/ImageAssets';
import { Fade } from '#app/design/motion/Fade';
import { HTMLParser } from '#app/design/texts/HTMLParser';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import type { FoundDevice } from '#platform/deviceEvents';
import { PairingAnimation } from '../PairingAnimation';
import { signalOf } from './foundDevice';
import type { Pairing, PairingShown } from './pairing';

/**
 * Label keys by stage. The list stage has no entry, as its layer has its own texts; a new stage in
 * PairingShown needs words here for the lookup below to compile.
 */
const words = {
  searching: { title: 'PAIRING_FINDING_LABEL', message: 'PAIRING_LED_BLINKING' },
  pairing: { title: 'PAIRING_PAIRING_LABEL', message: 'PAIRING_WAITING_MSG_LABEL' },
  complete: { title: 'PAIRING_PAIRED_LABEL', message: null },
} as const;

/**
 * Keyed by the results of signalOf. The spoken word stands in for the picture in screen readers,
 * which could not tell the strength otherwise.
 */
const signals = {
  high: { picture: ImageAssets.power_high, spoken: 'strongSignal' },
  medium: { picture: ImageAssets.power_medium, spoken: 'mediumSignal' },
  low: { picture: ImageAssets.power_low, spoken: 'weakSignal' },
} as const;

type SelectDeviceLoaderProps = {
  aemData: AemData;
  shown: PairingShown;
  /**
   * Just the three actions that the list offers, so this component can neither start nor end the
   * pairing.
   */
  pairing: Pick<Pairing, 'choose' | 'searchAgain' | 'reportNotListed'>;
};

/** How the search or the pairing is going, or the devices that were found. */
export function SelectDeviceLoader({ aemData, shown, pairing }: SelectDeviceLoaderProps) {
  const { stage, devices, hasFailed, isSearchFresh } = shown;
  const isList = stage === 'list';
  // While the list is up, the progress layer falls back to the words and motion of the search.
  // That gives the lookup a valid key, and the text stays the same while the layer fades from
  // searching to the list.
  const motion = isList ? 'searching' : stage;
  // Completion has no message; its Text is still rendered, empty, and its minHeight keeps the
  // title from shifting.
  const { title, message } = words[motion];
  const textOf = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  // Both layers stay in the tree and fill the same area, with opposite shown values, so a change
  // of stage can fade one into the other. Rows are keyed by address, which lets a row survive
  // reordering when new scan results come in. The first row has the strongest signal, since the
  // list arrives sorted; it gets a divider below it when others follow: with three devices one
  // divider after the first, with one device none.
  return (
    <View style={styles.stage}>
      <Fade shown={isList} style={StyleSheet.absoluteFill}>
        <ScrollView style={styles.scroller} contentContainerStyle={styles.list}>
          {hasFailed && (
            <InfoPrompt type={PromptTypes.Error} useHTML={false} style={styles.failure}>
              {textOf('PAIRING_ZARQ_NOT_FOUND_TITLE')}
            </InfoPrompt>
          )}
          <Text role="heading" aria-level={1} style={[styles.title, styles.headline]}>
            {textOf('PAIRING_FOUND_LABEL')}
          </Text>
          <Text style={styles.explanation}>{textOf('PAIRING_RSSI_CONTENT')}</Text>
          <View style={styles.labels}>
            <Text style={[styles.label, styles.upperCase]}>
              {textOf('PAIRING_RSSI_CLOSEST_DEVICE_LABEL')}
            </Text>
            <Text style={styles.label}>{textOf('PAIRING_PROXIMITY_LABEL')}</Text>
          </View>
          {devices.map((device, index) => (
            <View key={device.deviceAddress} style={styles.entry}>
              <FoundDeviceRow device={device} onPress={() => pairing.choose(device)} />
              {index === 0 && devices.length > 1 && <View style={styles.divider} />}
            </View>
          ))}
        </ScrollView>
        <CtaButtonsContainer>
          <QeloButton loading={isSearchFresh} onPress={pairing.searchAgain}>
            {getAemRawCtaItemLabel(aemData.PAIRING_BTN_SEARCH_AGAIN)}
          </QeloButton>
          <TouchableText onPress={pairing.reportNotListed}>{textOf('PAIRING_NOT_FOUND_LINK')}</TouchableText>
        </CtaButtonsContainer>
      </Fade>
      <Fade shown={!isList} style={[StyleSheet.absoluteFill, styles.progress]}>
        <PairingAnimation motion={motion} />
        <View style={styles.words} aria-live="polite">
          <HTMLParser
            id="TITLE_DEVICE_LOADER"
            textAlign="center"
            textStyle={styles.title}
            boldTextStyle={styles.bold}
          >
            {textOf(title)}
          </HTMLParser>
          <Text style={styles.message}>{message && textOf(message)}</Text>
        </View>
      </Fade>
    </View>
  );
}

/**
 * One tappable row. The name is cut to one line and may shrink, so a long one does not push the
 * signal picture out of the row.
 */
function FoundDeviceRow({ device, onPress }: { device: FoundDevice; onPress: () => void }) {
  const spoken = useSpokenWords();
  // A device without a reading comes out as low here, so the picture lookup has an entry for it
  // too.
  const signal = signalOf(device);
  return (
    <TouchableOpacityEx onPress={onPress} style={styles.row}>
      <Text numberOfLines={1} style={styles.name}>
        {device.deviceName}
      </Text>
      <Image
        source={signals[signal].picture}
        style={styles.signal}
        aria-label={spoken[signals[signal].spoken]}
      />
    </TouchableOpacityEx>
  );
}

const styles = StyleSheet.create({
  stage: { flex: 1 },
  progress: { alignItems: 'center', justifyContent: 'center', padding: ScaledValue(27) },
  words: { marginTop: ScaledValue(70), rowGap: ScaledValue(12) },
  scroller: { flex: 1 },
  list: { paddingHorizontal: ScaledValue(27), paddingBottom: ScaledValue(27) },
  failure: { marginTop: ScaledValue(6), marginBottom: ScaledValue(12) },
  title: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(25),
    lineHeight: ScaledLine(30),
    color: colors.white,
    textAlign: 'center',
  },
  bold: { fontFamily: fontFamilies.MontserratBold },
  headline: { marginTop: ScaledValue(12) },
  upperCase: { textTransform: 'uppercase' },
  explanation: {
    marginTop: ScaledValue(12),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.lightGrey,
    textAlign: 'center',
  },
  message: {
    minHeight: ScaledValue(40),
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.grey,
    textAlign: 'center',
  },
  labels: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: ScaledValue(32),
    marginBottom: ScaledValue(10),
  },
  label: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    color: colors.grey,
  },
  entry: { marginBottom: ScaledValue(10) },
  divider: {
    height: 1,
    marginTop: ScaledValue(20),
    marginBottom: ScaledValue(10),
    backgroundColor: colors.darkGrey,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: ScaledValue(16),
    minHeight: ScaledValue(60),
    paddingHorizontal: ScaledValue(20),
    borderRadius: ScaledValue(8),
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
  name: {
    flexShrink: 1,
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(16),
    lineHeight: ScaledLine(22),
    color: colors.white,
  },
  signal: { width: 24, height: 24 },
});
