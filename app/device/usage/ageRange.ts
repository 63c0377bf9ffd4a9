import moment from 'moment';

const RANGES = [
  { from: 65, text: '65+' },
  { from: 55, text: '55-64' },
  { from: 45, text: '45-54' },
  { from: 35, text: '35-44' },
  { from: 25, text: '25-34' },
  { from: 18, text: '18-24' },
];

/** The empty text without a date of birth; nothing under 18 or when the date cannot be read. */
export function calcAgeRange(dateOfBirth: string | null | undefined): string | undefined {
  if (!dateOfBirth) return '';
  const age = moment().diff(moment(dateOfBirth, [moment.ISO_8601, 'YYYY/MM/DD']), 'years');
  return RANGES.find(({ from }) => age >= from)?.text;
}
