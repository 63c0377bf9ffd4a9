import moment from 'moment';
import type { DailyRecord } from '#app/device/usage/usageCollections';

/** When the device's figures last changed or it was last in touch, in the words of the date locale. */
export function lastRefreshText(
  records: readonly DailyRecord[],
  address: string | null,
  lastConnection: number | undefined,
  locale: string,
): string | null {
  if (address === null) return null;
  let latest = lastConnection || 0;
  for (const { serial, lastUpdate } of records) {
    if (serial === address && lastUpdate > latest) latest = lastUpdate;
  }
  if (!latest) return null;
  const time = moment(latest).locale(locale);
  const text =
    locale === 'fr'
      ? `${time.format('DD MMM').replace(/\.$/, '')} ${time.format('YYYY — HH:mm')}`
      : time.format('D MMM YYYY — LT');
  return text.toUpperCase();
}
