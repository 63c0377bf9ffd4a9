/*
 * Shows toggles, checkboxes and radio groups side by side in their states. The states are fixed by
 * props, and the page keeps none itself.
 */
import { View } from 'react-native';
import { Checkbox } from '#app/design/pickers/Checkbox';
import { RadioButtonGroup, RadioGroup } from '#app/design/pickers/RadioGroup';
import { Toggle, ToggleRow } from '#app/design/pickers/Toggle';
import { Page, Specimen } from '../specimen';

/**
 * The value identifies a choice and the label is what is read; the preselection below names a
 * value.
 */
const alerts = [
  { value: 'sound', label: 'Sound only' },
  { value: 'haptic', label: 'Haptic only' },
  { value: 'both', label: 'Sound and haptic' },
];

export function Choices() {
  // RadioGroup gets its choice through its ref, not a prop. React calls an inline ref again after
  // each render of this page, which sets 'haptic' anew, and passes null on unmount, hence the
  // optional call.
  return (
    <Page>
      <Specimen name="Toggle: off, on, disabled">
        <View style={{ flexDirection: 'row', gap: 20 }}>
          <Toggle accessibilityLabel="First" />
          <Toggle accessibilityLabel="Second" isOn />
          <Toggle accessibilityLabel="Third" isOn disable />
        </View>
      </Specimen>
      <Specimen name="ToggleRow">
        <ToggleRow label="Battery saver" stateValue />
      </Specimen>
      <Specimen name="Checkbox: off, on, disabled">
        <View style={{ flexDirection: 'row', gap: 20 }}>
          <Checkbox accessibilityLabel="First" />
          <Checkbox accessibilityLabel="Second" checked />
          <Checkbox accessibilityLabel="Third" checked disabled />
        </View>
      </Specimen>
      <Specimen name="RadioGroup">
        <RadioGroup data={alerts} accessibilityLabel="Alert" ref={(group) => group?.setValue('haptic')} />
      </Specimen>
      <Specimen name="RadioButtonGroup">
        <RadioButtonGroup options={['Every day', 'Every week']} selectedOption={1} />
      </Specimen>
    </Page>
  );
}
