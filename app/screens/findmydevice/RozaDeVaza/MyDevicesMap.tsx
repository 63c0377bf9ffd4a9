/*
 * Fills the card for one device: badges and name, then either a ring button or the time and
 * address it was last seen at, depending on useReachable. A press goes through ask, which sends
 * the command with ring and shows a refusal when the answer is an error. Whether the button starts
 * or stops is read from isAlerting in the device record, not remembered from the press. The
 * exported ring touches no state of the card, so it can be called without one.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { setFindVapeConfig } from '#app/device/sdk/deviceAlerts';
import { DeviceProfiles } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { isNullOrWhiteSpace } from '#app/foundation/text';
import { answerInTime } from '#app/screens/controls/device/answers';
import { Refusal, useRefusal } from '#app/screens/controls/device/Refusal';
import { DeviceBatteryLevelBadge } from '#app/screens/home/devices/DeviceBatteryLevelBadge';
import { useReachable } from '#app/screens/home/devices/useReachable';
import { DeviceConnectionStatusBadge } from '#app/screens/pairing/DeviceConnectionStatusBadge';
import { capitals, figure } from '#app/screens/tracking/trackerLooks';
import { useToday } from '#app/screens/tracking/UsageTracker/useNextDay';
import { useDateLocale } from '#app/screens/tracking/useDateLocale';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { setUserSettings } from '#app/services/backend/iot';
import { touchPause } from '#platform/touchPause';
import { lastSeenText } from './lastSeen';

/**
 * Goes out as the last argument when ringing starts; a stop sends 1 in its place.
 */
const RING_SECONDS = 60;
/**
 * The lowest battery level that still gets the button: 10 passes, 9 does not.
 */
const LOWEST_LEVEL = 10;

/** Makes a device ring, or ends it. */
export const ring = ({ type, deviceAddress }: DeviceRecord, isOn: boolean) =>
  answerInTime(() =>
    setFindVapeConfig(type ?? DeviceProfiles.ZARQ_2_PLUS, deviceAddress, isOn, isOn ? RING_SECONDS : 1),
  );

type MyDevicesMapProps = {
  /**
   * Undefined leaves the card standing, but empty.
   */
  device?: DeviceRecord;
  /**
   * Holds back the time and address in LastSeen; ringing does not depend on it.
   */
  locationEnabled: boolean;
  aemData: AemData;
  onStartPing: () => void;
};

/** What is known of the device on the map: one within reach can be made to ring. */
export function MyDevicesMap({ device, locationEnabled, aemData, onStartPing }: MyDevicesMapProps) {
  // Called ahead of the check for a device, because hooks must run in the same order on every
  // render.
  const isReachable = useReachable(device);
  const text = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  return (
    <View style={styles.card}>
      {device && (
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.badges}>
            <DeviceConnectionStatusBadge deviceAddress={device.deviceAddress} aemData={aemData} />
            <DeviceBatteryLevelBadge deviceAddress={device.deviceAddress} />
          </View>
          <Text role="heading" aria-level={2} numberOfLines={1} style={styles.name}>
            {device.deviceName || ' '}
          </Text>
          {isReachable ? (
            <Nearby key={device.deviceAddress} device={device} aemData={aemData} onStartPing={onStartPing} />
          ) : (
            <LastSeen device={device} locationEnabled={locationEnabled} aemData={aemData} />
          )}
          <Text style={styles.disclaimer}>{text('FMV_DISCLAIMER')}</Text>
        </ScrollView>
      )}
    </View>
  );
}

type NearbyProps = { device: DeviceRecord; aemData: AemData; onStartPing: () => void };

/**
 * MyDevicesMap keys this by address, so another device gets a fresh instance: a refusal or a
 * request still waiting for the earlier one does not carry over to it.
 */
function Nearby({ device, aemData, onStartPing }: NearbyProps) {
  const refusal = useRefusal();
  const [isAsking, setIsAsking] = useState(false);
  // A ref changes at once, while isAsking shows only in the next render. A second press that comes
  // in between is stopped by this.
  const isUnderWay = useRef(false);
  // A record without isAlerting counts as silent, so the button then offers to start.
  const isRinging = device.isAlerting === true;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another button stands where the pressed one was.
  useEffect(() => touchPause.begin(), [isRinging]);

  // Sends one command at a time and keeps the button loading until the answer is in. It does not
  // switch the button itself: that happens when isAlerting changes in the record.
  const ask = async (isOn: boolean) => {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    setIsAsking(true);
    refusal.forget();
    // Comes before the command, so the map is already held and centred while the device is being
    // asked.
    if (isOn) onStartPing();
    new AnalyticsHelper().logFirebaseEventClick(isOn ? 'ping' : 'stop_pinging');
    // Not awaited, so the ring does not wait for the setting to be stored. A stop leaves the
    // setting alone.
    if (isOn) void setUserSettings({ settingName: 'roza_de_vaza_feature_ping', value: true });
    const [, error] = await ring(device, isOn);
    if (error) refusal.tell();
    // Both have to be released: with the ref still set the next press would be ignored, and with
    // the state still set the button would go on loading.
    isUnderWay.current = false;
    setIsAsking(false);
  };

  // A missing level is taken as 10, and 10 < 10 is false, so an unknown battery keeps the button.
  // This return has to stay below the hooks.
  if ((device.level ?? LOWEST_LEVEL) < LOWEST_LEVEL) {
    return (
      <View style={styles.facts}>
        <Text style={styles.title}>{getAemRawTextLabel(aemData.FMV_PING_NOT_AVAILABLE)}</Text>
        <Text style={styles.text}>{getAemRawTextLabel(aemData.FMV_DUE_LOW_BATTERY_LEVEL)}</Text>
      </View>
    );
  }
  return (
    <View style={styles.button}>
      <QeloButton
        buttonType={isRinging ? QeloButtonTypes.Secondary : QeloButtonTypes.Primary}
        loading={isAsking}
        onPress={() => void ask(!isRinging)}
      >
        {getAemRawCtaItemLabel(aemData[isRinging ? 'FMV_BTN_FOUND' : 'FMV_BTN_PING'])}
      </QeloButton>
      <Refusal isShown={refusal.isShown} style={styles.refusal} />
    </View>
  );
}

type LastSeenProps = { device: DeviceRecord; locationEnabled: boolean; aemData: AemData };

/**
 * The two texts fall back separately: a known time can stand above the hint to connect when no
 * address was found. Without locationEnabled both fall back, even if the record holds a time and
 * an address.
 */
function LastSeen({ device: { location, decodedAddress }, locationEnabled, aemData }: LastSeenProps) {
  const locale = useDateLocale();
  // Decides in lastSeenText whether the prefix or a date comes before the time.
  const today = useToday();
  const text = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);
  return (
    <View style={styles.facts}>
      <Text style={styles.title}>{text('FMV_LABEL_LAST_SYNC')}</Text>
      <Text style={styles.time}>
        {locationEnabled && location?.timestamp
          ? lastSeenText(location.timestamp, text('FMV_TODAY_AT'), locale, today)
          : text('FMV_UNAVAILABLE')}
      </Text>
      <Text style={styles.text}>
        {locationEnabled && !isNullOrWhiteSpace(decodedAddress) ? decodedAddress : text('FMV_CONNECT_BLE')}
      </Text>
    </View>
  );
}

/**
 * The content grows to the height of the card, so the automatic top margin pushes the disclaimer
 * to the bottom; longer content scrolls. The refusal is placed absolutely above the button and so
 * does not shift it.
 */
const styles = StyleSheet.create({
  card: {
    height: ScaledValue(300),
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    borderTopWidth: 1,
    borderTopColor: 'rgba(255, 255, 255, 0.14)',
    backgroundColor: colors.xoltBlack,
    boxShadow: '0 -6px 20px rgba(0, 0, 0, 0.35)',
  },
  content: { flexGrow: 1, paddingTop: 16, paddingHorizontal: 26, paddingBottom: ScaledValue(20) },
  badges: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { ...figure(24), marginTop: ScaledValue(10) },
  button: { marginTop: ScaledValue(24), marginBottom: ScaledValue(16) },
  refusal: { position: 'absolute', bottom: '115%', left: 0, right: 0 },
  facts: { rowGap: ScaledValue(5), marginTop: ScaledValue(14), marginBottom: ScaledValue(12) },
  title: capitals(12, '#b5b5b5'),
  time: { ...figure(20), textTransform: 'uppercase' },
  text: {
    fontFamily: fontFamilies.MontserratMedium,
    fontSize: ScaledFont(14),
    lineHeight: ScaledLine(20),
    color: colors.white,
  },
  disclaimer: {
    marginTop: 'auto',
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(11),
    lineHeight: ScaledLine(15),
    color: '#b5b5b5',
  },
});
