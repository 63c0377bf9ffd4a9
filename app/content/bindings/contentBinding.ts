import type { Screens } from '#app/foundation/screens';
import type { PageKey } from '../aem/aemPages';

export type ContentBinding = {
  screens: readonly (keyof typeof Screens)[];
  /** Looked up in this order before anything is read. */
  pages: readonly PageKey[];
  /** Components that the screen reads under their own names. */
  keys: { readonly [page in PageKey]?: readonly string[] };
  /** Content key -> page and name of the component behind it. */
  renamed?: { readonly [contentKey: string]: readonly [page: PageKey, component: string] };
  /** Present without a value. */
  empty?: readonly string[];
};
