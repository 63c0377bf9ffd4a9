import type { ContentPage } from '#app/foundation/contentTypes';
import { aemActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { sameData } from '../sameData';

/** Pages that were looked up while a screen was drawing; the store gets them right after. */
const waiting = new Map<string, ContentPage>();

const storedPage = (pageName: string): ContentPage | undefined => store.getState().aem.pages?.[pageName];

export function pageCopy(pageName: string): ContentPage | undefined {
  return waiting.get(pageName) ?? storedPage(pageName);
}

/** Makes the page the one that is read under its name, also after a restart or in another language. */
export function keepPage(page: ContentPage): void {
  if (sameData(pageCopy(page.pageName), page)) return;
  if (waiting.size === 0) queueMicrotask(storeWaitingPages);
  waiting.set(page.pageName, page);
}

function storeWaitingPages(): void {
  const pages = [...waiting.values()];
  waiting.clear();
  for (const page of pages) {
    if (!sameData(storedPage(page.pageName), page)) store.dispatch(aemActions.setPage(page));
  }
}
