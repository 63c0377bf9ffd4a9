/*
 * Lets the user set the device's power by slider, preset chip or pod recommendation, and shows
 * what the choice means. All three change the level held by useCloudPower, and from that one level
 * come the number, the glow, the active chip and the descriptions. A completed choice passes
 * through finish, which first asks about the battery saver if that is active. Autotune takes a
 * separate path through its own sheet. A failure on either path shows the same refusal message.
 */
import { useEffect, useMemo, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AemData, ContentKey } from '#app/content/aemData';
import { getPodFlavourInfoFromSku } from '#app/content/flavours';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { appear } from '#app/design/motion/motion';
import { colors, fontFamilies } from '#app/design/tokens';
import { useCurrentTheme } from '#app/design/useCurrentTheme';
import { getCloudConfigByTenant } from '#app/device/cloudPresets';
import { setAutotune } from '#app/device/sdk/deviceSettings';
import { DeviceProfiles } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { type Market, supportedDevice } from '#app/foundation/tenant';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { setUserSettings } from '#app/services/backend/iot';
import { CRMEnrichmentKeys } from '#app/services/crm/crmEnrichmentKeys';
import { getHashedSerialNumber } from '#app/services/crm/deviceReports';
import { BatterySaverOverlay, type BatterySaverOverlayHandle } from '../battery/BatterySaverOverlay';
import { isSaverActive } from '../battery/saving';
import { answerInTime } from '../device/answers';
import { Refusal, useRefusal } from '../device/Refusal';
import { waiting } from '../device/waiting';
import { AutotuneOverlay, type AutotuneOverlayHandle } from './AutotuneOverlay';
import { CloudControlPodWidget } from './CloudControlPodWidget';
import { CloudControlPreset } from './CloudControlPreset';
import { CloudControlSlider } from './CloudControlSlider';
import { CloudGlow } from './CloudGlow';
import { descriptionOf, modeOf, wattsOf } from './presets';
import { useCloudPower } from './useCloudPower';

/**
 * Listed from strong to mild, so the chips run in the same direction as the slider beside them.
 * Modes index the cloud config and labels index aemData, so both must keep the exact spelling used
 * there.
 */
const chips = [
  { mode: 'BOLD', label: 'CLOUD_CONTROL_MAX_LEVEL_LABEL', analyticsValue: 'high', cloud: 3 },
  { mode: 'BALANCED', label: 'CLOUD_CONTROL_MEDIOUM_LEVEL_LABEL', analyticsValue: 'medium', cloud: 2 },
  { mode: 'SMOOTH', label: 'CLOUD_CONTROL_MIN_LEVEL_LABEL', analyticsValue: 'low', cloud: 1 },
] as const;

/**
 * Each pair holds the content key of a row's label and the property of the description that gives
 * its value.
 */
const descriptions = [
  ['CLOUD_CONTROL_SIZE_LABEL', 'cloudSize'],
  ['CLOUD_CONTROL_FLAV_EXP_LABEL', 'flavourExperience'],
  ['CLOUD_CONTROL_BATT_USAGE_LABEL', 'batteryUsage'],
] as const;

const appearing = appear(150);

/**
 * Chips report high, medium or low and the pod reports its watts. Slider moves do not come through
 * here.
 */
const logPowerLevel = (value: string) =>
  new AnalyticsHelper().logFirebaseEventFormChanged('power_level', value);

type PowerPanelProps = { device: DeviceRecord; aemData: AemData; tenant: Market };

export function PowerPanel({ device, aemData, tenant }: PowerPanelProps) {
  // A record without a type is treated as this model, for the presets, the market check and the
  // descriptions alike.
  const { type = DeviceProfiles.ZARQ_2_PLUS, podData } = device;
  const { feature } = useCurrentTheme();
  // A theme may leave these colours out; the mint pair then takes their place.
  const { primary = colors.mint, secondary = colors.darkMint } = feature?.CLOUD_CONTROL ?? {};
  const config = useMemo(() => getCloudConfigByTenant(type), [type]);
  const refusal = useRefusal();
  // The level is split off because the whole panel draws from it; power keeps the actions and the
  // waiting state. The hook gets refusal.tell, so it can report a failure by itself.
  const { level, ...power } = useCloudPower(device, config.LOWPOWER.value, refusal.tell);
  const autotune = useRef<AutotuneOverlayHandle>(null);
  const saver = useRef<BatterySaverOverlayHandle>(null);
  // Empty when the market does not offer this device. The slider then gets no minimum from here
  // and the effect below records nothing.
  const offered = supportedDevice(type, tenant);

  // Runs after the panel has been drawn, not when a chip is pressed.
  useEffect(() => {
    if (offered) void setUserSettings({ settingName: 'cloud_control_preset_used', value: true });
  }, [offered]);

  const flavour = getPodFlavourInfoFromSku(podData?.skuInformation);
  // Needs a flavour colour as well as a matching level, because the glow is built from that
  // colour.
  const isRecommended = flavour?.color && level === podData?.heatingPower;
  // Where a config gives LOWPOWER and SMOOTH the same value, that level counts as the smooth
  // preset and keeps its colour instead of turning grey.
  const isLowPower = level === config.LOWPOWER.value && level !== config.SMOOTH.value;
  // The order matters: a pod that recommends the low power level still glows in its flavour's
  // colour. The first colour of the pair also lights the slider and the active chip.
  const glow = isRecommended
    ? ([flavour.color, flavour.color] as [string, string])
    : isLowPower
      ? ([colors.grey, colors.grey] as const)
      : ([primary, secondary] as const);
  // The description holds content keys, not texts. A row whose text is missing shows a dash.
  const description = descriptionOf(modeOf(level, config), type, tenant);
  const watts = `${wattsOf(level)}w`;

  // Ends every kind of choice: a released drag, a key step, a chip or the pod's button. With the
  // saver active, the power is sent from the overlay's callback, so nothing goes to the device
  // before the user has agreed.
  const finish = () => {
    // A touch that changes nothing asks nothing.
    if (!power.hasChosen()) {
      // Also the overlay's onDismissed, so turning the question down ends the choice in the same
      // way as an empty touch.
      power.giveUp();
      return;
    }
    // Clears the message of an earlier failure before a new attempt, so that it cannot be taken
    // for the new answer.
    refusal.forget();
    if (isSaverActive(device)) saver.current?.show(() => void power.finish(false));
    else void power.finish();
  };
  // The press is logged even if the level is already set, but then nothing is sent. Otherwise
  // finish runs straight after power.choose, before a new render, so hasChosen has to answer from
  // current data rather than from rendered state.
  const choose = (next: number, reported: string) => {
    logPowerLevel(reported);
    if (next === level) return;
    power.choose(next);
    finish();
  };

  // Given to the autotune sheet, whose button shows loading until this completes. The final save
  // is not awaited, so a slow backend does not hold up the sheet.
  const toggleAutotune = async (optin: boolean) => {
    refusal.forget();
    const [, error] = await answerInTime(() => setAutotune(device.deviceAddress, optin));
    // Closes the sheet after success and failure alike, which leaves the refusal at the bottom of
    // the panel uncovered.
    autotune.current?.hide();
    // Returning here keeps a choice that the device did not accept out of the user's stored
    // settings.
    if (error) return refusal.tell();
    // The setting is stored with the hashed serial number, so the plain one is not part of the
    // saved value.
    const serialNumber = await getHashedSerialNumber(device.serialNumber);
    const settingName = CRMEnrichmentKeys.AUTOTUNE_FEATURE_OPT_IN;
    void setUserSettings({ settingName, value: { serialNumber, optin } }, true);
  };

  return (
    <View style={[styles.panel, appearing]}>
      <CloudGlow level={level} colors={glow} />
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <Text style={[styles.power, power.isWaiting && waiting]} aria-live="polite">
          {wattsOf(level)}
          <Text style={styles.unit}>w</Text>
        </Text>
        <View style={styles.controls}>
          <CloudControlSlider
            cloudConfig={config}
            minWattage={offered?.cloudControl?.min}
            level={level}
            glow={glow[0]}
            onMove={power.choose}
            onComplete={finish}
            accessibilityLabel={getAemRawHeaderLabel(aemData.CLOUD_CONTROL_HEADER)}
            accessibilityValue={watts}
          />
          <View role="radiogroup" style={styles.chips}>
            {chips.map(({ mode, label, analyticsValue, cloud }) => (
              <CloudControlPreset
                key={mode}
                cloud={cloud}
                color={glow[0]}
                isActive={level === config[mode].value}
                presetLabel={getAemRawTextLabel(aemData[label])}
                onClickPreset={() => choose(config[mode].value, analyticsValue)}
              />
            ))}
          </View>
        </View>
        {podData && flavour && (
          <CloudControlPodWidget
            data={podData}
            flavour={flavour}
            aemData={aemData}
            currentWattage={level}
            onSetRecommendedWattage={(next) => choose(next, `${wattsOf(next)}W`)}
            onClickAutotune={() => autotune.current?.show(Boolean(device.autotuneOn))}
          />
        )}
        <View style={styles.descriptions}>
          {descriptions.map(([label, property]) => (
            <View key={property} style={styles.description}>
              <Text style={styles.label}>{getAemRawTextLabel(aemData[label])}</Text>
              <Text style={styles.value}>
                {getAemRawTextLabel(aemData[description[property] as ContentKey], '-')}
              </Text>
            </View>
          ))}
        </View>
      </ScrollView>
      <Refusal isShown={refusal.isShown} style={styles.refusal} />
      <AutotuneOverlay ref={autotune} aemData={aemData} onToggleAutotune={toggleAutotune} />
      <BatterySaverOverlay
        ref={saver}
        currentDevice={device}
        labelHeader={getAemRawHeaderLabel(aemData.CLOUD_CONTROL_BATTERY_SAVER_HEADER)}
        labelFirstLine={getAemRawTextLabel(aemData.CLOUD_CONTROL_BATTERY_SAVER_ON_CONTENT)}
        labelSecondLine={getAemRawTextLabel(aemData.CLOUD_CONTROL_BATTERY_SAVER_ON_SUBCONTENT)}
        labelBtnOk={getAemRawCtaItemLabel(aemData.CLOUD_CONTROL_BATTERY_SAVER_BTN_DISABLE)}
        labelBtnCancel={getAemRawCtaItemLabel(aemData.CLOUD_CONTROL_BATTERY_SAVER_BTN_CANCEL)}
        onDisable={() => saver.current?.hide()}
        onDismissed={power.giveUp}
      />
    </View>
  );
}

/**
 * Tabular digits share one width, which keeps the large number from jumping during a drag. The
 * refusal is positioned absolutely, so it appears over the content without pushing it.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, overflow: 'hidden' },
  content: {
    flexGrow: 1,
    justifyContent: 'space-evenly',
    rowGap: 14,
    paddingHorizontal: 26,
    paddingTop: 4,
    paddingBottom: 20,
  },
  power: {
    fontFamily: fontFamilies.MontserratLight,
    fontSize: 64,
    lineHeight: 70,
    letterSpacing: -2,
    color: colors.white,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
  unit: { fontSize: 34, color: 'rgba(255, 255, 255, 0.7)' },
  controls: { flexDirection: 'row', justifyContent: 'center', columnGap: 32 },
  chips: { justifyContent: 'space-between' },
  descriptions: {
    paddingVertical: 8,
    paddingHorizontal: 18,
    borderRadius: 14,
    backgroundColor: 'rgba(20, 20, 18, 0.72)',
  },
  description: {
    minHeight: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  label: {
    fontFamily: fontFamilies.MontserratMedium,
    fontSize: 13,
    lineHeight: 18,
    color: 'rgba(255, 255, 255, 0.75)',
  },
  value: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: 13,
    lineHeight: 18,
    letterSpacing: 0.5,
    color: colors.white,
    textTransform: 'uppercase',
  },
  refusal: { position: 'absolute', bottom: 20, left: 20, right: 20 },
});
