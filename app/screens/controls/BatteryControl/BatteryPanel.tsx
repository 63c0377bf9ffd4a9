/*
 * Brings together low power mode, battery saver and low battery alert for one device. The hooks
 * useSaving and useLowBatteryAlert supply the values in force and the means to change them; the
 * cards and sheets only show these and call back. Nearly every change passes through make, which
 * shows a refusal or logs a success, and the slower ones also through run, whose isBusy blocks
 * touches on the scrolled content. Ending the saver can require an answer from the user, which a
 * promise carries from the notice sheet back to useSaving.
 */
import { useMemo, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CustomLoader } from '#app/design/feedback/CustomLoader';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { colors } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { getCloudConfigByTenant } from '#app/device/cloudPresets';
import { previewBatteryAlert } from '#app/device/sdk/deviceAlerts';
import { BATTERY_SAVER_PICKER_DATA, DeviceProfiles, LOW_BATTERY_PICKER_DATA } from '#app/foundation/devices';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import type { DeviceRecord } from '#app/foundation/store/records';
import { SupportedServices } from '#app/foundation/supportedServices';
import { isSupportedService } from '#app/foundation/tenant';
import { useReachable } from '#app/screens/home/devices/useReachable';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { setUserSettings } from '#app/services/backend/iot';
import { hasFirmwareUpdate } from '#app/services/devices/hasFirmwareUpdate';
import { runAfterInteractions } from '#platform/interactions';
import { useNavigationAppear } from '#platform/navigation';
import { BatterySaverOverlay, type BatterySaverOverlayHandle } from '../battery/BatterySaverOverlay';
import { LowBatteryAlertOverlay } from '../battery/LowBatteryAlertOverlay';
import { setAlertThreshold, setAlertType, switchAlert, warnsByItself } from '../battery/lowBatteryAlert';
import { SoundAlertOverlay, type SoundAlertOverlayHandle } from '../battery/SoundAlertOverlay';
import { useLowBatteryAlert } from '../battery/useLowBatteryAlert';
import { useSaving } from '../battery/useSaving';
import { Refusal, useRefusal } from '../device/Refusal';
import { useCover } from '../device/useCover';
import { AlertActions } from './AlertActions';
import { BatteryHead } from './BatteryHead';
import { SwitchCard, Title } from './SwitchCard';

/** Nobody has to look on until a silent device is given up. */
const letWork = () => undefined;

type BatteryPanelProps = {
  device: DeviceRecord;
  componentId: string;
  aemData: AemData;
};

const analytics = new AnalyticsHelper();
const logChange = (field: string, value: boolean | number) =>
  analytics.logFirebaseEventFormChanged(field, value);

export function BatteryPanel({ device, componentId, aemData }: BatteryPanelProps) {
  const { feature } = useCurrentTheme();
  const isReachable = useReachable(device);
  // Looked up again only when the type changes, so useSaving gets the same config from one render
  // to the next.
  const config = useMemo(() => getCloudConfigByTenant(device.type), [device.type]);
  const { alert, isKnown, load, change } = useLowBatteryAlert(device);
  const { loader, isBusy, run } = useCover();
  const refusal = useRefusal();
  const saverPicker = useRef<BottomSliderHandle>(null);
  const alertPicker = useRef<BottomSliderHandle>(null);
  const saverNotice = useRef<BatterySaverOverlayHandle>(null);
  const soundSheet = useRef<SoundAlertOverlayHandle>(null);
  // Holds the resolver of the question now open, so that the notice's onDismissed, which is wired
  // up in the markup below, can answer it with no.
  const answerSaver = useRef<(mayEnd: boolean) => void>(undefined);

  // Turns the notice sheet into a yes or no: the callback given to show answers true, a dismissal
  // answers false. A promise settles once, so whichever comes first counts and a dismissal that
  // follows a yes changes nothing.
  const askToEndSaver = () =>
    new Promise<boolean>((resolve) => {
      answerSaver.current = resolve;
      saverNotice.current?.show(() => resolve(true));
    });
  // The question is handed over instead of being asked here, so useSaving decides when it is
  // needed.
  const [saving, savingControl] = useSaving(device, config, askToEndSaver);

  // Runs when the screen appears. The saving state is refreshed at once; the alert settings and
  // the usage flag wait until running interactions such as the opening transition are over.
  useNavigationAppear(componentId, {
    onAppear: () => {
      void savingControl.refresh();
      runAfterInteractions(() => {
        void load();
        void setUserSettings({ settingName: 'batter_saver_used', value: true });
      });
    },
  });

  /** Reports what was done; what was not is said on the screen. */
  const make = async (work: Promise<boolean | null>, field?: string, value?: boolean | number) => {
    // The work is already running when it is passed in, but its result cannot arrive before this
    // line, so an old refusal is cleared and a new one is not lost.
    refusal.forget();
    const isDone = await work;
    // Three outcomes: true is done, false is refused and told, and null is neither, so it is not
    // told and not logged. The caller gets false for both of the last two.
    if (isDone === false) refusal.tell();
    // Compared with undefined because false and 0 are values worth logging: switching a feature
    // off logs false.
    if (isDone && field && value !== undefined) logChange(field, value);
    return isDone === true;
  };

  // The only switch here that does without run, so the panel stays open to touch while it works.
  const switchLowPower = (isOn: boolean) => make(savingControl.setLowPower(isOn), 'low_power_mode', isOn);
  const switchSaver = (isOn: boolean) =>
    make(
      run(() => savingControl.setSaver(isOn)),
      'battery_saver',
      isOn,
    );
  // The sheet closes after the attempt whether or not it succeeded; a refusal is then read on the
  // panel behind it. The order matters, since the sheet shows its loading state through isBusy
  // until the work has ended.
  const saveSaverThreshold = async (percent: number) => {
    const work = run(() => savingControl.setThreshold(percent));
    await make(work, 'battery_saver_threshold', percent);
    saverPicker.current?.hide();
    LastScreenHolder.resetToPrevious();
  };

  // Switching the alert on leads to the firmware upgrade screen instead when the device is in
  // reach and an update is waiting. Switching it off is never held up by an update.
  const changeAlert = async (isOn: boolean) => {
    if (isOn && isReachable && hasFirmwareUpdate(device.firmware)) {
      logChange('low_battery_alert', isOn);
      const props = { deviceAddress: device.deviceAddress, type: 'slide' };
      pushStackScreen(componentId, Screens.BatteryControl_FirmwareUpgrade, undefined, props);
      // Tells the switch that nothing was changed. No refusal is shown, because the user is taken
      // to another screen.
      return false;
    }
    // change wraps the request to the device, so that useLowBatteryAlert, which owns the shown
    // alert, learns of the result.
    return make(
      run(() => change(switchAlert(device, isOn))),
      'low_battery_alert',
      isOn,
    );
  };
  const saveAlertThreshold = async (percent: number) => {
    const work = run(() => change(setAlertThreshold(device, percent)));
    await make(work, 'low_battery_alert_threshold', percent);
    alertPicker.current?.hide();
  };
  // No field name is passed to make, so a new kind of alert is not logged as a change; a refusal
  // is still told.
  const saveAlertType = async (alertType: number) => {
    await make(run(() => change(setAlertType(device, alertType))));
    soundSheet.current?.hide();
  };

  // The name does double duty: battery_saver_threshold is logged as the click and
  // battery_saver_threshold_picker as the screen view.
  const openPicker = (name: string, picker: typeof saverPicker) => {
    analytics.logFirebaseEventClick(name);
    analytics.logFirebaseEventScreenView(`${name}_picker`);
    picker.current?.show();
  };
  const previewAlert = async () => {
    analytics.logFirebaseEventClick('low_battery_alert_preview');
    // The answer is a pair with the error in second place; only that is needed, since a successful
    // preview shows itself on the device.
    const [, error] = await previewBatteryAlert(device.deviceAddress);
    if (error) refusal.tell();
  };
  // The sheet is given the type in force at the time of opening, so it does not start from an
  // earlier choice.
  const openAlertSettings = () => {
    analytics.logFirebaseEventClick('low_battery_alert_settings');
    soundSheet.current?.show(alert.alertType);
  };

  // The saver card appears only for devices whose record carries all three saver values, with one
  // type exempt from that test. Comparing with undefined and null lets false and 0 pass: a saver
  // that is off, with threshold 0, is still reported.
  const reportsSaver =
    device.type === DeviceProfiles.PELORA ||
    [device.batterySavingEnabled, device.batterySavingOn, device.batterySavingThresholdValue].every(
      (value) => value !== undefined && value !== null,
    );
  // Themes without this entry fall back to mint.
  const ownPrimary = feature?.ROZA_DE_VAZA?.primary ?? colors.mint;
  // White in low power mode, the theme's colour otherwise. The gradient keeps the first seven
  // characters and appends 80, about half opacity: #11223344 becomes #11223380. The colour
  // therefore has to be in the six or eight digit hex form.
  const light = saving.isLowPower ? colors.white : ownPrimary;
  // The key is typed by aemData, so a misspelt label name fails to compile.
  const text = (key: keyof typeof aemData) => getAemRawTextLabel(aemData[key]);

  return (
    <View style={styles.panel}>
      <LinearGradient
        colors={[`${light.slice(0, 7)}80`, colors.xoltBlack, 'transparent']}
        useAngle
        angle={180}
        style={styles.light}
      />
      <ScrollView
        contentContainerStyle={[styles.content, isBusy && styles.still]}
        showsVerticalScrollIndicator={false}
      >
        <BatteryHead device={device} isReachable={isReachable} isLowPower={saving.isLowPower} />
        <Title>{text('BATT_PREF_LOW_POWER_MODE_TITLE')}</Title>
        <SwitchCard
          icon="battery-in-charge"
          title={text('BATT_PREF_LOW_POWER_MODE')}
          isOn={saving.isLowPower}
          onSwitch={switchLowPower}
        />
        {reportsSaver && isSupportedService(SupportedServices.BATTERY_SAVER) && (
          <SwitchCard
            title={text('BATT_PREF_BATTERY_SAVER_TITLE')}
            isOn={saving.isSaverOn}
            onSwitch={switchSaver}
            threshold={{
              label: text('BATT_PREF_BATTERY_SAVER_BODY'),
              percent: saving.threshold,
              // Opens with the threshold that useSaving holds, not with one kept by the card.
              onPress: () => openPicker('battery_saver_threshold', saverPicker),
            }}
          />
        )}
        <Title>{text('BATT_PREF_REMINDERS')}</Title>
        <SwitchCard
          title={text('BATT_PREF_LOW_BATTERY_ALERT_TITLE')}
          isOn={alert.isOn}
          isDisabled={!isKnown}
          onSwitch={changeAlert}
          threshold={{
            label: text('BATT_PREF_ALERT_FALLS_UNDER'),
            percent: alert.threshold,
            onPress: () => openPicker('low_battery_alert_threshold', alertPicker),
          }}
        >
          {alert.isOn && warnsByItself(device) && (
            <AlertActions
              previewLabel={text('BATT_PREF_PREVIEW_ALERT')}
              settingsLabel={getAemRawHeaderLabel(aemData.BATT_PREF_ALERT_SETTINGS_HEADER)}
              onPreview={previewAlert}
              onSettings={openAlertSettings}
            />
          )}
        </SwitchCard>
      </ScrollView>
      <Refusal isShown={refusal.isShown} style={styles.refusal} />
      <LowBatteryAlertOverlay
        ref={saverPicker}
        headerText={getAemRawHeaderLabel(aemData.BATT_PREF_BATTERY_SAVER_HEADER)}
        contentText={text('BATT_PREF_BATTERY_SAVER_SUBHEADER')}
        pickerData={BATTERY_SAVER_PICKER_DATA}
        value={saving.threshold}
        loading={isBusy}
        onSave={saveSaverThreshold}
        aemData={aemData}
      />
      <LowBatteryAlertOverlay
        ref={alertPicker}
        headerText={getAemRawHeaderLabel(aemData.BATT_PREF_LOW_BATTERY_ALERT_HEADER)}
        contentText={text(
          warnsByItself(device)
            ? 'BATT_PREF_ALERT_FALLS_UNDER_PANEL'
            : 'BATT_PREF_LOW_BATTERY_ALERT_SUBHEADER',
        )}
        pickerData={LOW_BATTERY_PICKER_DATA}
        value={alert.threshold}
        loading={isBusy}
        onSave={saveAlertThreshold}
        aemData={aemData}
      />
      <BatterySaverOverlay
        ref={saverNotice}
        currentDevice={device}
        labelHeader={getAemRawHeaderLabel(aemData.BATT_PREF_BATTERY_SAVER_HEADER)}
        labelFirstLine={text('BATT_PREF_BATTERY_SAVER_ON_CONTENT')}
        labelSecondLine={text('BATT_PREF_BATTERY_SAVER_ON_SUBCONTENT')}
        labelBtnOk={getAemRawCtaItemLabel(aemData.BATT_PREF_BATTERY_SAVER_BTN_DISABLE)}
        labelBtnCancel={getAemRawCtaItemLabel(aemData.BATT_PREF_BATTERY_SAVER_BTN_CANCEL)}
        onDisable={() => saverNotice.current?.hide()}
        onDismissed={() => answerSaver.current?.(false)}
      />
      <SoundAlertOverlay ref={soundSheet} aemData={aemData} loading={isBusy} onSave={saveAlertType} />
      <CustomLoader ref={loader} type="SAVING_LOAD" onClose={letWork} />
    </View>
  );
}

/**
 * The gradient and the refusal are positioned absolutely, so neither takes room from the scrolled
 * content. The style named still takes touches from that content while a change is under way.
 */
const styles = StyleSheet.create({
  panel: { flex: 1 },
  light: { position: 'absolute', top: 0, left: 0, right: 0, height: '70%', opacity: 0.5 },
  content: { paddingHorizontal: 20, paddingBottom: 28, rowGap: 12 },
  still: { pointerEvents: 'none' },
  refusal: { position: 'absolute', bottom: 20, left: 20, right: 20 },
});
