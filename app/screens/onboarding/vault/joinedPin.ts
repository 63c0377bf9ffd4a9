/*
 * Joins the four boxes in order as text, so 0, 1, 2, 3 gives `0123`.
 */
import type { PinInputValues } from '#app/design/fields/PINChooser';

/** Null while a box is empty. */
export function joinedPin({ input1Value, input2Value, input3Value, input4Value }: PinInputValues) {
  const digits = [input1Value, input2Value, input3Value, input4Value];
  return digits.every((digit) => digit !== '') ? digits.join('') : null;
}
