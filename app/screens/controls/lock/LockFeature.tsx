/*
 * Draws the lock slider on its own or beside a settings button, and turns a swipe into a lock
 * command. The swiped state is shown at once, ahead of the device's record, and stands until the
 * record's locked value changes, the command fails or the time runs out. In the last two cases the
 * record's state returns, and a notice appears if it is not what was wanted. The slider's free
 * side shows an icon for the opposite action, or says that the device locks itself.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { setLockInfo } from '#app/device/sdk/deviceSettings';
import { DeviceProfiles } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useDevice } from '#app/foundation/store/useDevice';
import { isSupportedVapingService } from '#app/foundation/tenant';
import { useReachable } from '#app/screens/home/devices/useReachable';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Refusal, useRefusal } from '../device/Refusal';
import { LockSlider } from './LockSlider';
import { KNOB, travelAlone, travelBesideSettings } from './lockTravel';
import { openLockSettings } from './openLockSettings';
import { useLocksItself } from './useLocksItself';

type LockFeatureProps = {
  deviceAddress: string | null;
  aemData: AemData;
};

/** A device that has not obeyed by then is shown as it is. */
const OBEYS_WITHIN_MS = 10_000;

/** Locks the device and unlocks it, by a swipe that no pocket makes. */
export function LockFeature({ deviceAddress, aemData }: LockFeatureProps) {
  // The key builds a fresh component for another address, which drops the pending swipe, its timer
  // and the notice.
  const device = useDevice(deviceAddress);
  // The control belongs to one device: what was asked of it never reaches another.
  return device ? <DeviceLock key={device.deviceAddress} device={device} aemData={aemData} /> : null;
}

function DeviceLock({ device, aemData }: { device: DeviceRecord; aemData: AemData }) {
  const { width } = useWindowDimensions();
  const isReachable = useReachable(device);
  const refusal = useRefusal();
  const [isLocked, isWaiting, swipe] = useLock(device, refusal);
  // Without a known type there is no settings button, although useLock still sends commands under
  // a default profile.
  const hasSettings = device.type !== undefined && isSupportedVapingService('LOCK_SETTINGS', device.type);
  // Shared by both layouts, which differ only in measures and in what lies on the free side.
  const slider = {
    isLocked,
    isWaiting,
    isDisabled: !isReachable,
    onSwipe: swipe,
    accessibilityLabel: getAemRawTextLabel(aemData.HOME_LOCKED),
  };
  // Placed absolutely above the row, so its coming and going moves nothing.
  const notice = <Refusal isShown={refusal.isShown} style={styles.notice} />;

  if (!hasSettings) {
    // The track's width goes to the slider by itself; the remaining measures are passed on
    // together as its travel.
    const { trackWidth, ...travel } = travelAlone(width);
    return (
      <View style={[styles.row, styles.alone, !isReachable && styles.away]}>
        <LockSlider
          {...slider}
          travel={travel}
          width={trackWidth}
          height={ScaledValue(60)}
          knobWidth={73}
          knobHeight={ScaledValue(49)}
          knobRadius={ScaledValue(25)}
        >
          <Destination isLocked={isLocked} />
        </LockSlider>
        {notice}
      </View>
    );
  }

  const { trackWidth, ...travel } = travelBesideSettings(width);
  // Slider and button are dimmed separately in this layout, so the notice keeps its full opacity.
  return (
    <View style={styles.row}>
      <View style={!isReachable && styles.away}>
        <LockSlider
          {...slider}
          travel={travel}
          width={trackWidth}
          height={79}
          knobWidth={KNOB}
          knobHeight={KNOB}
          knobRadius={KNOB / 2}
        >
          <AutomaticLock device={device} isLocked={isLocked} aemData={aemData} />
        </LockSlider>
      </View>
      <TouchableOnce
        onPress={() => openLockSettings(device.deviceAddress)}
        disabled={!isReachable}
        style={[styles.settings, !isReachable && styles.away]}
      >
        <QORIcon name="lock-outline" size={28} color={colors.white} />
        <Text style={styles.text}>{getAemRawTextLabel(aemData.HOME_LOCK_SETTINGS, 'AUTOLOCK')}</Text>
      </TouchableOnce>
      {notice}
    </View>
  );
}

/** The state that the device holds or was just asked for, and the way to ask. */
function useLock(
  device: DeviceRecord,
  refusal: ReturnType<typeof useRefusal>,
): [isLocked: boolean, isWaiting: boolean, ask: (locked: boolean) => void] {
  const { deviceAddress, type = DeviceProfiles.ZARQ_2_PLUS, locked = false } = device;
  // Null means that nothing is pending; true or false is the state asked for.
  const [asked, setAsked] = useState<boolean | null>(null);
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  // It has to be ?? and not ||: with locked true and asked false, the slider must already show
  // unlocked.
  const isLocked = asked ?? locked;

  // Dropping the asked state lets the record's value show through again. It also runs as an effect
  // when locked changes, which is how a swipe that was obeyed ends.
  const stopWaiting = () => {
    clearTimeout(waiting.current);
    setAsked(null);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever the device reports holds.
  useEffect(stopWaiting, [locked]);
  // Leaving the screen while waiting must not let the timer report a refusal later.
  useEffect(() => () => clearTimeout(waiting.current), []);
  // Follows the state shown, not the one confirmed: it logs once on mounting, once for a swipe
  // that is obeyed, and a second time when a refused swipe goes back.
  useEffect(() => {
    new AnalyticsHelper().logCustomEvent(Events.DEVICE_LOCK, { locked: String(isLocked) });
  }, [isLocked]);

  const latest = useRef(locked);
  // giveUp may run seconds after the render that made it, when its own locked is out of date; the
  // ref has the newest value.
  latest.current = locked;
  const ask = (wanted: boolean) => {
    // Nothing is marked as asked here, so the slider keeps the record's state and no timer starts.
    if (!device.connected) return;
    // Serves both the timer and the failing command. If the device has reached the wanted state by
    // then, no refusal is told.
    const giveUp = () => {
      stopWaiting();
      if (latest.current !== wanted) refusal.tell();
    };
    refusal.forget();
    // Otherwise the timer of an earlier swipe could end the wait for this one too early.
    clearTimeout(waiting.current);
    // Set before the command goes out, so the new position is shown without waiting for the
    // device.
    setAsked(wanted);
    waiting.current = setTimeout(giveUp, OBEYS_WITHIN_MS);
    // Only giveUp is handed over; success is read from the record and not from this call.
    setLockInfo(type, deviceAddress, wanted, undefined, giveUp);
  };
  return [isLocked, asked !== null, ask];
}

/**
 * While locked, the free side is at the left and shows the unlock icon; while unlocked, it is at
 * the right and shows the lock.
 */
const Destination = ({ isLocked }: { isLocked: boolean }) => (
  <View style={[styles.free, isLocked ? styles.atStart : styles.atEnd]}>
    <QORIcon name={isLocked ? 'unlock' : 'lock'} size={22} color={colors.grey} />
  </View>
);

type AutomaticLockProps = { device: DeviceRecord; isLocked: boolean; aemData: AemData };

/** Says so when the device locks itself; else shows where the knob would go. */
function AutomaticLock({ device, isLocked, aemData }: AutomaticLockProps) {
  // Mint stands in when the theme brings no primary colour.
  const { primary = colors.mint } = useCurrentTheme();
  if (!useLocksItself(device)) return <Destination isLocked={isLocked} />;
  return (
    <View style={[styles.border, { borderColor: isLocked ? '#79162B' : primary }]}>
      <View style={[styles.free, isLocked ? styles.atStart : styles.atEnd]}>
        <Text style={styles.text}>{getAemRawTextLabel(aemData.HOME_AUTO_LOCK)}</Text>
        <Text style={[styles.text, styles.quiet]}>{getAemRawTextLabel(aemData.HOME_AUTO_LOCK_ENABLED)}</Text>
      </View>
    </View>
  );
}

/**
 * The free side takes 55% of the track and is pinned to one end by atStart or atEnd. The notice's
 * bottom of 100% puts its lower edge at the top of the row, with 8 between them.
 */
const styles = StyleSheet.create({
  row: {
    height: 103,
    marginHorizontal: 26,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: 15,
    backgroundColor: '#1A1A18',
  },
  alone: { height: ScaledValue(76), paddingHorizontal: 8 },
  away: { opacity: 0.4 },
  notice: { position: 'absolute', bottom: '100%', left: 0, right: 0, marginBottom: 8 },
  settings: {
    width: 83,
    height: 83,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: 7,
    paddingHorizontal: 4,
    borderRadius: 12,
    backgroundColor: colors.charcoal,
  },
  free: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: '55%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  atStart: { left: 0 },
  atEnd: { right: 0 },
  border: { ...StyleSheet.absoluteFill, borderWidth: 2, borderRadius: 40 },
  text: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 11,
    lineHeight: 14,
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  quiet: { color: colors.grey },
});
