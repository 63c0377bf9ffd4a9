import moment from 'moment';
import { store } from '#app/foundation/store/store';
import type { ThemeRecord } from '#app/foundation/theme';

/** Skins carry local dates as "MM/DD/YYYY". */
export const skinDate = (text?: string | null) => moment(text ?? '', ['MM/DD/YYYY', 'M/D/YYYY'], true);

/** From the first instant of the start date to the first instant of the end date. */
export function checkThemeAvailable(start?: string | null, end?: string | null): boolean {
  const now = Date.now();
  return skinDate(start).valueOf() <= now && now <= skinDate(end).valueOf();
}

export const isThemeAvailable = (theme: ThemeRecord) =>
  checkThemeAvailable(theme.startAvailabilityDate, theme.endAvailabilityDate);

export const isThemeOver = ({ endAvailabilityDate }: ThemeRecord) =>
  skinDate(endAvailabilityDate).valueOf() < Date.now();

export function getAvailableThemes(): ThemeRecord[] {
  return (store.getState().theme.themeList ?? []).filter(isThemeAvailable);
}
