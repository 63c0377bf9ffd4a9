const usualRights = [
  'allow-downloads',
  'allow-forms',
  'allow-modals',
  'allow-popups',
  'allow-popups-to-escape-sandbox',
  'allow-same-origin',
  'allow-scripts',
].join(' ');

/** A page from elsewhere works as usual within its frame, but cannot take the app's own page away. */
export const frameRights = (url: string): string | undefined =>
  new URL(url).origin === location.origin ? undefined : usualRights;
