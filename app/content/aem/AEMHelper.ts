/*
 * Loads content documents into the store and reads them back for the language of the current
 * locale. A load from an address and a load of a ready object both end in loadLocalJSON, which
 * adds or updates one store entry per language. Reading takes two steps in order: getPage makes
 * the current language's page the copy kept under its name, then getComponent or getComponents
 * read that copy and not the language list.
 */
import type { ContentDocument, ContentLanguage, ContentPage } from '#app/foundation/contentTypes';
import { aemActions } from '#app/foundation/store/actions';
import { store } from '#app/foundation/store/store';
import { isWebAddress, originOf, requestContent } from '../contentRequest';
import { AEMComponent } from './AEMComponent';
import { pageComponents } from './contentPages';
import { keepPage, pageCopy } from './pageCopies';

type Source = string | ContentDocument;

/** Loads the market's texts and finds them again; all it knows lies in the content slice. */
export class AEMHelper {
  constructor(locale?: string | null, source?: Source | readonly Source[] | null) {
    if (locale) this.setLocale(locale);
    if (!source) return;
    for (const one of Array.isArray(source) ? source : [source]) {
      // Nobody can wait for a constructor: whoever needs the outcome calls loadJSON.
      this.loadJSON(one).catch(() => undefined);
    }
  }

  /**
   * A string that is no web address is treated as a document; as it has no languages, nothing is
   * stored and no error is raised.
   */
  async loadJSON(source?: Source | null): Promise<unknown> {
    if (!source) throw new Error('[loadJSON] Invalid src parameter!');
    if (isWebAddress(source)) return this.loadRemoteJSON(source);
    return this.loadLocalJSON(source);
  }

  async loadRemoteJSON(address: string): Promise<unknown> {
    const document = await requestContent(address);
    await this.loadLocalJSON(document, originOf(address));
    return document;
  }

  async loadLocalJSON(document: unknown, assetsBaseURL?: string): Promise<void> {
    const { languages, siteName } = (document ?? {}) as Partial<ContentDocument>;
    // An empty or shapeless document leaves the stored languages as they are. One with languages
    // but no site name fails on the next line, before anything is dispatched.
    if (!Array.isArray(languages) || languages.length === 0) return;
    if (typeof siteName !== 'string') throw new Error('[loadJSON] The document names no site');
    const known = new Set(store.getState().aem.languages.map(({ language }) => language));
    const country = siteName.toUpperCase();
    for (const entry of languages) {
      if (!entry?.language) continue;
      const { language } = entry;
      const pages = Array.isArray(entry.pages) ? entry.pages.filter((page) => page?.pageName) : [];
      const delivered = { country, pages, assetsBaseURL };
      if (known.has(language)) store.dispatch(aemActions.updateLanguage(language, delivered));
      else store.dispatch(aemActions.addLanguage({ language, ...delivered }));
    }
  }

  setLocale(locale: string): void {
    store.dispatch(aemActions.setLocale(locale));
  }

  _getLocalizedObject(): ContentLanguage | null {
    const { locale, languages } = store.getState().aem;
    // Only the part before the underscore counts: 'fr_CA' looks for 'fr', and the country of the
    // entry is not compared.
    const code = locale?.split('_')[0];
    return languages.find(({ language }) => language === code) ?? null;
  }

  /**
   * When the current language lacks the page, the earlier copy stays, so texts of another language
   * may still be read under this name.
   */
  getPage(pageName: string): this {
    const page = this.getPages()?.find((candidate) => candidate.pageName === pageName);
    if (page) keepPage(page);
    return this;
  }

  /** Null when the page lacks the key, an empty component when the page was never delivered. */
  getComponent(pageName: string, key: string): AEMComponent | null {
    const page = pageCopy(pageName);
    return page ? (pageComponents(page).get(key) ?? null) : new AEMComponent();
  }

  getComponents(pageName: string): AEMComponent[] {
    const page = pageCopy(pageName);
    return page ? [...pageComponents(page).values()] : [];
  }

  getPages(): readonly ContentPage[] | null {
    return this._getLocalizedObject()?.pages ?? null;
  }

  getAssetsBaseURL(): string | null {
    return this._getLocalizedObject()?.assetsBaseURL ?? null;
  }
}
