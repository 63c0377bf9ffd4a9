/*
 * Shows a sheet that explains a running history sync and closes it when that sync ends. The parent
 * opens it through the ref, which stores what is being waited for; a selector then watches the
 * device records, and an effect hides the sheet once none of the awaited devices is sending.
 */
import { type Ref, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, Text, type ViewStyle } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors, ScaledValue } from '#app/design/tokens';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import type { DeviceRecord } from '#app/foundation/store/records';
import { useAppSelector } from '#app/foundation/store/store';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';

export type DataSyncingOverlayHandle = {
  /** Goes by itself once this device has sent all; without one, once all devices have. */
  show(deviceAddress?: string): void;
  hide(): void;
};

type DataSyncingOverlayProps = {
  aemData?: AemData;
  onContinue?: () => void;
  onShown?: () => void;
  onDismissed?: () => void;
  customStyle?: StyleProp<ViewStyle>;
  ref?: Ref<DataSyncingOverlayHandle>;
};

/**
 * With an address only that device counts. Without one a single sending device is enough: of two
 * devices, one finished and one sending, the answer is still true.
 */
const isSending = (devices: readonly DeviceRecord[], address?: string) =>
  devices.some(
    ({ deviceAddress, isSyncingHistory }) =>
      isSyncingHistory && (address === undefined || deviceAddress === address),
  );

/** Explains why the figures of a device are still on their way. */
export function DataSyncingOverlay({
  aemData,
  onContinue,
  onShown,
  onDismissed,
  customStyle,
  ref,
}: DataSyncingOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  // The address is wrapped in an object so that two cases stay apart: null means nothing is being
  // explained, while an object with no address means all devices are awaited.
  const [explained, setExplained] = useState<{ deviceAddress?: string } | null>(null);
  // The null check keeps a closed sheet from being hidden again each time no device is sending.
  const isOver = useAppSelector(
    ({ devices }) => explained !== null && !isSending(devices.devices, explained.deviceAddress),
  );

  // Resetting explained turns isOver false, so the effect below does not call this a second time.
  // The stable identity keeps that effect and the handle from being renewed on each render.
  const hide = useCallback(() => {
    setExplained(null);
    slider.current?.hide();
    LastScreenHolder.resetToPrevious();
  }, []);
  useEffect(() => {
    if (isOver) hide();
  }, [isOver, hide]);

  useImperativeHandle(
    ref,
    () => ({
      // If nothing is sending at this moment, isOver becomes true at once and the effect hides the
      // sheet again.
      show: (deviceAddress) => {
        setExplained({ deviceAddress });
        slider.current?.show();
        new AnalyticsHelper().logFirebaseEventScreenView(Events.DATA_SYNCING);
      },
      hide,
    }),
    [hide],
  );

  return (
    <NoticeSheet
      ref={slider}
      dismissOnBackdropPress
      onShown={onShown}
      onDismissed={() => {
        // A press on the backdrop does not pass through hide, so the state has to be cleared here
        // as well.
        setExplained(null);
        onDismissed?.();
      }}
      style={customStyle}
      title={getAemRawHeaderLabel(aemData?.DATA_SYNCING_OVERLAY_HEADER)}
      buttons={
        <QeloButton onPress={onContinue}>
          {getAemRawCtaItemLabel(aemData?.DATA_SYNCING_OVERLAY_BTN_DISMISS)}
        </QeloButton>
      }
    >
      <ActivityIndicator size={ScaledValue(40)} color={colors.mint} aria-hidden />
      <Text style={noticeTexts.text}>
        {getAemRawTextLabel(aemData?.DATA_SYNCING_OVERLAY_PUFF_RECORDS_DATA)}
      </Text>
    </NoticeSheet>
  );
}
