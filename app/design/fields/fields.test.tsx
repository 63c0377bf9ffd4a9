import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { sdkRecords } from '#platform/sdks';
import { touchPause } from '#platform/touchPause';
import { renderWidget } from '../renderWidget';
import { AddressAutocomplete, type AddressAutocompleteHandle } from './AddressAutocomplete';
import { PINChooser, type PINChooserHandle } from './PINChooser';
import { SecurityQuestionChooser } from './SecurityQuestionChooser';
import { TextField } from './TextField';

beforeEach(() => {
  vi.useFakeTimers();
  sdkRecords.clear();
});
afterEach(() => {
  vi.useRealTimers();
});

const typeInto = (input: Element, value: string) => fireEvent.change(input, { target: { value } });

test('a field says that its content is wrong and uncovers a secret on demand', () => {
  renderWidget(<TextField label="Password" secureTextEntry showHide hasError autoComplete="password" />);
  const input = screen.getByLabelText<HTMLInputElement>('Password');
  expect(input.type).toBe('password');
  expect(input.getAttribute('aria-invalid')).toBe('true');
  expect(input.getAttribute('autocomplete')).toBe('off');
  fireEvent.click(screen.getByRole('button', { name: 'Show password' }));
  act(() => vi.advanceTimersByTime(50));
  expect(input.type).toBe('text');
  expect(screen.getByRole('button', { name: 'Hide password' })).toBeTruthy();
});

test('an address search waits for a pause in the typing, and a value set by the host searches nothing', () => {
  const ref = createRef<AddressAutocompleteHandle>();
  const onChangeText = vi.fn();
  const onSearch = vi.fn();
  const onItemSelected = vi.fn();
  const data = [{ Text: '1 High Street', Id: 'a' }, { Text: '2 High Street' }];
  renderWidget(
    <AddressAutocomplete ref={ref} label="Address" {...{ data, onChangeText, onSearch, onItemSelected }} />,
  );
  const input = screen.getByLabelText('Address') as HTMLInputElement;
  for (const text of ['1', '1 ', '1 H']) {
    typeInto(input, text);
    act(() => vi.advanceTimersByTime(200));
  }
  expect(onSearch).not.toHaveBeenCalled();
  act(() => vi.advanceTimersByTime(100));
  expect(onSearch).toHaveBeenCalledExactlyOnceWith('1 H');
  expect(onChangeText.mock.calls).toEqual([[], [], []]);

  fireEvent.click(screen.getByRole('button', { name: '1 High Street' }));
  expect(onItemSelected).toHaveBeenCalledWith(data[0]);
  act(() => ref.current?.setValue('1 High Street London'));
  act(() => vi.advanceTimersByTime(1000));
  expect(input.value).toBe('1 High Street London');
  expect(onSearch).toHaveBeenCalledOnce();
});

test('a security question is chosen, answered and given back', () => {
  const item = { id: 'PET', text: 'First pet?' };
  const answers: unknown[] = [];
  renderWidget(
    <SecurityQuestionChooser
      data={[item, { id: 'CITY', text: 'City?' }]}
      onChange={(answer) => answers.push(answer)}
    />,
  );
  fireEvent.click(screen.getByRole('button', { name: 'First pet?' }));
  // The second half of a double press would land on the chosen question and clear it.
  expect(touchPause.isOn()).toBe(true);
  const field = screen.getByRole('textbox', { name: 'First pet?' });
  expect(document.activeElement).toBe(field);
  expect(screen.queryByText('City?')).toBeNull();
  typeInto(field, 'R');
  act(() => vi.advanceTimersByTime(1000));
  fireEvent.click(screen.getByRole('button', { name: 'First pet?' }));
  expect(answers).toEqual([
    { question: null, answer: '' },
    { question: item, answer: '' },
    { question: item, answer: 'R' },
    { question: null, answer: '' },
  ]);
  expect(screen.getByText('City?')).toBeTruthy();
});

test('PIN boxes need no names of keys: they keep digits, pass the focus on and take it back', () => {
  const ref = createRef<PINChooserHandle>();
  const onChange = vi.fn();
  const pin = (invalid: boolean) => <PINChooser ref={ref} invalid={invalid} onChange={onChange} />;
  const { rerender } = renderWidget(pin(false));
  const boxes = screen.getAllByRole('textbox') as HTMLInputElement[];
  const [first, second, third, fourth] = boxes as [
    HTMLInputElement,
    HTMLInputElement,
    HTMLInputElement,
    HTMLInputElement,
  ];
  const shown = () => boxes.map(({ value }) => value.replace('\u200b', '') || '_').join('');
  /** An on-screen keyboard replaces what is selected, and only the text tells of it. */
  const press = (digit: string) => typeInto(document.activeElement as Element, digit);
  const erase = (box: Element) => typeInto(box, '');
  expect(onChange).toHaveBeenCalledExactlyOnceWith({
    input1Value: '',
    input2Value: '',
    input3Value: '',
    input4Value: '',
  });

  act(() => ref.current?.focusFirstEmptyInput());
  expect(document.activeElement).toBe(first);
  for (const digit of '1299') press(digit);
  expect(shown()).toBe('1299');
  act(() => first.focus());
  for (const digit of '1234') press(digit);
  expect(shown()).toBe('1234');
  expect(boxes).not.toContain(document.activeElement);

  const changes = onChange.mock.calls.length;
  rerender(pin(true));
  expect([shown(), first.getAttribute('aria-invalid')]).toEqual(['____', 'true']);
  expect(document.activeElement).toBe(first);
  expect(onChange).toHaveBeenCalledTimes(changes);
  for (const digit of '1234') press(digit);
  act(() => fourth.focus());
  erase(fourth);
  expect(shown()).toBe('123_');
  expect(first.getAttribute('aria-invalid')).toBe('false');
  erase(fourth);
  expect(shown()).toBe('12__');
  expect(document.activeElement).toBe(third);

  typeInto(second, 'x');
  expect(shown()).toBe('1___');
  typeInto(first, '71');
  expect(shown()).toBe('7___');
  const records = onChange.mock.calls.length;
  erase(first);
  erase(first);
  expect(onChange).toHaveBeenCalledTimes(records + 1);
  act(() => ref.current?.reset());
  expect(onChange).toHaveBeenCalledTimes(records + 2);
});
