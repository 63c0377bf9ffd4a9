/*
 * Lets the user set a time on a sheet that the parent opens and closes through a ref. What the
 * picker reports is kept in a ref, without a render, and the save button hands the latest report
 * to `onSave`. Saving leaves the sheet open; closing it is left to `hide`.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { TimePicker, type TimePickerChange, type TimePickerHandle } from '#app/design/pickers/TimePicker';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ControlSheet, sheetTexts } from '../device/ControlSheet';
import { useWheelsMoving } from '../device/useWheelsMoving';

type CheckBatteryLevelAtOverlayProps = {
  /** As "hh:mm A". */
  value?: string;
  loading: boolean;
  onSave: (time: TimePickerChange) => void;
  onShown?: () => void;
  onDismissed?: () => void;
  aemData: AemData;
  ref?: Ref<BottomSliderHandle>;
};

/** Asks for the time of a daily look at the battery. */
export function CheckBatteryLevelAtOverlay({
  value,
  loading,
  onSave,
  onShown,
  onDismissed,
  aemData,
  ref,
}: CheckBatteryLevelAtOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  const picker = useRef<TimePickerHandle>(null);
  // Empty until the picker first reports, so `onSave` has to cope with an object without a time.
  const time = useRef<TimePickerChange>({});
  const isMoving = useWheelsMoving();

  useImperativeHandle(
    ref,
    () => ({
      // The picker is told of each opening too, after the sheet. The kept time is not reset here;
      // it stands until the picker's next report.
      show: () => {
        slider.current?.show();
        picker.current?.show();
      },
      hide: () => slider.current?.hide(),
    }),
    [],
  );

  const keep = (change: TimePickerChange) => {
    time.current = change;
  };
  const save = () => {
    // While a wheel turns, the kept time may still be the one from before the movement. The button
    // is disabled for the same reason.
    if (isMoving) return;
    new AnalyticsHelper().logFirebaseEventClick('save');
    onSave(time.current);
  };

  return (
    <ControlSheet
      ref={slider}
      onShown={onShown}
      onDismissed={onDismissed}
      title={getAemRawHeaderLabel(aemData.BATT_PREF_BATTERY_ALERT_HEADER)}
      buttons={
        <QeloButton disabled={isMoving} loading={loading} onPress={save}>
          {getAemRawCtaItemLabel(aemData.BATT_PREF_SAVE_BTN_CHOOSE)}
        </QeloButton>
      }
    >
      <Text style={[sheetTexts.body, { textAlign: 'center' }]}>
        {getAemRawTextLabel(aemData.BATT_PREF_BATTERY_ALERT_SUBHEADER)}
      </Text>
      <TimePicker ref={picker} initialValue={value} onChange={keep} />
    </ControlSheet>
  );
}
