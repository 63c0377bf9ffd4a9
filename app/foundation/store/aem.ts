/*
 * Keeps the content side of the store: languages, locale, pages by name, one component, and the
 * flavours together with their URL. Each handled action spreads the old state into a new object.
 * An action that is not handled returns the same object, so identity tells whether anything was
 * handled.
 */
import type { ContentLanguage, ContentPage } from '../contentTypes';
import type { RootAction } from './actions';
import { aemConstants } from './actionTypes';
import type { PodFlavourInfo } from './records';

type AemState = {
  debug: boolean;
  languages: ContentLanguage[];
  /** Language and country, as "de_DE". */
  locale: string | null;
  page: null;
  component: Record<string, unknown> | null;
  pages: Record<string, ContentPage> | null;
  flavours: PodFlavourInfo[];
  flavoursURL: string | null;
};

const initialState: AemState = {
  debug: false,
  languages: [],
  locale: null,
  page: null,
  component: null,
  pages: null,
  flavours: [],
  flavoursURL: null,
};

export function aem(state = initialState, action: RootAction): AemState {
  switch (action.type) {
    case aemConstants.SET_DEBUG:
      return { ...state, debug: action.payload };
    case aemConstants.SET_LANGUAGES:
      return { ...state, languages: action.payload };
    // Appends without looking for an entry of the same language; UPDATE_LANGUAGE changes each
    // entry that matches, so two of one language change together.
    case aemConstants.ADD_LANGUAGE:
      return { ...state, languages: [...state.languages, action.payload] };
    case aemConstants.UPDATE_LANGUAGE:
      return {
        ...state,
        languages: state.languages.map((entry) =>
          entry.language === action.language ? { ...entry, ...action.payload } : entry,
        ),
      };
    case aemConstants.SET_LOCALE:
      return { ...state, locale: action.payload };
    // Spreading null adds nothing, so the first page needs no case of its own. A page whose
    // pageName is known replaces the former one whole.
    case aemConstants.SET_PAGE:
      return { ...state, pages: { ...state.pages, [action.payload.pageName]: { ...action.payload } } };
    case aemConstants.SET_COMPONENT:
      return { ...state, component: action.payload };
    case aemConstants.ADD_FLAVORS:
      return { ...state, flavours: action.payload.flavours, flavoursURL: action.payload.flavoursURL };
    default:
      return state;
  }
}
