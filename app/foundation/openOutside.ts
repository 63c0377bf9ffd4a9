import { openExternal } from '#platform/web';

/** Hands an address to the phone, unless it is one that only a page could mean. */
export function openOutside(address = '') {
  if (!/^(https?|tel|mailto):/i.test(address)) return;
  // A phone that cannot open the link says so itself.
  openExternal(address).catch(() => undefined);
}
