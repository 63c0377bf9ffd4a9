/*
 * Shows the paired devices, opens the settings of the one pressed and offers to pair another. The
 * selected device lives in the shared store: a press on a row sets it, and closing the screen sets
 * it back to the first of the list. The number of devices, held against the tenant's limit,
 * decides whether a notice appears and whether the pairing button works.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { hyphenateText } from '#app/content/hyphenation';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { InfoPrompt, PromptTypes } from '#app/design/feedback/InfoPrompt';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';
import { devicesActions } from '#app/foundation/store/actions';
import type { DeviceRecord } from '#app/foundation/store/records';
import { store, useAppSelector } from '#app/foundation/store/store';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useBackKey } from '#app/navigation/useBackKey';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { Navigation, useNavigationAppear } from '#platform/navigation';
import { splash } from '#platform/splash';
import { openPairing } from '../openPairing';
import { DeviceManagementBadge } from './DeviceManagementBadge';
import { maximumOf } from './maximum';

/**
 * Stores the address, not the record. Without a device, as when the list is empty, the selection
 * becomes null.
 */
const select = (device?: DeviceRecord) =>
  store.dispatch(devicesActions.setDeviceSelected(device?.deviceAddress ?? null));

/** Lists the paired devices, each with the way to its settings. */
export function ManageDevices({
  componentId,
  rootComponentId,
  tenant,
  aemData,
}: ScreenProps & { rootComponentId?: string }) {
  const devices = useAppSelector((state) => state.devices.devices);
  // Two separate answers: isReached brings up the notice, canPair enables the button.
  const { isReached, canPair } = maximumOf(devices.length, tenant.num_max_devices);

  // Tied to the screen's appearing rather than to its first render, so the splash is not taken
  // away too early.
  useNavigationAppear(componentId, { onAppear: splash.hide });

  // Serves both the header button and the back key, so the two cannot drift apart. The selection
  // is reset before the pop, so the screen beneath finds the first device selected. The returned
  // true is meant for the back key.
  const close = () => {
    logClick('close');
    select(devices[0]);
    void Navigation.pop(componentId);
    return true;
  };
  useBackKey(componentId, close);

  // The device is selected before the push, so the store already points to it when the settings
  // open; they also get its address as a prop.
  const openSettings = (device: DeviceRecord) => {
    select(device);
    logClick('device');
    pushStackScreen(componentId, Screens.DeviceSettings, undefined, {
      rootComponentId,
      deviceAddress: device.deviceAddress,
      isModal: false,
    });
  };

  const addDevice = () => {
    logClick('add_device');
    openPairing(tenant.supported_devices);
  };

  // The prompt below has useHTML turned off, so a plain newline parts title and body; markup would
  // not work here.
  const notice = [
    getAemRawHeaderLabel(aemData.MANAGE_DEVICES_ALERT_TITLE),
    getAemRawTextLabel(aemData.MANAGE_DEVICES_ALERT_BODY),
  ].join('\n');

  // Only an explicit light of false makes the rows dark; a tenant without that setting gets the
  // global pictures. The address is the key of a row, so it has to be unique in the list.
  return (
    <RectView dynamicTheme>
      <Header
        title={hyphenateText(getAemRawHeaderLabel(aemData.MANAGE_DEVICES_TITLE))}
        onPressRight={close}
      />
      <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
        <Text role="heading" aria-level={2} style={styles.section}>
          {getAemRawTextLabel(aemData.MANAGE_DEVICES_MY_DEVICES)}
        </Text>
        {isReached && (
          <InfoPrompt type={PromptTypes.Error} useHTML={false}>
            {notice}
          </InfoPrompt>
        )}
        {devices.map((device) => (
          <DeviceManagementBadge
            key={device.deviceAddress}
            device={device}
            isDark={tenant.light === false}
            aemData={aemData}
            onPress={openSettings}
          />
        ))}
      </ScrollView>
      <CtaButtonsContainer>
        <QeloButton disabled={!canPair} onPress={addDevice}>
          {getAemRawCtaItemLabel(aemData.MANAGE_DEVICES_BTN_PAIR_NEW_DEVICE)}
        </QeloButton>
      </CtaButtonsContainer>
    </RectView>
  );
}

/**
 * The gap in content spaces heading, notice and rows alike, so none of them needs a margin of its
 * own.
 */
const styles = StyleSheet.create({
  scroller: { flex: 1 },
  content: { paddingHorizontal: ScaledValue(20), paddingVertical: ScaledValue(24), rowGap: ScaledValue(12) },
  section: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(12),
    lineHeight: ScaledLine(16),
    letterSpacing: 0.6,
    color: colors.grey,
    textTransform: 'uppercase',
  },
});
