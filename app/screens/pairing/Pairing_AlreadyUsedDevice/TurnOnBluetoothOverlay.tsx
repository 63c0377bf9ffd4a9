/*
 * Fills a notice sheet that asks the user to turn on Bluetooth and offers one button for it. It
 * neither reads the Bluetooth state nor changes it; the press goes to the caller, who also steers
 * the sheet through the props passed on.
 */
import { StyleSheet, Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/catalogue';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderProps } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors, fontFamilies, ScaledValue } from '#app/design/tokens';

type TurnOnBluetoothOverlayProps = BottomSliderProps & { aemData: AemData; onTurnOnBluetooth: () => void };

/**
 * The title, button and content set here win over props of the same name from the caller.
 */
export const TurnOnBluetoothOverlay = ({
  aemData,
  onTurnOnBluetooth,
  ...sheet
}: TurnOnBluetoothOverlayProps) => (
  <NoticeSheet
    {...sheet}
    title={getAemRawHeaderLabel(aemData.BLE_ALERT_HEADER)}
    buttons={
      <QeloButton onPress={onTurnOnBluetooth}>
        {getAemRawCtaItemLabel(aemData.BLE_ALERT_BTN_TURN_ON)}
      </QeloButton>
    }
  >
    <QORIcon name="bluetooth-full-reg" size={ScaledValue(65)} color={colors.white} />
    <Text style={noticeTexts.text}>{getAemRawTextLabel(aemData.BLE_ALERT_CONTENT)}</Text>
    <Text style={[noticeTexts.text, styles.strong]}>{getAemRawTextLabel(aemData.BLE_ALERT_NOTICE)}</Text>
  </NoticeSheet>
);

/**
 * Stands after the shared text style, so it replaces just the font family.
 */
const styles = StyleSheet.create({ strong: { fontFamily: fontFamilies.MontserratSemiBold } });
