/** The second half of a double press comes before the other app is in front. */
const REST_MS = 500;

let last = { url: '', time: Number.NEGATIVE_INFINITY };

const opensOutside = /^(https?|mailto|tel|sms):/i;

/** Shop addresses are for phones with a shop; a browser has none. */
export const canOpenExternal = async (url: string): Promise<boolean> => opensOutside.test(url);

/** Hands an address to whatever the phone opens it with; fails when nothing does. */
export async function openExternal(url: string): Promise<void> {
  if (!opensOutside.test(url)) throw new Error('Nothing on this phone opens that address.');
  const { url: lastUrl, time } = last;
  last = { url, time: performance.now() };
  if (url === lastUrl && last.time - time < REST_MS) return;
  if (/^https?:/i.test(url)) {
    window.open(url, '_blank', 'noopener,noreferrer');
    return;
  }
  // Dialler and mail take over without a page of their own.
  const link = document.createElement('a');
  link.href = url;
  link.click();
}
