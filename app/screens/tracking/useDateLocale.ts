import { getLocaleForDateLocalizationForPuffs } from '#app/foundation/dates';
import { useAppSelector } from '#app/foundation/store/store';
import '#app/device/usage/weeks';

/** The language of the trackers' dates, with the first day of its weeks. */
export const useDateLocale = () =>
  useAppSelector(({ aem }) => getLocaleForDateLocalizationForPuffs({ locale: aem.locale ?? 'en' }));
