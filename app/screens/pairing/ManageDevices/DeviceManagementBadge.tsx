/*
 * Draws one row of the device list: background and picture chosen by the device's colour and type,
 * its name, its connection badge and, when due, an update mark. The row keeps no state; a press
 * hands the whole record back to the caller, who decides where it leads. The pictures are hidden
 * from screen readers, as name and status already say it in words. One device type also gets a
 * decoration behind its picture.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import { LinearGradient } from '#app/design/gradients/LinearGradient';
import { QORIcon } from '#app/design/icons/QORIcon';
import {
  getImageFromDeviceColor,
  IMAGE_MARKET_TYPE_CA_DARK,
  IMAGE_MARKET_TYPE_GLOBAL,
  IMAGE_TYPE_HOMEPAGE_DEVICE,
  MANAGE_DEVICES_BG_COLOR,
} from '#app/design/images/DeviceImageRegistry';
import { imageFile } from '#app/design/images/imageFile';
import { useSkinFile } from '#app/design/images/useSkinFile';
import { colors, fontFamilies, ScaledFont, ScaledLine, ScaledValue } from '#app/design/tokens';
import { DeviceProfiles } from '#app/foundation/devices';
import type { DeviceRecord } from '#app/foundation/store/records';
import { hasFirmwareUpdate } from '#app/services/devices/hasFirmwareUpdate';
import { DeviceConnectionStatusBadge } from '../DeviceConnectionStatusBadge';

type DeviceManagementBadgeProps = {
  device: DeviceRecord;
  /**
   * Selects the dark picture and drops the decoration; the background is not affected.
   */
  isDark: boolean;
  aemData: AemData;
  onPress: (device: DeviceRecord) => void;
};

/**
 * Fixed colours: unlike the dot of the connection badge, the update mark does not follow the skin.
 */
const UPDATE_COLORS = ['#5709A4', '#750BDD'];

/** One paired device in the list of all. */
export function DeviceManagementBadge({ device, isDark, aemData, onPress }: DeviceManagementBadgeProps) {
  const { type, deviceColor } = device;
  const picture = getImageFromDeviceColor(
    deviceColor,
    IMAGE_TYPE_HOMEPAGE_DEVICE,
    true,
    isDark ? IMAGE_MARKET_TYPE_CA_DARK : IMAGE_MARKET_TYPE_GLOBAL,
    type,
  );
  // Asks for the global variant even when isDark is set, unlike the picture above.
  const background = getImageFromDeviceColor(
    deviceColor,
    MANAGE_DEVICES_BG_COLOR,
    true,
    IMAGE_MARKET_TYPE_GLOBAL,
    type,
  );

  // Order matters here: the background is positioned absolutely and comes first, so everything
  // else lies over it, and the decoration precedes the picture for the same reason. The update
  // mark needs a connected device, so one that is away shows none, whatever firmware its record
  // names.
  return (
    <TouchableOnce onPress={() => onPress(device)} style={styles.row}>
      <Image source={background} resizeMode="stretch" style={styles.background} aria-hidden />
      <View style={styles.stand}>
        {type === DeviceProfiles.PELORA && !isDark && <Decoration deviceColor={deviceColor} />}
        <Image source={picture} resizeMode="contain" style={styles.device} aria-hidden />
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {device.deviceName}
        </Text>
        <View style={styles.marks}>
          <DeviceConnectionStatusBadge
            deviceAddress={device.deviceAddress}
            aemData={aemData}
            style={styles.status}
            transparentGradient
          />
          {device.connected && hasFirmwareUpdate(device.firmware) && (
            <LinearGradient colors={UPDATE_COLORS} style={styles.update}>
              <Text style={styles.updateLabel}>
                {getAemRawTextLabel(aemData.MANAGE_DEVICES_UPDATE_LABEL)}
              </Text>
            </LinearGradient>
          )}
        </View>
      </View>
      <View>
        <QORIcon name="chevron-right" size={ScaledValue(18)} color={colors.white} />
      </View>
    </TouchableOnce>
  );
}

/** What the current skin puts around the device, or what the app does. */
function Decoration({ deviceColor }: { deviceColor?: string }) {
  const ofSkin = useSkinFile(`deviceDecoration/${DeviceProfiles.PELORA}_${deviceColor}_deviceSelector.webp`);
  // Undefined has to be told apart from other empty values: it draws nothing, while null or an
  // empty string goes on to the picture that the app brings along.
  if (ofSkin === undefined) return null;
  return (
    <Image
      source={ofSkin ? { uri: ofSkin } : imageFile('default-theme/Cumbrel_deviceSelector.webp')}
      resizeMode="contain"
      style={StyleSheet.absoluteFill}
      aria-hidden
    />
  );
}

/**
 * The row clips its content, which gives the stretched background its rounded corners. The picture
 * is wider than its stand and, being centred, sticks out by (104 - 76) / 2 = 14 on each side; the
 * row's padding of 16 leaves room for that, so a smaller padding could cut the picture off.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: ScaledValue(16),
    minHeight: ScaledValue(88),
    paddingHorizontal: ScaledValue(16),
    borderRadius: ScaledValue(12),
    overflow: 'hidden',
  },
  background: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  stand: {
    width: ScaledValue(76),
    height: ScaledValue(76),
    alignItems: 'center',
    justifyContent: 'center',
  },
  // The pictures are wide, with room for a shadow.
  device: { width: ScaledValue(104), height: ScaledValue(52) },
  words: { flex: 1, rowGap: ScaledValue(6), paddingVertical: ScaledValue(12) },
  name: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(16),
    lineHeight: ScaledLine(22),
    color: colors.white,
  },
  marks: { flexDirection: 'row', flexWrap: 'wrap', gap: ScaledValue(8) },
  status: { backgroundColor: 'inherit' },
  update: { alignSelf: 'center', paddingHorizontal: 10, paddingVertical: 4, borderRadius: 12 },
  updateLabel: {
    fontFamily: fontFamilies.MontserratBold,
    fontSize: ScaledFont(10),
    lineHeight: ScaledLine(14),
    letterSpacing: 0.6,
    color: colors.white,
    textTransform: 'uppercase',
  },
});
