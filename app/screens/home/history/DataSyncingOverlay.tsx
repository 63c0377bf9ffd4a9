import { type Ref, useImperativeHandle, useRef } from 'react';
import { ActivityIndicator, type StyleProp, Text, type ViewStyle } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/catalogue';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { NoticeSheet, noticeTexts } from '#app/design/sheets/NoticeSheet';
import { colors, ScaledValue } from '#app/design/tokens';
import { LastScreenHolder } from '#app/foundation/holders/LastScreenHolder';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { Events } from '#app/services/analytics/events';

export type DataSyncingOverlayHandle = BottomSliderHandle;

type DataSyncingOverlayProps = {
  aemData?: AemData;
  onContinue?: () => void;
  onShown?: () => void;
  onDismissed?: () => void;
  customStyle?: StyleProp<ViewStyle>;
  ref?: Ref<DataSyncingOverlayHandle>;
};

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

  useImperativeHandle(
    ref,
    () => ({
      show: () => {
        slider.current?.show();
        new AnalyticsHelper().logFirebaseEventScreenView(Events.DATA_SYNCING);
      },
      hide: () => {
        slider.current?.hide();
        LastScreenHolder.resetToPrevious();
      },
    }),
    [],
  );

  return (
    <NoticeSheet
      ref={slider}
      dismissOnBackdropPress
      onShown={onShown}
      onDismissed={onDismissed}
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
