import { dateText, timeText } from '#app/design/texts/localTime';
import type { DailyRecord } from '#app/device/usage/usageCollections';

/** When the device's figures last changed or it was last in touch, in the form of the date locale. */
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
  return `${dateText(latest, locale)} — ${timeText(latest, locale)}`;
}
