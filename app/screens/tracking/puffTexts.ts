/*
 * Hands the count to formFor to choose between the singular and plural label; countedPuffs puts
 * that same count before the word.
 */
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import { formFor } from '#app/content/plurals';

export const puffUnit = (aemData: AemData, count: number | null): string =>
  getAemRawTextLabel(formFor(count, aemData.UT_PUFF_LABEL, aemData.UT_PUFFS_LABEL));

/** Such as "12 puffs". */
export const countedPuffs = (aemData: AemData, count: number | null): string =>
  `${count} ${puffUnit(aemData, count)}`;
