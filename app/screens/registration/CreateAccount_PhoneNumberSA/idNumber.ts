import { digitsOf } from '../signup/phoneNumbers';

const LENGTH = 13;

export type IdVerdict = 'right' | 'wrong' | 'noNumber';

/** The check digit as in ISO/IEC 7812-1: every second digit from the right counts double. */
function hasRightCheckDigit(digits: string): boolean {
  const sum = [...digits].reverse().reduce((total, digit, place) => {
    const value = Number(digit) * (place % 2 === 1 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return sum % 10 === 0;
}

/** A text that could be no number at all is told apart: that is a slip of the finger, not a wrong number. */
export function testIdNumber(text: string): IdVerdict {
  if (text.length < 2 || digitsOf(text) !== text) return 'noNumber';
  return text.length === LENGTH && hasRightCheckDigit(text) ? 'right' : 'wrong';
}
