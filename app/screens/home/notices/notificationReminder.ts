import moment from 'moment';
import { type AppConfig, getAppConfig, setAppConfig } from '#app/foundation/appConfig';
import { CustomerProperties } from '#app/foundation/customerProperties';
import type { TenantConfig } from '#app/foundation/tenant';
import type { ScreenTenant } from '#app/navigation/TenantProvider';
import { ThingsHelper } from '#app/services/things/ThingsHelper';
import { permissions } from '#platform/permissions';

const NEVER = -1;
const DEFAULT_DAYS = 30;
const SNOOZED_DAYS = 15;

type Wait = Pick<AppConfig, 'lastLoginDate' | 'isSnoozedNotificationsPermissionCheck'>;

/** Whether the days since the last sign-in, or since the user put it off, are over. */
export function isReminderDue(
  { lastLoginDate, isSnoozedNotificationsPermissionCheck }: Wait,
  marketDays: TenantConfig['days_until_notifications_permissions_check'],
  now = Date.now(),
): boolean {
  if (lastLoginDate === undefined || lastLoginDate === NEVER) return false;
  const days = isSnoozedNotificationsPermissionCheck ? SNOOZED_DAYS : Number(marketDays || DEFAULT_DAYS);
  return now >= moment(lastLoginDate).add(days, 'days').valueOf();
}

/** The first use that the backend knows of, in whatever form it keeps the time. */
async function readLastActive(): Promise<number | undefined> {
  const [value] = await new ThingsHelper('CUSTOMER').getProperties([
    { name: CustomerProperties.MKT_LASTACTIVE },
  ]);
  if (typeof value !== 'string' && typeof value !== 'number') return undefined;
  const time = Number(value) || new Date(value).getTime();
  return time > 0 ? time : undefined;
}

/** What to do with the reminder: leave it as it is when the time has not come. */
export async function checkNotificationPermissions(tenant: ScreenTenant): Promise<'show' | 'hide' | 'leave'> {
  if (await permissions.check('notifications')) return 'hide';
  const [config, error] = await getAppConfig();
  if (error || !config) return 'leave';
  let { lastLoginDate } = config;
  if (lastLoginDate === undefined) {
    lastLoginDate = await readLastActive();
    if (lastLoginDate === undefined) return 'leave';
    await setAppConfig({ lastLoginDate });
  }
  const isDue = isReminderDue(
    { ...config, lastLoginDate },
    tenant.days_until_notifications_permissions_check,
  );
  return isDue ? 'show' : 'leave';
}

export const remindInTwoWeeks = () =>
  setAppConfig({ lastLoginDate: Date.now(), isSnoozedNotificationsPermissionCheck: true });

export const remindNoMore = () =>
  setAppConfig({ lastLoginDate: NEVER, isSnoozedNotificationsPermissionCheck: false });
