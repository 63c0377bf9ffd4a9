/*
 * Builds label keys from a month's number or a time's unit and reads their texts from the content.
 */
import type { AemData } from '#app/content/aemData';
import { getAemRawTextLabel } from '#app/content/labels';
import type { TimeUnit } from './podFigures';

const MONTHS = [
  'JANUARY',
  'FEBRUARY',
  'MARCH',
  'APRIL',
  'MAY',
  'JUNE',
  'JULY',
  'AUGUST',
  'SEPTEMBER',
  'OCTOBER',
  'NOVEMBER',
  'DECEMBER',
] as const;

/** 1 is January. */
export const monthName = (aemData: AemData, month: number | null): string => {
  // Null gives index -1 and 13 gives 12; both miss the array and end in the dashes.
  const name = MONTHS[(month ?? 0) - 1];
  return name ? getAemRawTextLabel(aemData[`POD_TRACKER_MONTH_${name}`]) : '--';
};

export const unitName = (aemData: AemData, unit: TimeUnit): string =>
  getAemRawTextLabel(aemData[`POD_TRACKER_${unit}`]);
