import { getUser, setUser, type UserRecord } from '#app/foundation/userSession';
import { getUserInfo } from '#app/services/backend/account';

/** Fetches the user's record and keeps it in the session. */
export async function refreshUserRecord(): Promise<UserRecord> {
  const [before] = await getUser();
  const [answer, error] = await getUserInfo();
  if (error) throw error;
  if (!answer?.user) throw new Error('The answer holds no user');
  const [session] = await getUser();
  // A late answer must not go to whoever has signed in since.
  if (!session?.token || session.token !== before?.token) throw new Error('The session has ended');
  await setUser({ user: answer.user });
  return answer.user;
}
