import type { PageTexts } from './textTables';

const keys = 'JANUARY FEBRUARY MARCH APRIL MAY JUNE JULY AUGUST SEPTEMBER OCTOBER NOVEMBER DECEMBER';

/** The components of a page that name the months; `names` holds them in order, parted by blanks. */
export const monthTexts = (prefix: string, names: string): PageTexts => {
  const ordered = names.split(' ');
  return Object.fromEntries(keys.split(' ').map((key, index) => [prefix + key, ordered[index] ?? '']));
};
