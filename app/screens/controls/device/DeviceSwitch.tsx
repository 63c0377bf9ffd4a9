import { useRef, useState } from 'react';
import { View } from 'react-native';
import { Toggle, type ToggleHandle } from '#app/design/pickers/Toggle';
import { waiting } from './waiting';

type DeviceSwitchProps = {
  isOn: boolean;
  isDisabled?: boolean;
  /** Completes with whether the change was made. */
  onSwitch: (isOn: boolean) => Promise<boolean>;
  accessibilityLabel: string;
};

/** A switch that flips when it is pressed, and flips back when the device does not follow. */
export function DeviceSwitch({ isOn, isDisabled, onSwitch, accessibilityLabel }: DeviceSwitchProps) {
  const toggle = useRef<ToggleHandle>(null);
  const [isAsking, setIsAsking] = useState(false);

  const change = async (wanted: boolean) => {
    // One question at a time: the switch has flipped already.
    if (isAsking) return toggle.current?.setIsOn(!wanted);
    setIsAsking(true);
    const isDone = await onSwitch(wanted);
    setIsAsking(false);
    if (!isDone) toggle.current?.setIsOn(!wanted);
  };

  return (
    <View aria-busy={isAsking} style={isAsking && waiting}>
      <Toggle
        ref={toggle}
        isOn={isOn}
        disable={isDisabled}
        onToggle={change}
        accessibilityLabel={accessibilityLabel}
      />
    </View>
  );
}
