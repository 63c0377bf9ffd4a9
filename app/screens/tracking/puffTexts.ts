import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';

export const puffUnit = (aemData: AemData, count: number | null): string =>
  (count === 1 && getAemRawTextLabel(aemData.UT_PUFF_LABEL)) || getAemRawTextLabel(aemData.UT_PUFFS_LABEL);

/** Such as "12 puffs". */
export const countedPuffs = (aemData: AemData, count: number | null): string =>
  `${count} ${puffUnit(aemData, count)}`;
