type SignInProof = { token: string; userId: string };

/** Takes the session out of the link with which the web page returns; null when it is not such a link. */
export function readSignInLink(link: string, prefix: string): SignInProof | null {
  if (!link.startsWith(prefix)) return null;
  const found: Partial<Record<string, string>> = {};
  try {
    for (const pair of (link.split('?')[1] ?? '').split('&')) {
      const [name = '', ...value] = pair.split('=');
      found[name] = decodeURIComponent(value.join('='));
    }
  } catch {
    return null;
  }
  const { token, userId } = found;
  return token && userId ? { token, userId } : null;
}
