/*
 * Mounts the toggle, the checkbox and the radio group through the shared render helper and checks
 * which changes reach their callbacks: a press or key stroke is reported, a change that the host
 * makes through a prop or the ref is not. The state is read back from accessibility roles and
 * attributes, so the tests depend on those and not on inner state.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { renderWidget } from '../renderWidget';
import { Checkbox } from './Checkbox';
import { RadioGroup, type RadioGroupHandle } from './RadioGroup';
import { Toggle, type ToggleHandle } from './Toggle';

test('a toggle flips at a press even if the host does not follow, and follows the host silently', () => {
  const onToggle = vi.fn();
  const ref = createRef<ToggleHandle>();
  const toggle = (isOn: boolean, disable = false) => (
    <Toggle
      ref={ref}
      isOn={isOn}
      disable={disable}
      item="mail"
      onToggle={onToggle}
      accessibilityLabel="Mail"
    />
  );
  const { rerender } = renderWidget(toggle(true));
  const isOn = () => screen.getByRole('switch', { name: 'Mail' }).getAttribute('aria-checked');
  expect(isOn()).toBe('true');
  expect(onToggle).not.toHaveBeenCalled();

  fireEvent.click(screen.getByRole('switch'));
  expect(onToggle).toHaveBeenCalledExactlyOnceWith(false, 'mail');
  // The host hands in the same true as before the press, and the toggle has to keep its own false.
  rerender(toggle(true));
  expect(isOn()).toBe('false');

  // Turned on through the ref first, so that the false from the host is a visible change; on a
  // toggle that is already off the next expectation would prove nothing.
  act(() => ref.current?.setIsOn(true));
  rerender(toggle(false));
  expect(isOn()).toBe('false');
  rerender(toggle(false, true));
  fireEvent.click(screen.getByRole('switch'));
  expect(isOn()).toBe('false');
  // Still the one call from the first press: setIsOn, the new props and the press on the disabled
  // toggle added none.
  expect(onToggle).toHaveBeenCalledOnce();
});

test('a checkbox can be turned over with the keyboard', () => {
  const onChange = vi.fn();
  renderWidget(<Checkbox accessibilityLabel="I agree" onChange={onChange} />);
  const box = screen.getByRole('checkbox', { name: 'I agree', checked: false });
  box.focus();
  // fireEvent sends single events, so a key stroke needs both its halves.
  fireEvent.keyDown(box, { key: ' ' });
  fireEvent.keyUp(box, { key: ' ' });
  expect(onChange).toHaveBeenCalledExactlyOnceWith(true);
  // The same element has to survive the change; a new one would lose the keyboard focus.
  expect(screen.getByRole('checkbox', { checked: true })).toBe(box);
});

test('a radio group reports presses only, also on the chosen row', () => {
  const onSelect = vi.fn();
  const ref = createRef<RadioGroupHandle<string>>();
  const data = [
    { value: 'a', label: 'Sound' },
    { value: 'b', label: 'Haptic' },
  ];
  renderWidget(<RadioGroup ref={ref} data={data} onSelect={onSelect} />);
  act(() => ref.current?.setValue('b'));
  const chosen = screen.getByRole('radio', { checked: true, name: 'Haptic' });
  expect(onSelect).not.toHaveBeenCalled();
  fireEvent.click(chosen);
  expect(onSelect).toHaveBeenCalledExactlyOnceWith('b');
  // A value that no row has clears the choice instead of leaving 'b' chosen.
  act(() => ref.current?.setValue('none of them'));
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
});
