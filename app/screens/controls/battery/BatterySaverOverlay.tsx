/*
 * Presents a question on a sheet that the parent opens and closes through a ref. `show` stores a
 * callback and opens the sheet; the confirm button runs that callback and then `onDisable`.
 * Confirming does not close the sheet here, which is left to `hide`, whereas the cancel button
 * hides it directly.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { QORIcon } from '#app/design/icons/QORIcon';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { colors } from '#app/design/tokens';
import type { DeviceRecord } from '#app/foundation/store/records';
import { ControlSheet, sheetTexts } from '../device/ControlSheet';

export type BatterySaverOverlayHandle = {
  /** Of several callbacks the last one counts. */
  show: (onConfirm?: () => void) => void;
  /**
   * Also makes the confirm button ineffective at once, before the sheet has gone.
   */
  hide: () => void;
};

type BatterySaverOverlayProps = {
  currentDevice: DeviceRecord;
  labelHeader: string;
  /** "$0" marks the place of the device's name, which always stands at the end. */
  labelFirstLine: string;
  labelSecondLine: string;
  labelBtnOk: string;
  labelBtnCancel: string;
  onDisable?: () => void;
  onDismissed?: () => void;
  ref?: Ref<BatterySaverOverlayHandle>;
};

/** The saver limits the device at this moment: asks whether to switch it off. */
export function BatterySaverOverlay({
  currentDevice,
  labelHeader,
  labelFirstLine,
  labelSecondLine,
  labelBtnOk,
  labelBtnCancel,
  onDisable,
  onDismissed,
  ref,
}: BatterySaverOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  // True from `show` until `hide` or the sheet's report that it was dismissed. Being a ref, it
  // changes without a render and is up to date in the very next press.
  const presented = useRef(false);
  // Replaced at each `show`, even by undefined, so that a callback from an earlier opening is not
  // run for a later one.
  const confirm = useRef<() => void>(undefined);

  useImperativeHandle(
    ref,
    () => ({
      show: (onConfirm) => {
        presented.current = true;
        confirm.current = onConfirm;
        slider.current?.show();
      },
      hide: () => {
        presented.current = false;
        slider.current?.hide();
      },
    }),
    [],
  );

  const disable = () => {
    // The sheet stays in view for a moment, but is answered once.
    if (!presented.current) return;
    confirm.current?.();
    onDisable?.();
  };
  // Cancelling goes to the slider without passing through `hide`, so the flag has to be cleared
  // here too.
  const dismiss = () => {
    presented.current = false;
    onDismissed?.();
  };

  // In the first line "Limited on $0" loses its mark, and the name follows after a no-break space,
  // which keeps the two from being parted at a line end.
  return (
    <ControlSheet
      ref={slider}
      onDismissed={dismiss}
      title={labelHeader}
      buttons={
        <>
          <QeloButton onPress={disable}>{labelBtnOk}</QeloButton>
          <QeloButton buttonType="secondary" onPress={() => slider.current?.hide()}>
            {labelBtnCancel}
          </QeloButton>
        </>
      }
    >
      <Text style={[sheetTexts.lead, styles.line]}>
        {`${labelFirstLine.replace('$0', '')}\u00a0${currentDevice.deviceName ?? ''}`}
      </Text>
      <Text style={[sheetTexts.body, styles.line]}>{labelSecondLine}</Text>
      <View style={styles.icon}>
        <QORIcon name="battery-in-charge" size={50} color={colors.white} />
      </View>
    </ControlSheet>
  );
}

const styles = StyleSheet.create({ line: { textAlign: 'center' }, icon: { alignItems: 'center' } });
