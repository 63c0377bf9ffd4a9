import moment from 'moment';
import { getUser } from '#app/foundation/userSession';
import { reviewSdk } from '#platform/sdks';

const DAYS_TO_KNOW_THE_APP = 3;

/** Whoever has used the app for some days may have an opinion. */
export async function askForReview(): Promise<void> {
  const [session] = await getUser();
  const firstLogin = session?.user?.userExtra?.find(({ key }) => key === 'DOZIZU_EVER_LOGGED');
  if (!firstLogin) return;
  if (moment().diff(firstLogin.createdAt, 'days', true) > DAYS_TO_KNOW_THE_APP) reviewSdk.request();
}
