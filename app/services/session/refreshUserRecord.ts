import { getUser, setUser, type UserRecord } from '#app/foundation/userSession';
import { getUserInfo } from '#app/services/backend/account';
import { correctConsents } from '#app/services/crm/correctConsents';

/** Fetches the user's record and keeps it in the session. */
export async function refreshUserRecord(): Promise<UserRecord> {
  const [before] = await getUser();
  const [answer, error] = await getUserInfo();
  if (error) throw error;
  const user = answer?.user;
  if (!user) throw new Error('The answer holds no user');
  const [session] = await getUser();
  // A late answer must not go to whoever has signed in since.
  if (!session?.token || session.token !== before?.token) throw new Error('The session has ended');
  // Nor may it undo what was saved while it was on its way.
  if (session.user && JSON.stringify(session.user) !== JSON.stringify(before.user)) return session.user;
  await setUser({ user });
  void correctConsents({
    marketing_email_opt_in: user.userOptedInForEmails,
    marketing_notifications_opt_in: user.userOptedInForPushNotifications,
    marketing_sms_opt_in: user.userOptedInForSMS,
  });
  return user;
}
