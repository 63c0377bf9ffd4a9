/*
 * Offers percentages on an endless wheel in a sheet opened through a ref. The wheel works with
 * positions in `pickerData`: the value in force becomes a position on the way in, and the chosen
 * text becomes a number again on saving. Each `show` starts from the value in force, which drops a
 * choice that was not saved.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { WheelPicker } from '#app/design/pickers/WheelPicker';
import { WheelRow } from '#app/design/pickers/WheelRow';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { colors } from '#app/design/tokens';
import { logClick } from '#app/services/analytics/AnalyticsHelper';
import { ControlSheet, sheetTexts } from '../device/ControlSheet';
import { useWheelsMoving } from '../device/useWheelsMoving';

type LowBatteryAlertOverlayProps = {
  /** The percentage in force. */
  value: number;
  /** Percentages with their sign. */
  pickerData: readonly string[];
  headerText: string;
  contentText: string;
  loading: boolean;
  onSave: (percent: number) => void;
  aemData: AemData;
  ref?: Ref<BottomSliderHandle>;
};

/** A device may hold a percentage that the wheel does not offer. */
export function nearest(pickerData: readonly string[], value: number): number {
  // `parseInt` stops at the sign. For 10%, 20%, 30% and a value of 24 the distances are 14, 4 and
  // 6, which gives position 1.
  const distances = pickerData.map((text) => Math.abs(Number.parseInt(text, 10) - value));
  // On a tie the earlier entry wins. With an empty list or a value that is not a number `indexOf`
  // gives -1, which is raised to 0.
  return Math.max(0, distances.indexOf(Math.min(...distances)));
}

/** A wheel of percentages. */
export function LowBatteryAlertOverlay({
  value,
  pickerData,
  headerText,
  contentText,
  loading,
  onSave,
  aemData,
  ref,
}: LowBatteryAlertOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  const inForce = nearest(pickerData, value);
  // The initial value counts for the first render only; later changes of `value` reach the wheel
  // through `show`.
  const [position, setPosition] = useState(inForce);
  const isMoving = useWheelsMoving();

  useImperativeHandle(
    ref,
    () => ({
      // The handle is rebuilt whenever `inForce` changes; otherwise this would go back to an
      // outdated position.
      show: () => {
        setPosition(inForce);
        slider.current?.show();
      },
      hide: () => slider.current?.hide(),
    }),
    [inForce],
  );

  const save = () => {
    if (isMoving || loading) return;
    logClick('save');
    // The list must not be empty, as a missing entry would come out as NaN.
    onSave(Number.parseInt(pickerData[position] ?? '', 10));
  };

  return (
    <ControlSheet
      ref={slider}
      onDismissed={() => logClick('close')}
      title={headerText}
      buttons={
        <QeloButton disabled={isMoving} loading={loading} onPress={save}>
          {getAemRawCtaItemLabel(aemData.BATT_PREF_SAVE_BTN_CHOOSE)}
        </QeloButton>
      }
    >
      <Text style={[sheetTexts.body, { textAlign: 'center' }]}>{contentText}</Text>
      <WheelRow bandColor={colors.darkGrey} filled>
        <WheelPicker
          data={pickerData}
          isCyclic
          selectedItem={position}
          currentValue={pickerData[position]}
          onItemSelected={setPosition}
          accessibilityLabel={headerText}
          viewStyle={{ width: 120 }}
        />
      </WheelRow>
    </ControlSheet>
  );
}
