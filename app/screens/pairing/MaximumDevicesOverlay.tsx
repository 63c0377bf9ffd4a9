/*
 * Raises a notice sheet with two ways out: one button opens the list of devices, the other hands
 * control back to the host. The host moves the sheet through the ref, and both calls go through
 * `move`, which records the position before it passes the command to the inner sheet. Going back
 * lowers nothing here; it calls `onDismissed`, and the host has to answer with `hide`.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors, ScaledValue } from '#app/design/tokens';
import { pushStackScreen } from '#app/foundation/navigationOperations';
import { Screens } from '#app/foundation/screens';

type MaximumDevicesOverlayProps = {
  /** The screen over which the list of devices opens. */
  componentId: string;
  aemData: AemData;
  onShown?: () => void;
  /** The user goes back: the host hides the sheet. */
  onDismissed: () => void;
  ref?: Ref<BottomSliderHandle>;
};

/** Tells that no further device can be paired, and leads to those that could go. */
export function MaximumDevicesOverlay({
  componentId,
  aemData,
  onShown,
  onDismissed,
  ref,
}: MaximumDevicesOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  // A ref is enough, as only the press handler reads it and nothing drawn depends on it.
  const isShown = useRef(false);

  const move = (isUp: boolean) => {
    isShown.current = isUp;
    if (isUp) slider.current?.show();
    else slider.current?.hide();
  };
  // The host gets this pair and not the inner handle, since calls made straight on that handle
  // would leave `isShown` behind.
  useImperativeHandle(ref, () => ({ show: () => move(true), hide: () => move(false) }));

  const openManageDevices = () => {
    // The host hears no `onDismissed` on this way out. The sheet lowers itself, and from then on a
    // tap on the secondary button does nothing.
    pushStackScreen(componentId, Screens.ManageDevices);
    move(false);
  };

  return (
    <NoticeSheet
      ref={slider}
      onShown={onShown}
      onBackKey={onDismissed}
      title={getAemRawHeaderLabel(aemData.MAX_DEVICES_PAIRED_HEADER)}
      buttons={
        <>
          <QeloButton onPress={openManageDevices}>
            {getAemRawCtaItemLabel(aemData.MAX_DEVICES_BTN_MANAGE_DEVICES)}
          </QeloButton>
          <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={() => isShown.current && onDismissed()}>
            {getAemRawCtaItemLabel(aemData.MAX_DEVICES_BTN_GO_BACK)}
          </QeloButton>
        </>
      }
    >
      <QORIcon name="alert-triangle-outline" size={ScaledValue(55)} color={colors.white} />
      <Text style={noticeTexts.text}>{getAemRawTextLabel(aemData.MAX_DEVICES_PAIRED_CONTENT)}</Text>
      <Text style={noticeTexts.text}>{getAemRawTextLabel(aemData.MAX_DEVICES_PAIRED_BODY)}</Text>
    </NoticeSheet>
  );
}
