/*
 * Draws the main view of the daily limit from its props alone: a ring with today's count, the time
 * at which the limit was reached, and a card with the switch, the limit and the alert actions.
 * Each action goes back to the host through a callback, so the view changes only when new props
 * arrive. Until the state is loaded a spinner takes the place of the ring and the card is left
 * out. Out of reach, the card is shown but cannot be used, and a reconnect button appears.
 */
import moment from 'moment';
import type { RefObject } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import {
  getAemRawCtaItemLabel,
  getAemRawHeaderLabel,
  getAemRawTextLabel,
  getAemRawTextLabelWithPlaceholders,
} from '#app/content/labels';
import { formFor, singulars } from '#app/content/plurals';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { Card } from '#app/design/chrome/Card';
import { QORIcon } from '#app/design/icons/QORIcon';
import { timeText } from '#app/design/texts/localTime';
import { useSpokenWords } from '#app/design/texts/spokenWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { AlertActions } from '#app/screens/controls/BatteryControl/AlertActions';
import { CircularProgress } from '#app/screens/controls/battery/CircularProgress';
import { DeviceSwitch } from '#app/screens/controls/device/DeviceSwitch';
import { DataSyncingButton } from '#app/screens/home/history/DataSyncingButton';
import type { DataSyncingOverlayHandle } from '#app/screens/home/history/DataSyncingOverlay';
import { DeviceReconnectButton } from '#app/screens/home/history/DeviceReconnectButton';
import { capitals, figure, trackerStyles } from '#app/screens/tracking/trackerLooks';
import type { LimitState } from './limitControl';

type UsageAlertsPrincipalProps = {
  aemData: AemData;
  locale: string;
  deviceAddress: string;
  isReachable: boolean;
  /**
   * Fades the ring while the history is still coming in, as the count may yet change. It does not
   * lock the card.
   */
  isSyncing: boolean;
  state: LimitState;
  /** When today's puffs were taken, in epoch seconds. */
  puffTimes: readonly number[];
  dataSyncOverlayRef: RefObject<DataSyncingOverlayHandle | null>;
  /**
   * Resolves to whether the switch took place, and is handed to the device switch as it is.
   */
  onToggle: (isOn: boolean) => Promise<boolean>;
  onEdit: () => void;
  onPreview: () => void;
  onShowAlertTypeOverlay: () => void;
};

/** Today's puffs against the daily limit, and what belongs to the limit. */
export function UsageAlertsPrincipal({
  aemData,
  locale,
  deviceAddress,
  isReachable,
  isSyncing,
  state: { isLoaded, isOn, limit },
  puffTimes,
  dataSyncOverlayRef,
  onToggle,
  onEdit,
  onPreview,
  onShowAlertTypeOverlay,
}: UsageAlertsPrincipalProps) {
  const text = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  const words = useSpokenWords();
  const count = puffTimes.length;
  // The puff that reached the limit is the one at index limit - 1, so the times must be in
  // ascending order. With a limit of 40 it is puffTimes[39]; after 39 puffs that is undefined, and
  // the line with the time is not shown. The value is in seconds, hence the factor of 1000 where
  // it is formatted.
  const reachedAt = isOn && limit !== null ? puffTimes[limit - 1] : undefined;
  // Capped, so that the ring never shows more than the limit: 45 puffs against 40 read as 40 / 40
  // and fill the ring, and 25 puffs fill 62.5 percent. Without a limit the plain count is shown,
  // followed by '/ --'.
  const shown = limit === null ? count : Math.min(count, limit);
  // Serves as the visible name of the switch and as its spoken label.
  const toggleLabel = getAemRawCtaItemLabel(aemData.USAGE_ALERTS_BTN_DAILY);

  // The percentage is computed only when the alert is on and the limit is neither null nor 0,
  // which keeps a division by zero out of the ring. While the alert is off, both figures are
  // dashes and the ring is empty. The limit row opens the editor and shows a placeholder text
  // until a limit exists.
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {text('USAGE_ALERTS_TODAY_TITLE')}
      </Text>
      <Text style={styles.date}>{dateText(locale)}</Text>
      <View style={styles.count}>
        {isLoaded ? (
          <View style={(!isReachable || isSyncing) && trackerStyles.faded}>
            <CircularProgress
              size={RING}
              strokeWidth={6}
              strokeColor={colors.mint}
              percentage={isOn && limit ? (100 * shown) / limit : 0}
            >
              <Text style={styles.figure}>{isOn ? shown : '--'}</Text>
              <Text style={styles.limit}>{isOn ? `/ ${limit ?? '--'}` : '--'}</Text>
            </CircularProgress>
          </View>
        ) : (
          <ActivityIndicator size={ScaledValue(40)} color={colors.mint} aria-label={words.loading} />
        )}
      </View>
      <DataSyncingButton
        deviceAddress={deviceAddress}
        aemData={aemData}
        dataSyncOverlayRef={dataSyncOverlayRef}
      />
      {!isReachable && (
        <View style={styles.away}>
          <DeviceReconnectButton
            deviceAddress={deviceAddress}
            btnText={getAemRawCtaItemLabel(aemData.USAGE_ALERTS_BTN_RECONNECT)}
          />
          <View style={styles.reminder}>
            <QORIcon name="alert-circle" size={16} color={colors.white} />
            <Text style={styles.body}>{text('USAGE_ALERTS_CONNECTION_REMINDER')}</Text>
          </View>
        </View>
      )}
      {reachedAt !== undefined && (
        <Text style={styles.reached}>
          {text('USAGE_ALERTS_TIME_REACHED')}{' '}
          <Text style={styles.time}>{timeText(reachedAt * 1000, locale)}</Text>
        </Text>
      )}
      {isLoaded && (
        <Card style={[styles.card, !isReachable && styles.still]}>
          <View style={styles.block}>
            <View style={styles.row}>
              <Text style={styles.name}>{toggleLabel}</Text>
              <DeviceSwitch
                isOn={isOn}
                isDisabled={!isReachable}
                onSwitch={onToggle}
                accessibilityLabel={toggleLabel}
              />
            </View>
            <Text style={styles.body}>{text('USAGE_ALERTS_DAILY_BODY')}</Text>
          </View>
          {isOn && (
            <TouchableOnce
              onPress={() => onEdit()}
              disabled={!isReachable}
              style={[styles.block, styles.row]}
            >
              <Text style={styles.name}>
                {limit === null
                  ? text('USAGE_ALERTS_PUFF_COUNT_PLACEHOLDER')
                  : getAemRawTextLabelWithPlaceholders(
                      formFor(limit, singulars.puffADay(), aemData.USAGE_ALERTS_PUFF_COUNT),
                      limit,
                    )}
              </Text>
              <QORIcon name="edit" size={18} color={colors.grey} />
            </TouchableOnce>
          )}
          {isOn && (
            <View style={styles.block}>
              <AlertActions
                previewLabel={text('USAGE_ALERTS_PREVIEW')}
                settingsLabel={getAemRawHeaderLabel(aemData.USAGE_ALERTS_DAILY_ALERT_SETTING_TITLE)}
                onPreview={onPreview}
                onSettings={onShowAlertTypeOverlay}
              />
            </View>
          )}
        </Card>
      )}
    </ScrollView>
  );
}

/**
 * Day and month are formatted apart from the year so that a dot ending the month's text in some
 * locales can be cut off before the year is added. The pattern matches a dot at the very end only,
 * so one after the day would stay.
 */
function dateText(locale: string): string {
  // The locale is set on this one moment object, so dates elsewhere in the app are not affected.
  const today = moment().locale(locale);
  return today.format('DD MMMM').replace(/\.$/, '') + today.format(' YYYY');
}

/**
 * The size of the ring and also the height of the box around it, so the page does not jump when
 * the smaller spinner gives way to the ring. It has to stand above the styles, which read it while
 * the module loads.
 */
const RING = ScaledValue(178);

/**
 * The still style does more than dim: with pointerEvents off it blocks touches on the whole card.
 * The preview and settings actions depend on that, as they are given no disabled flag of their
 * own, unlike the switch and the limit row.
 */
const styles = StyleSheet.create({
  content: { paddingTop: ScaledValue(24), paddingHorizontal: 24, paddingBottom: 40 },
  title: { ...figure(22), textAlign: 'center' },
  date: { ...capitals(12, '#b5b5b5'), marginTop: 4, textAlign: 'center' },
  count: { height: RING, alignItems: 'center', justifyContent: 'center', marginVertical: ScaledValue(20) },
  figure: figure(46),
  limit: capitals(14, '#b5b5b5'),
  away: { rowGap: 14, marginBottom: 8 },
  reminder: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', columnGap: 10 },
  body: {
    flexShrink: 1,
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(19),
    color: colors.lightGrey,
  },
  reached: { ...capitals(13), textAlign: 'center', marginBottom: 8 },
  time: { color: colors.warmYellow },
  card: { marginTop: 12 },
  still: { opacity: 0.4, pointerEvents: 'none' },
  block: { padding: 16, rowGap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: 14 },
  name: {
    flex: 1,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(15),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
});
