/*
 * Lays out the light, haptic and sound settings of one device, leaving out those that its model
 * does not support. Each setting pairs a level from the device record with a save function from
 * useSavedLevel, which shows the choice, writes it to the device and reports to the shared loader.
 * The controls hold no device logic: they receive the level and hand the chosen one to that save
 * function. An unreachable device keeps its controls on the page, but disabled.
 */
import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import type { CustomLoaderHandle } from '#app/design/feedback/CustomLoader';
import { ScaledValue } from '#app/design/tokens';
import { setBuzzLevel, setHapticLevel, setLedLevel } from '#app/device/sdk/deviceSettings';
import { DeviceProfiles, HapticLevel, VapingServices } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { isSupportedVapingService } from '#app/foundation/tenant';
import { DeviceSettingsSectionTitle } from '../rows/DeviceSettingsSectionTitle';
import { DeviceSettingsSlider } from './DeviceSettingsSlider';
import { HapticButtons } from './HapticButtons';
import { useSavedLevel } from './useSavedLevel';

type DeviceSettingsWidgetsProps = {
  aemData: AemData;
  device: DeviceRecord;
  isReachable: boolean;
  loaderRef: RefObject<CustomLoaderHandle | null>;
};

/**
 * Stands in for a light or sound level that the record lacks; a stored 0 is kept, since ??
 * replaces only null and undefined.
 */
const FIRST_LEVEL = 20;

/** How bright, strong and loud the device is, as far as its model lets anybody choose. */
export function DeviceSettingsWidgets({
  aemData,
  device,
  isReachable,
  loaderRef,
}: DeviceSettingsWidgetsProps) {
  // A record without a type counts as this model, both for what is offered and for the LED write.
  const { deviceAddress, type = DeviceProfiles.ZARQ_2_PLUS } = device;
  // Decides the light setting's title, analytics name, service and lowest level, 25 instead of 5,
  // and whether haptic and sound can appear at all.
  const isPelora = type === DeviceProfiles.PELORA;
  const offers = (service: keyof typeof VapingServices) =>
    isSupportedVapingService(VapingServices[service], type);

  // The three hooks run for every model, because React needs the same hooks in each render. A
  // setting that is not drawn costs no write, as writing starts in its save function.
  const [light, saveLight] = useSavedLevel(
    device.ledLevel ?? FIRST_LEVEL,
    isPelora ? 'screen_brightness' : 'led_brightness',
    loaderRef,
    (level) => setLedLevel(deviceAddress, level, type),
  );
  // Typed as a plain number because HapticButtons hands back a number, not a member of the enum.
  const [haptic, saveHaptic] = useSavedLevel<number>(
    device.hapticLevel ?? HapticLevel.Medium,
    'haptic_intensity',
    loaderRef,
    (level) => setHapticLevel(deviceAddress, level),
  );
  const [sound, saveSound] = useSavedLevel(
    device.buzzLevel ?? FIRST_LEVEL,
    'sound_volume',
    loaderRef,
    (level) => setBuzzLevel(deviceAddress, level),
  );

  const lightTitle = getAemRawTextLabel(
    isPelora ? aemData.DEVICE_SETT_BRIGHTNESS : aemData.DEVICE_SETT_LED_BRIGHTNESS,
  );
  const hapticTitle = getAemRawTextLabel(aemData.DEVICE_SETT_HAPTIC_ALERTS);
  const soundTitle = getAemRawTextLabel(aemData.DEVICE_SETT_SOUND_ALERT);

  // Light needs only the matching service; haptic and sound need the Pelora type as well.
  return (
    <>
      {offers(isPelora ? 'ScreenBrightness' : 'LedBrightness') && (
        <View style={styles.section}>
          <DeviceSettingsSectionTitle titleText={lightTitle} />
          <DeviceSettingsSlider
            sliderValue={light}
            minValue={isPelora ? 25 : 5}
            onSlidingComplete={saveLight}
            isDisabled={!isReachable}
            leftIcon="brightness-low"
            rightIcon="brightness-high"
            accessibilityLabel={lightTitle}
          />
        </View>
      )}
      {isPelora && offers('HapticIntensity') && (
        <View style={styles.section}>
          <DeviceSettingsSectionTitle titleText={hapticTitle} />
          <HapticButtons
            aemData={aemData}
            level={haptic}
            isDisabled={!isReachable}
            onPress={saveHaptic}
            accessibilityLabel={hapticTitle}
          />
        </View>
      )}
      {isPelora && offers('SoundVolume') && (
        <View style={styles.section}>
          <DeviceSettingsSectionTitle titleText={soundTitle} />
          <DeviceSettingsSlider
            sliderValue={sound}
            onSlidingComplete={saveSound}
            isDisabled={!isReachable}
            leftIcon="volume-low"
            rightIcon="volume-high"
            accessibilityLabel={soundTitle}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ section: { rowGap: ScaledValue(10) } });
