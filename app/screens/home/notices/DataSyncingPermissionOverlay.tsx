/*
 * Asks for permission to sync a device in the background, with one wording for a sync that is
 * running and another for later ones. The parent passes the device to show, which keeps it in
 * state until an answer comes; allowing changes the device setting first, and both answers then
 * report the device to the parent, which hides the sheet. A link opens a second sheet with more
 * details, held by its own ref.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton, QeloButtonTypes } from '#app/design/buttons/QeloButton';
import { TouchableOnce } from '#app/design/buttons/TouchableOnce';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors, fontFamilies, ScaledFont, ScaledValue } from '#app/design/tokens';
import { setBackgroundSyncEnabled } from '#app/device/sdk/deviceSettings';
import type { DeviceRecord } from '#app/foundation/store/records';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';
import { type DataSyncingLearnMoreHandle, DataSyncingLearnMoreOverlay } from './DataSyncingLearnMoreOverlay';

/**
 * Calling show without a device does nothing at all: no sheet and no log entry.
 */
export type DataSyncingPermissionHandle = {
  /** The history is coming in right now, or nothing is and the future is meant. */
  show: (device?: DeviceRecord | null, isSyncingNow?: boolean) => void;
  hide: () => void;
};

type DataSyncingPermissionOverlayProps = {
  aemData: AemData;
  onShown?: () => void;
  /** The user has answered: the host hides the sheet. */
  onDismissed: (device: DeviceRecord) => void;
  ref?: Ref<DataSyncingPermissionHandle>;
};

/** Asks whether a device may send its history while the app is not open. */
export function DataSyncingPermissionOverlay({
  aemData,
  onShown,
  onDismissed,
  ref,
}: DataSyncingPermissionOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  const learnMore = useRef<DataSyncingLearnMoreHandle>(null);
  // Kept in state because the device comes with the call to show and not as a prop, and the
  // answers need it later. It stays after hide, until the next show replaces it.
  const [device, setDevice] = useState<DeviceRecord | null>(null);
  const [isSyncingNow, setIsSyncingNow] = useState(false);
  const { COMPANION_DATA_SYNC, COMPANION_DATA_SYNCHR_HEADER } = aemData;

  // State setters and refs keep their identity, so the handle can be made once and still reach the
  // current sheet.
  useImperativeHandle(
    ref,
    () => ({
      show: (shownDevice, isNow) => {
        if (!shownDevice) return;
        setDevice(shownDevice);
        // A missing flag counts as false and gives the wording for later syncs. It is set on each
        // call, so nothing remains from the device before.
        setIsSyncingNow(isNow === true);
        new AnalyticsHelper().logFirebaseEventScreenView(Events.COMPANION_APP_PERMISSION);
        slider.current?.show();
      },
      hide: () => slider.current?.hide(),
    }),
    [],
  );

  // Does not hide the sheet itself; that is left to the parent, which gets the device that was
  // asked about.
  const dismiss = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.CLOSE);
    if (device) onDismissed(device);
  };
  // The setting is made before dismiss, so that it is already requested when the parent hears of
  // the answer. One tap therefore logs two events, first the permission and then the close.
  const allow = () => {
    new AnalyticsHelper().logFirebaseEventClick(Events.ALLOW_BACKGROUND_SYNC);
    if (device) setBackgroundSyncEnabled(device.deviceAddress, true);
    dismiss();
  };

  // The second sheet stands beside the first and not inside it, so opening or closing it leaves
  // the question and its device as they are. Its cancel comes back here, where the ref hides it.
  return (
    <>
      <NoticeSheet
        ref={slider}
        dismissOnBackdropPress
        onShown={onShown}
        title={getAemRawHeaderLabel(isSyncingNow ? COMPANION_DATA_SYNC : COMPANION_DATA_SYNCHR_HEADER)}
        buttons={
          <>
            <QeloButton onPress={allow}>
              {getAemRawCtaItemLabel(aemData.COMPANION_ALLOW_BACKGROUND_BTN)}
            </QeloButton>
            <QeloButton buttonType={QeloButtonTypes.Secondary} onPress={dismiss}>
              {getAemRawCtaItemLabel(aemData.COMPANION_DISMISS_BTN)}
            </QeloButton>
            <TouchableOnce onPress={() => learnMore.current?.show()} hitSlop={10} style={styles.link}>
              <Text style={styles.linkText}>{getAemRawTextLabel(aemData.COMPANION_LEARN_MORE_SYNC)}</Text>
            </TouchableOnce>
          </>
        }
      >
        {isSyncingNow && <ActivityIndicator size={ScaledValue(40)} color={colors.mint} aria-hidden />}
        <Text style={noticeTexts.title}>
          {getAemRawTextLabel(
            isSyncingNow
              ? aemData.COMPANION_PUFF_USAGE_DATA_UPDATED
              : aemData.COMPANION_ALLOW_SYNCHR_BACKGROUND,
          )}
        </Text>
        <Text style={noticeTexts.text}>
          {getAemRawTextLabel(
            isSyncingNow
              ? aemData.COMPANION_DATA_UPDATING_CONTENT
              : aemData.COMPANION_DATA_UPDATING_CONTENT_TWO,
          )}
        </Text>
      </NoticeSheet>
      <DataSyncingLearnMoreOverlay
        ref={learnMore}
        aemData={aemData}
        onCancel={() => learnMore.current?.hide()}
      />
    </>
  );
}

/**
 * Centred by itself, so the link is as wide as its text and not as the buttons above it.
 */
const styles = StyleSheet.create({
  link: { alignSelf: 'center', marginTop: ScaledValue(8) },
  linkText: {
    fontFamily: fontFamilies.MontserratSemiBold,
    fontSize: ScaledFont(13),
    color: colors.white,
    textDecorationLine: 'underline',
  },
});
