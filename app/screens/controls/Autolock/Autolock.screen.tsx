/*
 * Shows the auto-lock switch and its delay for one device, and keeps both in line with what the
 * device accepted. On mount the kept setting is read, shown and sent to the device again; isBusy
 * holds the controls shut until that has ended. The switch changes on the screen only after the
 * device took it, whereas a new delay is shown at once and taken back if refused. Both paths go
 * through the functions of autoLock and report a failure with the same refusal message.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { Card } from '#app/design/chrome/Card';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { colors, fontFamilies } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { DeviceSwitch } from '../device/DeviceSwitch';
import { Refusal, useRefusal } from '../device/Refusal';
import { AutoLockOverlay } from './AutoLockOverlay';
import { changeDelay, changeEnabled, type Delay, minutesOf, readKept, SHORTEST, send } from './autoLock';

const analytics = new AnalyticsHelper();

/** Whether a device locks itself once it is left by its phone, and how soon. */
export function Autolock({ componentId, aemData, deviceAddress }: ScreenProps & { deviceAddress: string }) {
  const device = useDevice(deviceAddress);
  const [isOn, setIsOn] = useState(false);
  // A placeholder of 0 h 1 min until the kept delay has been read.
  const [delay, setDelay] = useState(SHORTEST);
  // Starts as true so that nothing can be switched before the kept setting is known. Without a
  // device the effect returns early and this stays true.
  const [isBusy, setIsBusy] = useState(true);
  const sheet = useRef<BottomSliderHandle>(null);
  const refusal = useRefusal();

  useNavigationAppear(componentId, { onAppear: splash.hide });

  // biome-ignore lint/correctness/useExhaustiveDependencies: what is kept is read once.
  useEffect(() => {
    if (!device) return;
    const restore = async () => {
      const kept = await readKept(device);
      // Shown before the sending starts, so the kept choice is on the screen even if the device
      // does not answer. The outcome of send is not looked at here, and no refusal is told for it.
      setIsOn(kept.isOn);
      setDelay(kept.delay);
      await send(device, kept);
    };
    // allSettled also fulfils when the reading or sending throws, so the controls open either way
    // and no rejection is left unhandled.
    void Promise.allSettled([restore()]).then(() => setIsBusy(false));
  }, []);

  const close = () => {
    analytics.logFirebaseEventClick(Events.CLOSE);
    void Navigation.dismissModal(componentId);
  };
  const showTutorial = () => {
    const props = { deviceAddress, type: 'slide' };
    pushStackScreen(componentId, Screens.Autolock_Tutorial, undefined, props);
  };

  // Resolves to whether the device took the change, which DeviceSwitch gets as its answer. The
  // delay goes along because switching on sends it ahead of the switch itself; switching off sends
  // the switch alone.
  const switchLock = async (wanted: boolean) => {
    refusal.forget();
    // A missing device counts as a refusal, just like one that does not take the change.
    const isDone = device !== null && (await changeEnabled(device, { isOn: wanted, delay }));
    if (isDone) {
      analytics.logFirebaseEventFormChanged(Events.AUTOLOCK_ENABLED, wanted);
      setIsOn(wanted);
    } else refusal.tell();
    return isDone;
  };

  const openSheet = () => {
    analytics.logFirebaseEventClick(Events.SET_TIMER);
    analytics.logFirebaseEventScreenView(Events.AUTOLOCK_TIMER);
    sheet.current?.show();
  };

  // Called by the sheet, which closes without waiting, so the new delay has to be on the card
  // already while the device is asked.
  const saveDelay = async (wanted: Delay) => {
    if (!device) return;
    refusal.forget();
    // Held back for the way back: if 0 h 5 min was in force and 2 h 0 min is refused, the card
    // returns to 0 h 5 min.
    const before = delay;
    setDelay(wanted);
    setIsBusy(true);
    // isOn is passed on because changeDelay sends the switch state once more after the delay.
    const isDone = await changeDelay(device, wanted, isOn);
    setIsBusy(false);
    if (isDone) {
      analytics.logFirebaseEventClick(Events.CONFIRM_AUTOLOCK_TIMER);
      // Logged as one number of minutes: 1 h 30 min becomes 90.
      analytics.logFirebaseEventFormChanged(Events.AUTOLOCK_TIMER_VALUE, minutesOf(wanted));
    } else {
      setDelay(before);
      refusal.tell();
    }
  };

  const title = getAemRawTextLabel(aemData.LOCK_SETTINGS_AUTOLOCK);
  // Minutes are shown even when they are zero, hours only above zero: 45 minutes gives just the
  // minutes, 60 gives 1 hour and 0 minutes. The hours text ends in a space because the two are
  // simply joined.
  const minutes = `${delay.minutes} ${getAemRawTextLabel(aemData.LOCK_SETTINGS_ONE_MINS)}`;
  const hours =
    delay.hours > 0 ? `${delay.hours} ${getAemRawTextLabel(aemData.LOCK_SETTINGS_ONE_HOURS)} ` : '';
  // The delay can be changed only while the lock is on and no request is under way; otherwise the
  // row is dimmed and does not react.
  const isDelayOpen = isOn && !isBusy;

  return (
    <RectView dynamicTheme>
      <Header
        title={getAemRawHeaderLabel(aemData.LOCK_SETTINGS_HEADER)}
        leftIconPlay
        tutorialLabel={getAemRawHeaderLabel(aemData.LOCK_SETTINGS_TUTORIAL_HEADER)}
        onPressLeft={showTutorial}
        rightIconConfig={{ name: 'close' }}
        onPressRight={close}
      />
      <Card style={styles.card}>
        <View style={styles.part}>
          <View style={styles.row}>
            <Text style={styles.title}>{title}</Text>
            <DeviceSwitch isOn={isOn} isDisabled={isBusy} onSwitch={switchLock} accessibilityLabel={title} />
          </View>
          <Text style={styles.text}>{getAemRawTextLabel(aemData.LOCK_SETTINGS_BLUETOOTH_DISCONNECTED)}</Text>
        </View>
        <TouchableOnce
          onPress={openSheet}
          disabled={!isDelayOpen}
          style={[styles.part, styles.row, !isDelayOpen && styles.closed]}
        >
          <Text style={styles.title}>{getAemRawTextLabel(aemData.LOCK_SETTINGS_TIMER_INFO)}</Text>
          <View style={styles.value}>
            <Text style={styles.title}>{hours + minutes}</Text>
          </View>
        </TouchableOnce>
      </Card>
      <Refusal isShown={refusal.isShown} style={styles.refusal} />
      <AutoLockOverlay ref={sheet} delay={delay} onSave={saveDelay} aemData={aemData} />
    </RectView>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 20, marginTop: 24 },
  part: { padding: 20, rowGap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: 14 },
  closed: { opacity: 0.5 },
  title: {
    flexShrink: 1,
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 15,
    lineHeight: 20,
    color: colors.white,
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: 13,
    lineHeight: 19,
    color: colors.lightGrey,
  },
  value: {
    paddingVertical: 9,
    paddingHorizontal: 16,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: colors.darkGrey,
  },
  refusal: { marginTop: 16, marginHorizontal: 20 },
});
