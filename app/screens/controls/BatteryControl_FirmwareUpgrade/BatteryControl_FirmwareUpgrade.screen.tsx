/*
 * Explains that low battery alerts need newer firmware and starts that update from a button. The
 * device record is looked up by its address on render, and the button works only while an update
 * exists for it and it can be reached. Pressing it calls the mounted FirmwareUpgrade through a
 * ref, which carries out the update in its own interface. When that interface closes, the screen
 * leaves too if the device no longer needs an update, and otherwise stays so that the user can try
 * again.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { Button } from '#app/design/buttons/Button';
import { CtaButtonsContainer } from '#app/design/buttons/CtaButtonsContainer';
import { Header } from '#app/design/chrome/Header';
import { RectView } from '#app/design/chrome/RectView';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';
import { useDevice } from '#app/foundation/store/useDevice';
import type { ScreenProps } from '#app/navigation/screenProps';
import { useReachable } from '#app/screens/home/devices/useReachable';
import { FirmwareUpgrade, type FirmwareUpgradeHandle } from '#app/screens/settings/firmware/FirmwareUpgrade';
import { hasFirmwareUpdate } from '#app/services/devices/hasFirmwareUpdate';
import { Navigation } from '#platform/navigation';

/** The device has to be updated before it can warn of a low battery. */
export function BatteryControl_FirmwareUpgrade({
  componentId,
  aemData,
  deviceAddress,
}: ScreenProps & { deviceAddress: string }) {
  // Holds null until FirmwareUpgrade has mounted, so the button's optional call does nothing
  // before then.
  const upgrade = useRef<FirmwareUpgradeHandle>(null);
  const device = useDevice(deviceAddress);
  // The optional chain lets the screen draw even when the store has no record for the address. The
  // same value decides in onClosed whether to stay: true keeps the screen, false pops it.
  const isNeeded = hasFirmwareUpdate(device?.firmware);
  const isReachable = useReachable(device);
  // Shared by the header's cross and by the end of an update that left nothing to install.
  const close = () => void Navigation.pop(componentId);
  // The trailing space keeps the text apart from the download icon that follows it inside the
  // button.
  const label = `${getAemRawCtaItemLabel(aemData.BATT_PREF_BTN_UPDATE)} `;

  return (
    <RectView dynamicTheme>
      <Header
        title={getAemRawHeaderLabel(aemData.BATT_PREF_LOW_BATTERY_ALERT_HEADER, ' ')}
        rightIconConfig={{ name: 'close' }}
        onPressRight={close}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.ring}>
          <QORIcon name="recharge" size={ScaledValue(52)} color={colors.white} />
        </View>
        <Text style={styles.title}>{getAemRawTextLabel(aemData.BATT_PREF_LOW_BATTERY_ALERT_TITLE)}</Text>
        <Text style={styles.text}>{getAemRawTextLabel(aemData.BATT_PREF_TOGGLE_ALERT_UPDATE)}</Text>
      </ScrollView>
      <CtaButtonsContainer transparentBackground>
        <Button
          type="Warning"
          disabled={!isNeeded || !isReachable}
          onPress={() => upgrade.current?.startUpdate()}
        >
          {label}
          <QORIcon name="download" size={ScaledValue(16)} color={colors.white} />
        </Button>
      </CtaButtonsContainer>
      <FirmwareUpgrade
        ref={upgrade}
        currentDevice={device}
        aemData={aemData}
        onClosed={() => isNeeded || close()}
      />
    </RectView>
  );
}

/**
 * Used for width and height, and halved for the corner radius, so the ring stays a circle if this
 * changes.
 */
const SIZE = ScaledValue(120);

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 28, rowGap: 18 },
  ring: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    borderWidth: 3,
    borderColor: colors.mint,
  },
  title: {
    fontFamily: fontFamilies.MontserratExtraBold,
    fontSize: 20,
    lineHeight: 26,
    color: colors.white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  text: {
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: 14,
    lineHeight: 21,
    color: colors.lightGrey,
    textAlign: 'center',
  },
});
