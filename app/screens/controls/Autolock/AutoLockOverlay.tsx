/*
 * Lets the user compose a new delay on a bottom sheet and hands it to the owner only when the
 * button is pressed. Until then the choice lives in local state, so a sheet closed in another way
 * leaves the owner's delay as it was. The owner opens and closes the sheet through the ref.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { ControlSheet, sheetTexts } from '../device/ControlSheet';
import { useWheelsMoving } from '../device/useWheelsMoving';
import { AutoLockPicker } from './AutoLockPicker';
import { type Delay, minutesOf } from './autoLock';

type AutoLockOverlayProps = {
  /** The one in force. */
  delay: Delay;
  onSave: (delay: Delay) => void;
  aemData: AemData;
  ref?: Ref<BottomSliderHandle>;
};

/** Asks how long the device waits before it locks itself. */
export function AutoLockOverlay({ delay, onSave, aemData, ref }: AutoLockOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  const [selection, setSelection] = useState(delay);
  const isMoving = useWheelsMoving();

  // Rebuilt with each new delay because show closes over it; an older handle would start the
  // wheels at a delay that has since been replaced.
  useImperativeHandle(
    ref,
    () => ({
      show: () => {
        // An abandoned choice stays in state after the sheet closes, so it is overwritten before
        // the sheet is shown again.
        setSelection(delay);
        slider.current?.show();
      },
      hide: () => slider.current?.hide(),
    }),
    [delay],
  );

  // The sheet goes without waiting for onSave; a failure is for the owner to report.
  const select = () => {
    onSave(selection);
    slider.current?.hide();
  };

  return (
    <ControlSheet
      ref={slider}
      title={getAemRawHeaderLabel(aemData.LOCK_SETTINGS_TIMER_HEADER)}
      buttons={
        <QeloButton disabled={isMoving || minutesOf(selection) === 0} onPress={select}>
          {getAemRawCtaItemLabel(aemData.LOCK_SETTINGS_SELECT_BTN)}
        </QeloButton>
      }
    >
      <Text style={[sheetTexts.body, { textAlign: 'center' }]}>
        {getAemRawTextLabel(aemData.LOCK_SETTINGS_DEVICE_DISCONNECTED)}
      </Text>
      <AutoLockPicker
        delay={selection}
        onChange={(change) => setSelection((before) => ({ ...before, ...change }))}
        aemData={aemData}
      />
    </ControlSheet>
  );
}
