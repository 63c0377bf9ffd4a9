/*
 * Brings together the name, colour, widgets and background sync of a device, with a way on to the
 * advanced settings. The record is looked up in the store by address, and its reachability decides
 * which controls respond. Renaming and the advanced settings open as further screens, while the
 * sections on this one are handed a shared loader through a ref. When the screen appears again and
 * its device has gone in the meantime, it closes itself.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { CustomLoader, type CustomLoaderHandle, loaderType } from '#app/design/feedback/CustomLoader';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { QORIcon } from '#app/design/icons/QORIcon';
import { inUserLanguage } from '#app/design/texts/ownWords';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { useAppSelector } from '#app/foundation/store/store';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { useReachable } from '#app/screens/home/devices/useReachable';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { DeviceSettingsSectionTitle } from '../rows/DeviceSettingsSectionTitle';
import { DeviceColours } from './DeviceColours';
import { DeviceSettingsBgDataSync } from './DeviceSettingsBgDataSync';
import { DeviceSettingsWidgets } from './DeviceSettingsWidgets';

type DeviceSettingsProps = ScreenProps & {
  /**
   * The key to the record. The record itself is not passed in, so a change made on another screen
   * shows up here through the store.
   */
  deviceAddress: string;
  /** "pop" closes the screen with a cross, anything else with an arrow. */
  type?: string;
  /**
   * Decides how the screen is left, by dismissing a modal or by popping the stack, so it must
   * match the way the screen was opened. It is independent of type, which only picks the header
   * button.
   */
  isModal?: boolean;
};

/** What can be chosen about one paired device. */
export function DeviceSettings({
  componentId,
  tenant,
  aemData,
  deviceAddress,
  type,
  isModal,
}: DeviceSettingsProps) {
  const device = useDevice(deviceAddress);
  const isReachable = useReachable(device);
  // When the app state carries this flag, the sync section is left out altogether instead of being
  // shown disabled.
  const canSyncInBackground = !useAppSelector(({ app }) => app.isAndroid12orLess);
  // One loader serves the whole screen. The sections switch it through the ref, so no loading
  // state has to be kept here.
  const loader = useRef<CustomLoaderHandle>(null);

  // Keeps what the first render found, as no setter is taken. It tells a device that was removed
  // later from one that was unknown from the start; just the former makes the screen close.
  const [hadDevice] = useState(device !== null);

  const close = () => {
    if (isModal) void Navigation.dismissModal(componentId);
    else void Navigation.pop(componentId);
    // In React Native's back handling, true means that the press has been dealt with, so the
    // default action does not follow. The header has no use for the value.
    return true;
  };
  // The back key takes the same way out as the header button, so a modal is dismissed in both
  // cases and not popped.
  useBackKey(componentId, close);
  // The check for a removed device waits for the screen to appear and does not run as soon as the
  // record vanishes. Closing earlier would act on this screen while another still lies on top of
  // it.
  useNavigationAppear(componentId, {
    onAppear: () => {
      splash.hide();
      // It was removed on the screen above.
      if (hadDevice && !device) close();
    },
  });

  // Passing the address is enough: the rename screen looks up the record itself, and the new name
  // returns through the store.
  const rename = () => {
    logClick(Events.DEVICE_SETTINGS_NAME);
    pushStackScreen(componentId, Screens.DeviceNameEdit, undefined, { deviceAddress });
  };
  // Not tied to reachability, so the advanced settings open for a device that is away too. The
  // type is undefined if there is no record.
  const openAdvanced = () => {
    logClick(Events.DEVICE_ADVANCED_SETTINGS);
    pushStackScreen(componentId, Screens.DeviceAdvancedSettings, undefined, {
      deviceAddress,
      currentDeviceType: device?.type,
    });
  };

  // Both titles do double duty: this one is also the spoken label of the edit icon, and the colour
  // title that of the radio group.
  const nameTitle = getAemRawTextLabel(aemData.DEVICE_SETT_DEVICE_NAME);
  const colourTitle = getAemRawTextLabel(aemData.DEVICE_SETT_DEVICE_COLOUR);
  // What the colour, widget and sync sections have in common. The device is passed separately
  // because the widgets are drawn only when there is one, while the other two also accept null.
  const shared = { aemData, isReachable, loaderRef: loader };

  // The header gets exactly one of its two handlers, since passing both would offer two ways to
  // close. While the device is out of reach, the warning appears and the edit icon goes, but the
  // name and the colours stay visible.
  return (
    <RectView dynamicTheme>
      <Header
        title={getAemRawHeaderLabel(aemData.DEVICE_SETT_HEADER, ' ')}
        {...(type === 'pop' ? { onPressRight: close } : { onPressLeft: close })}
      />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        {!isReachable && (
          <InfoPrompt type={PromptTypes.Warning} useHTML={false}>
            {inUserLanguage('Connect your device to change its settings.')}
          </InfoPrompt>
        )}
        <View style={styles.section}>
          <DeviceSettingsSectionTitle titleText={nameTitle} />
          <View style={styles.nameRow}>
            <Text numberOfLines={1} style={styles.name}>
              {device?.deviceName}
            </Text>
            {isReachable && (
              <TouchableOnce onPress={rename} hitSlop={14} aria-label={nameTitle}>
                <QORIcon name="edit" size={ScaledValue(22)} color={colors.white} />
              </TouchableOnce>
            )}
          </View>
        </View>
        <View style={styles.section}>
          <DeviceSettingsSectionTitle titleText={colourTitle} />
          <DeviceColours {...shared} tenant={tenant} device={device} accessibilityLabel={colourTitle} />
        </View>
        {device && <DeviceSettingsWidgets {...shared} device={device} />}
        {canSyncInBackground && <DeviceSettingsBgDataSync {...shared} device={device} />}
        <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={openAdvanced}>
          {getAemRawCtaItemLabel(aemData.DEVICE_SETT_BTN_ADVANCED_SETTINGS)}
        </QeloButton>
      </ScrollView>
      <CustomLoader ref={loader} type={loaderType.SAVING_LOAD} />
    </RectView>
  );
}

/**
 * The name takes the free width and is held to one line, so a long one is cut short and does not
 * push the edit icon off the row.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { padding: ScaledValue(27), rowGap: ScaledValue(30) },
  section: { rowGap: ScaledValue(12) },
  nameRow: { flexDirection: 'row', alignItems: 'center', columnGap: ScaledValue(16) },
  name: {
    flex: 1,
    fontFamily: fontFamilies.MontserratLight,
    fontSize: ScaledFont(28),
    lineHeight: ScaledLine(36),
    color: colors.white,
  },
});
