/*
 * Follows the texts from the binding tables to the screen that shows them. The first test checks
 * the tables themselves, the second the components that getAemData builds from them, and the last
 * when AEMProvider's lookups write to the store. All of them work on one small English content
 * that is loaded once.
 */
import { render } from '@testing-library/react';
import { beforeAll, expect, test } from 'vitest';
import { Screens } from '#app/foundation/screens';
import { store } from '#app/foundation/store/store';
import { AEMHelper } from './aem/AEMHelper';
import { AEM_PAGES } from './aem/aemPages';
import { AEMProvider, type AemData, getAemData } from './aemData';
import { contentBindings } from './bindings/bindingsOf';
import { getAemRawTextLabel } from './labels';

const pageWith = (pageName: string, texts: Record<string, string>) => ({
  pageName,
  globalDataWrapperList: [
    {
      globalDataMap: {
        'global-data': [Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, { text }]))],
      },
    },
  ],
});

beforeAll(async () => {
  // Only these pages are delivered; a component of another page comes back empty, which the tests
  // below rely on.
  const pages = [
    pageWith(AEM_PAGES.REGISTRATION, { HEALTH_WARNING: 'Nicotine', USER_CHOICE_BTN_LOGIN: 'Log in' }),
    pageWith(AEM_PAGES.LOGIN_2, { LOGIN_EMAIL_PLACEHOLDER: 'name@example.com' }),
    pageWith(AEM_PAGES.YOUR_DETAILS_4, { REGISTRATION_FIELD_REQUIRED: 'never read' }),
  ];
  await new AEMHelper('en_GB').loadJSON({ siteName: 'gb', languages: [{ language: 'en', pages }] });
});

test('every screen has one binding of its own, and reads only pages that it looks up', () => {
  // The last binding is left out of this check, so it may name screens that have a binding of
  // their own.
  const own = contentBindings.slice(0, -1);
  const screens = own.flatMap((binding) => binding.screens);
  expect(new Set(screens).size).toBe(screens.length);
  for (const { pages, keys, renamed = {} } of contentBindings) {
    // Pages reached through a renamed key count as read too. One missing from the pages list would
    // not be looked up before it is read.
    const read = [...Object.keys(keys), ...Object.values(renamed).map(([page]) => page)];
    expect(pages).toEqual(expect.arrayContaining(read));
  }
});

test('a text may be read under another name, or be left out on purpose', () => {
  const landing = getAemData(Screens.Landing);
  expect(getAemRawTextLabel(landing.HEALTH_WARNING_LANDING)).toBe('Nicotine');
  expect(landing).not.toHaveProperty('HEALTH_WARNING');
  // Null means that the delivered page lacks the key; the next line meets a component without
  // fields, because its page never came.
  expect(landing.USER_CHOICE_HEADING).toBeNull();
  expect(landing.REGISTRATION_BTN_NEXT?.component).toBeNull();
  expect(getAemData(Screens.Login).LOGIN_EMAIL_PLACEHOLDER_2?.getText()).toBe('name@example.com');
  const terms = getAemData(Screens.CreateAccount_TermsAndConditions);
  // If the key were absent, the expression would be false and not undefined, so this demands a
  // property that is present without a value.
  expect('REGISTRATION_FIELD_REQUIRED' in terms && terms.REGISTRATION_FIELD_REQUIRED).toBeUndefined();
});

const Screen = ({ aemData, title }: { aemData: AemData; title: string }) => (
  <p>{title + getAemRawTextLabel(aemData.REGISTRATION_FIELD_REQUIRED, 'default')}</p>
);

test('drawing a screen changes nothing in the store, and afterwards only what is new', async () => {
  // Lets pages queued by the tests above reach the store, so that they are not counted here.
  await Promise.resolve();
  let writes = 0;
  let writesWhileDrawing = 0;
  let isDrawing = false;
  const unsubscribe = store.subscribe(() => {
    writes += 1;
    if (isDrawing) writesWhileDrawing += 1;
  });
  const Wrapped = AEMProvider(Screen, Screens.CreateAccount_PrivacyPolicy);
  const draw = async () => {
    isDrawing = true;
    const { container, unmount } = render(<Wrapped title="Title " />);
    isDrawing = false;
    expect(container.textContent).toBe('Title default');
    unmount();
    await Promise.resolve();
  };
  // Puts a bare page in place of the stored copy. The first drawing finds that it differs from the
  // delivered page and writes once afterwards; the second finds them equal and writes nothing.
  store.dispatch({ type: '(AEM) SET_PAGE', payload: { pageName: AEM_PAGES.YOUR_DETAILS_4 } });
  writes = 0;
  await draw();
  await draw();
  unsubscribe();
  expect([writes, writesWhileDrawing]).toEqual([1, 0]);
});
