/*
 * Presentational sections for the settings of one device: its model and identifiers, its firmware
 * with an update button, the factory reset and the removal. They hold no state and never talk to
 * the device themselves; values, flags and callbacks come in as props, and the titles, hints and
 * labels are looked up in aemData. The reset and removal sections are built alike, a hinted
 * section around one button that works only while the device is connected. Pairs of label and
 * value go through one shared row, so both cards look the same.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawTextLabel } from '#app/content/labels';
import { Button, ButtonTypes } from '#app/design/buttons/Button';
import { Card } from '#app/design/chrome/Card';
import { QORIcon } from '#app/design/icons/QORIcon';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { DeviceSettingsSectionTitle } from '../rows/DeviceSettingsSectionTitle';
import { HintedSection } from '../rows/HintedSection';

/**
 * The label takes the free width and the value only what it needs, so the values end at the right
 * edge. The value is selectable so that a serial number or an address can be copied.
 */
const DeviceSettingsInfoRow = ({ labelText, valueText }: { labelText: string; valueText: string }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{labelText}</Text>
    <Text style={styles.value} selectable>
      {valueText}
    </Text>
  </View>
);

/**
 * The values are shown exactly as given, so the caller formats them and decides what a missing one
 * looks like.
 */
type DeviceSettingsInfoProps = {
  aemData: AemData;
  model: string;
  serialNumber: string;
  deviceAddress: string;
};

export const DeviceSettingsInfo = ({
  aemData,
  model,
  serialNumber,
  deviceAddress,
}: DeviceSettingsInfoProps) => (
  <View style={styles.section}>
    <DeviceSettingsSectionTitle titleText={getAemRawTextLabel(aemData.DEVICE_SETT_DEVICE_INFORMATION)} />
    <Card>
      <DeviceSettingsInfoRow
        labelText={getAemRawTextLabel(aemData.DEVICE_SETT_MODEL_NAME)}
        valueText={model}
      />
      <DeviceSettingsInfoRow
        labelText={getAemRawTextLabel(aemData.DEVICE_SETT_ID)}
        valueText={serialNumber}
      />
      <DeviceSettingsInfoRow
        labelText={getAemRawTextLabel(aemData.DEVICE_SETT_MAC)}
        valueText={deviceAddress}
      />
    </Card>
  </View>
);

/**
 * hasUpdate picks the text of the button, while hasUpdate and isReachable together decide whether
 * it can be pressed.
 */
type DeviceSettingsFirmwareUpdateProps = {
  aemData: AemData;
  firmwareVersion: string;
  graphicsVersion: string;
  hasUpdate: boolean;
  isReachable: boolean;
  onFwUpdateClick: () => void;
};

export function DeviceSettingsFirmwareUpdate({
  aemData,
  firmwareVersion,
  graphicsVersion,
  hasUpdate,
  isReachable,
  onFwUpdateClick,
}: DeviceSettingsFirmwareUpdateProps) {
  // An update needs something to install and a device in reach. With hasUpdate true and
  // isReachable false, the button keeps its update text but is disabled and its icon turns grey.
  const isEnabled = hasUpdate && isReachable;
  // The text follows hasUpdate alone, so that losing the connection does not make the button say
  // that the device is up to date.
  const label = getAemRawCtaItemLabel(
    hasUpdate ? aemData.DEVICE_SETT_BTN_FIRMWARE_UPDATE : aemData.DEVICE_SETT_DEVICE_UPDATES_BTN_UPDATED,
  );
  const iconColor = isEnabled ? colors.white : colors.darkGrey;
  // React wants a key on elements inside an array, hence the one on the icon. The space after the
  // label keeps the two apart; the bare label stays separate because accessibilityLabel takes it
  // as plain text.
  const content = [
    `${label} `,
    <QORIcon key="icon" name="download" size={ScaledValue(16)} color={iconColor} />,
  ];
  return (
    <HintedSection
      titleText={getAemRawTextLabel(aemData.DEVICE_SETT_DEVICE_UPDATES_TITLE)}
      hintText={getAemRawTextLabel(aemData.DEVICE_SETT_DEVICE_UPDATES_BODY)}
      noBottomPadding
    >
      <Card>
        <DeviceSettingsInfoRow
          labelText={getAemRawTextLabel(aemData.DEVICE_SETT_DEVICE_UPDATES_FIRMWARE_LABEL)}
          valueText={firmwareVersion}
        />
        <DeviceSettingsInfoRow
          labelText={getAemRawTextLabel(aemData.DEVICE_SETT_DEVICE_UPDATES_GRAPHICS_LABEL)}
          valueText={graphicsVersion}
        />
        <View style={styles.buttonRow}>
          <Button
            type={ButtonTypes.Warning}
            disabled={!isEnabled}
            onPress={onFwUpdateClick}
            accessibilityLabel={label}
          >
            {content}
          </Button>
        </View>
      </Card>
    </HintedSection>
  );
}

/**
 * Common to the two sections below. Each adds its own callback by intersection, so a reset handler
 * cannot be passed by mistake under the name of the removal.
 */
type DangerProps = { aemData: AemData; isConnected: boolean };

/**
 * A press goes straight to onResetData without a question, so asking for confirmation is up to the
 * caller.
 */
export const DeviceSettingsFactoryReset = ({
  aemData,
  isConnected,
  onResetData,
}: DangerProps & { onResetData: () => void }) => (
  <HintedSection
    titleText={getAemRawTextLabel(aemData.DEVICE_SETT_FACTORY_RESET_TITLE)}
    hintText={getAemRawTextLabel(aemData.DEVICE_SETT_FACTORY_RESET_BODY)}
  >
    <Button type={ButtonTypes.DarkDanger} disabled={!isConnected} onPress={onResetData}>
      {getAemRawCtaItemLabel(aemData.DEVICE_SETT_BTN_RESET_DATA)}
    </Button>
  </HintedSection>
);

/**
 * Works under the same terms as the factory reset: a press calls onRemoveDevice directly, and
 * without a connection the button is disabled. The band style gives this section its own
 * background.
 */
export const DeviceSettingsRemoveDevice = ({
  aemData,
  isConnected,
  onRemoveDevice,
}: DangerProps & { onRemoveDevice: () => void }) => (
  <HintedSection
    titleText={getAemRawTextLabel(aemData.DEVICE_SETT_REMOVE_DEVICE_TITLE)}
    hintText={getAemRawTextLabel(aemData.DEVICE_SETT_REMOVE_DEVICE_BODY)}
    style={styles.band}
  >
    <Button type={ButtonTypes.DarkDanger} disabled={!isConnected} onPress={onRemoveDevice}>
      {getAemRawCtaItemLabel(aemData.DEVICE_SETT_BTN_REMOVE_DEVICE)}
    </Button>
  </HintedSection>
);

/**
 * Rows have a minimum height instead of a fixed one, so they can grow when a text wraps.
 */
const styles = StyleSheet.create({
  section: { rowGap: ScaledValue(12) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    minHeight: ScaledValue(50),
    paddingHorizontal: ScaledValue(16),
  },
  label: {
    flex: 1,
    fontFamily: fontFamilies.MontserratRegular,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(18),
    color: colors.grey,
  },
  value: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(13),
    lineHeight: ScaledLine(18),
    color: colors.white,
  },
  buttonRow: { padding: ScaledValue(16) },
  band: { padding: ScaledValue(27), backgroundColor: colors.charcoal },
});
