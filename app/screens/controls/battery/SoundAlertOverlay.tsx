/*
 * Asks for the kind of battery alert on a sheet opened through a ref. `show` puts the given type
 * into both the radio group and a ref of its own; a selection updates that ref and is logged, and
 * saving hands its content to `onSave`. The sheet stays open until `hide` or until it is
 * dismissed.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { Text } from 'react-native';
import type { AemData } from '#app/content/aemData';
import { getAemRawCtaItemLabel, getAemRawHeaderLabel, getAemRawTextLabel } from '#app/content/labels';
import { QeloButton } from '#app/design/buttons/QeloButton';
import { RadioGroup, type RadioGroupHandle } from '#app/design/pickers/RadioGroup';
import type { BottomSliderHandle } from '#app/design/sheets/BottomSlider';
import { BatteryRemindersAlertType } from '#app/foundation/devices';
import { AnalyticsHelper } from '#app/services/analytics/AnalyticsHelper';
import { ControlSheet, sheetTexts } from '../device/ControlSheet';

export type SoundAlertOverlayHandle = {
  /**
   * Takes the type in force, since no prop carries it; a later change of it is not seen while the
   * sheet is open.
   */
  show: (alertType: number) => void;
  hide: () => void;
};

type SoundAlertOverlayProps = {
  aemData: AemData;
  loading: boolean;
  onSave: (alertType: number) => void;
  ref?: Ref<SoundAlertOverlayHandle>;
};

const { SoundAndHaptic, SoundOnly, HapticOnly, NoAlert } = BatteryRemindersAlertType;

/**
 * NoAlert has no entry, so it cannot be picked here, though `show` may be given it.
 */
const choices = [
  { value: SoundAndHaptic, textKey: 'BATT_PREF_SOUND_HAPTICS', analyticsValue: 'sound_and_haptic' },
  { value: SoundOnly, textKey: 'BATT_PREF_SOUND', analyticsValue: 'sound' },
  { value: HapticOnly, textKey: 'BATT_PREF_HAPTICS', analyticsValue: 'haptic' },
] as const;

/**
 * Serves in analytics both as the name of the screen and as that of the field.
 */
const FIELD = 'low_battery_alert_settings';

/** How the device draws attention to its battery. */
export function SoundAlertOverlay({ aemData, loading, onSave, ref }: SoundAlertOverlayProps) {
  const slider = useRef<BottomSliderHandle>(null);
  const group = useRef<RadioGroupHandle<number>>(null);
  // What saving sends. If `show` was given NoAlert and nothing is picked, NoAlert goes to
  // `onSave`.
  const chosen = useRef<number>(NoAlert);

  useImperativeHandle(
    ref,
    () => ({
      show: (alertType) => {
        slider.current?.show();
        new AnalyticsHelper().logFirebaseEventScreenView(FIELD);
        group.current?.setValue(alertType);
        // Without this, saving right after opening would send the choice of the previous opening.
        chosen.current = alertType;
      },
      hide: () => slider.current?.hide(),
    }),
    [],
  );

  const choose = (alertType: number) => {
    chosen.current = alertType;
    // A type without an entry is still kept and sent; only its analytics value is then undefined.
    const choice = choices.find(({ value }) => value === alertType);
    new AnalyticsHelper().logFirebaseEventFormChanged(FIELD, choice?.analyticsValue);
  };
  const save = () => {
    // A press during a running save is neither logged nor passed on.
    if (loading) return;
    new AnalyticsHelper().logFirebaseEventClick('save');
    onSave(chosen.current);
  };

  // Used twice: as the visible text and as the accessible name of the radio group.
  const question = getAemRawTextLabel(aemData.BATT_PREF_CONFIGURE_ALERT_SELECTOR);
  return (
    <ControlSheet
      ref={slider}
      title={getAemRawHeaderLabel(aemData.BATT_PREF_ALERT_SETTINGS_HEADER)}
      buttons={
        <QeloButton loading={loading} onPress={save}>
          {getAemRawCtaItemLabel(aemData.BATT_PREF_SAVE_SETTINGS_BTN)}
        </QeloButton>
      }
    >
      <Text style={[sheetTexts.body, { textAlign: 'center' }]}>{question}</Text>
      <RadioGroup
        ref={group}
        accessibilityLabel={question}
        onSelect={choose}
        data={choices.map(({ value, textKey }) => ({ value, label: getAemRawTextLabel(aemData[textKey]) }))}
      />
    </ControlSheet>
  );
}
