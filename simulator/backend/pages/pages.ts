import { accountOfLogin, changePassword, createAccount } from '../accounts';
import { type Answer, type Call, html, Refusal, type Route } from '../call';
import { findMarket } from '../markets/markets';
import { loyaltyOf } from '../outsideServices';
import { places, writeAddress } from '../places';
import type { Account } from '../state';
import { exportArchive } from '../usage';
import { documents, type Language } from './documents';
import { documentPage, escapeHtml, form, languageOf, layout, lead } from './layout';
import { type Words, words } from './words';

/** What the app listens for; the token travels in no other address than this one. */
const APP_LINK = 'dozizu://sign-in';

type Visit = { call: Call; language: Language; country: string; say: Words };

const visit = (call: Call): Visit => {
  const locale = call.params.locale ?? '';
  const language = languageOf(locale);
  return { call, language, country: locale.slice(3, 5), say: words[language] };
};

const message = ({ language }: Visit, title: string, text = '') => html(layout(language, title, lead(text)));

const credentials = (say: Words) => [
  { name: 'email', label: say.email, type: 'email' as const, autocomplete: 'username' },
  { name: 'password', label: say.password, type: 'password' as const, autocomplete: 'current-password' },
];

const newPassword = (say: Words) => ({
  name: 'newPassword',
  label: say.newPassword,
  type: 'password' as const,
  autocomplete: 'new-password',
  hint: say.passwordRule,
});

const sent = ({ body }: Call) => Object.fromEntries(new URLSearchParams(body.toString('utf8')));

type FormPage = {
  title: (say: Words) => string;
  lead: (say: Words) => string;
  fields: (say: Words) => Parameters<typeof form>[0];
  button: (say: Words) => string;
  submit: (visit: Visit, fields: Record<string, string>) => Promise<Answer>;
};

const login = ({ call }: Visit, fields: Record<string, string>) =>
  accountOfLogin(call.store, fields.email ?? '', fields.password ?? '');

function returnToApp({ call, language, say }: Visit, account: Account) {
  const query = new URLSearchParams({ token: call.store.startSession(account.id), userId: account.id });
  const link = `${APP_LINK}?${query}`;
  return html(
    layout(
      language,
      say.signedIn,
      `<a class="button" id="app-link" href="${escapeHtml(link)}">${escapeHtml(say.backToApp)}</a>
<script src="/pages/app-link.js"></script>`,
    ),
  );
}

const formPages: Readonly<Record<string, FormPage>> = {
  login: {
    title: (say) => say.login,
    lead: () => '',
    fields: credentials,
    button: (say) => say.login,
    submit: async (page, fields) => returnToApp(page, await login(page, fields)),
  },
  signup: {
    title: (say) => say.signup,
    lead: () => '',
    fields: (say) => [
      { name: 'firstName', label: say.firstName, autocomplete: 'given-name' },
      { name: 'lastName', label: say.lastName, autocomplete: 'family-name' },
      { name: 'dateOfBirth', label: say.dateOfBirth, type: 'date', autocomplete: 'bday' },
      { name: 'email', label: say.email, type: 'email', autocomplete: 'username' },
      newPassword(say),
      { name: 'terms', label: say.acceptTerms, type: 'checkbox' },
    ],
    button: (say) => say.signup,
    submit: async (page, fields) => {
      const account = await createAccount(page.call.store, page.country, {
        email: fields.email,
        password: fields.newPassword,
        firstName: fields.firstName,
        lastName: fields.lastName,
        dateOfBirth: fields.dateOfBirth?.replaceAll('-', '/'),
        dozizuConnected: true,
      });
      return returnToApp(page, account);
    },
  },
  'my-account': {
    title: (say) => say.myAccount,
    lead: (say) => say.myAccountLead,
    fields: (say) => [
      { name: 'firstName', label: say.firstName, autocomplete: 'given-name', optional: true },
      { name: 'lastName', label: say.lastName, autocomplete: 'family-name', optional: true },
      { name: 'phoneNumber', label: say.phoneNumber, type: 'tel', autocomplete: 'tel', optional: true },
      ...credentials(say),
    ],
    button: (say) => say.save,
    submit: async (page, fields) => {
      const { profile } = await login(page, fields);
      for (const name of ['firstName', 'lastName', 'phoneNumber']) {
        if (fields[name]?.trim()) profile[name] = fields[name].trim().slice(0, 200);
      }
      return message(page, page.say.saved);
    },
  },
  'data-download': {
    title: (say) => say.download,
    lead: (say) => say.downloadLead,
    fields: credentials,
    button: (say) => say.download,
    submit: async (page, fields) => {
      const account = await login(page, fields);
      const everything = { types: ['USER', 'USAGE', 'DEVICE'], from: '01/01/1970', to: '31/12/2999' };
      const archive = await exportArchive(page.call.store, account, everything);
      return {
        ...archive,
        headers: { ...archive.headers, 'Content-Disposition': 'attachment; filename="my-dozizu-data.zip"' },
      };
    },
  },
  'delete-account': {
    title: (say) => say.deleteAccount,
    lead: (say) => say.deleteLead,
    fields: credentials,
    button: (say) => say.deleteAccount,
    submit: async (page, fields) => {
      const { store } = page.call;
      const account = await login(page, fields);
      store.state.accounts = store.state.accounts.filter((each) => each !== account);
      await store.save();
      const uploads = [...Object.values(account.archives), ...account.rawPuffs, ...account.deviceLogs];
      await Promise.all(uploads.map(({ blob }) => store.blobs.remove(blob)));
      return message(page, page.say.deleted);
    },
  },
  'loyalty-join': {
    title: (say) => say.join,
    lead: (say) => say.joinLead,
    fields: credentials,
    button: (say) => say.join,
    submit: async (page, fields) => {
      const account = await login(page, fields);
      account.profile.qeloPlusOptIn = true;
      return message(page, page.say.joined);
    },
  },
  feedback: {
    title: (say) => say.feedback,
    lead: (say) => say.feedbackLead,
    fields: (say) => [{ name: 'text', label: say.feedback, type: 'area' }],
    button: (say) => say.send,
    submit: async (page) => message(page, page.say.thanks),
  },
};

const drawForm = ({ language, say }: Visit, page: FormPage, error?: string) =>
  layout(language, page.title(say), lead(page.lead(say)) + form(page.fields(say), page.button(say), error));

const stores = ({ language, country, say }: Visit) => {
  const known = places[country] ? country : 'GB';
  const cards = (places[known]?.towns ?? []).map((town) => {
    const address = `${writeAddress(known, town.streets[0] ?? '', 12)}, ${town.postalCode} ${town.city}`;
    return `<article><strong>DOZIZU ${escapeHtml(town.city)}</strong>${lead(address)}${lead(say.open)}
<div class="links"><a href="https://maps.google.com/?q=${town.latitude},${town.longitude}">${escapeHtml(say.directions)}</a>
<a href="tel:+000000000">${escapeHtml(say.call)}</a></div></article>`;
  });
  return layout(language, say.stores, lead(say.storesLead) + cards.join(''));
};

const contact = ({ language, say }: Visit) =>
  layout(
    language,
    say.contact,
    `${lead(say.contactLead)}<article><div class="links"><a href="mailto:care@dozizu.example">${escapeHtml(say.write)}</a>
<a href="tel:+000000000">${escapeHtml(say.call)}</a></div></article>`,
  );

/** Who came from the app with a token: a single-use one is spent by this visit. */
function visitorOf({ query, store }: Call): Account | undefined {
  const token = query.get('token') ?? '';
  const accountId = store.partnerTokens.get(token);
  store.partnerTokens.delete(token);
  return store.state.accounts.find(({ id }) => id === accountId) ?? store.accountOfToken(token) ?? undefined;
}

const loyalty = (page: Visit) => {
  const { language, say } = page;
  const visitor = visitorOf(page.call);
  if (!visitor?.profile.qeloPlusOptIn) {
    const join = `/pages/${escapeHtml(page.call.params.locale ?? '')}/loyalty-join`;
    return layout(
      language,
      visitor ? say.member(visitor.profile.firstName ?? '') : say.loyalty,
      `${lead(say.joinLead)}<a class="button" href="${join}">${escapeHtml(say.join)}</a>`,
    );
  }
  const { currentPointsBalance, pointsToNextTier, nextTierName = '' } = loyaltyOf(true);
  return layout(
    language,
    say.member(visitor.profile.firstName ?? ''),
    `<div class="points">${currentPointsBalance}</div>${lead(say.points)}${lead(say.pointsToGo(pointsToNextTier, nextTierName))}`,
  );
};

const otherPages: Readonly<Record<string, (page: Visit) => string>> = { stores, contact, loyalty };

function showPage(call: Call): Answer {
  const page = visit(call);
  const name = call.params.page ?? '';
  const written = Object.hasOwn(documents, name) ? documents[name]?.[page.language] : undefined;
  if (written) return html(documentPage(page.language, written));
  const filled = Object.hasOwn(formPages, name) ? formPages[name] : undefined;
  if (filled) return html(drawForm(page, filled));
  const drawn = Object.hasOwn(otherPages, name) ? otherPages[name] : undefined;
  if (drawn) return html(drawn(page));
  return html(layout(page.language, page.say.notFound, ''), 404);
}

async function submitPage(call: Call): Promise<Answer> {
  const page = visit(call);
  const name = call.params.page ?? '';
  const filled = Object.hasOwn(formPages, name) ? formPages[name] : undefined;
  if (!filled) return html(layout(page.language, page.say.notFound, ''), 404);
  try {
    return await filled.submit(page, sent(call));
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return html(
      drawForm(page, filled, error.status === 401 ? page.say.wrongLogin : page.say.notAccepted),
      error.status,
    );
  }
}

export const maintenancePage = (locale: string | null) => {
  const language = languageOf(locale);
  const say = words[language];
  return html(layout(language, say.maintenance, lead(say.maintenanceLead)), 503);
};

/** The two links that the simulated e-mails carry. */
function mailOf(call: Call, kind: 'activation' | 'password') {
  const { state } = call.store;
  const mail = state.mails.find((each) => each.kind === kind && each.secret === call.params.secret);
  const account = mail && call.store.accountOfEmail(mail.to);
  const locale = Object.keys(findMarket(account?.tenantId)?.urls ?? {})[0];
  const language = languageOf(locale);
  const use = () => {
    state.mails = state.mails.filter((each) => each !== mail);
  };
  return { account, language, say: words[language], use };
}

export const pageRoutes: Route[] = [
  {
    // The app's web view hears the link as a message, a phone's browser opens the app with it.
    method: 'GET',
    path: '/pages/app-link.js',
    handle: () => ({
      headers: { 'Content-Type': 'text/javascript; charset=utf-8' },
      body: `const url = document.getElementById('app-link').href;
const app = window.opener ?? (window.parent === window ? null : window.parent);
const open = () => app ? app.postMessage({ type: 'app-link', url }, location.origin) : location.assign(url);
document.getElementById('app-link').addEventListener('click', (event) => { event.preventDefault(); open(); });
open();
`,
    }),
  },
  { method: 'GET', path: '/pages/:locale/:page', handle: showPage },
  // The market's id is appended to some addresses.
  { method: 'GET', path: '/pages/:locale/:page/*', handle: showPage },
  { method: 'POST', path: '/pages/:locale/:page', handle: submitPage },
  {
    method: 'GET',
    path: '/confirm/:secret',
    handle: async (call) => {
      const { account, language, say, use } = mailOf(call, 'activation');
      if (!account) return html(layout(language, say.linkGone, ''), 404);
      account.activated = true;
      use();
      await call.store.save();
      return html(layout(language, say.activated, ''));
    },
  },
  {
    method: 'GET',
    path: '/new-password/:secret',
    handle: (call) => {
      const { account, language, say } = mailOf(call, 'password');
      if (!account) return html(layout(language, say.linkGone, ''), 404);
      return html(layout(language, say.resetPassword, form([newPassword(say)], say.save)));
    },
  },
  {
    method: 'POST',
    path: '/new-password/:secret',
    handle: async (call) => {
      const { account, language, say, use } = mailOf(call, 'password');
      if (!account) return html(layout(language, say.linkGone, ''), 404);
      try {
        await changePassword(call.store, account, sent(call).newPassword ?? '');
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        return html(
          layout(language, say.resetPassword, form([newPassword(say)], say.save, say.passwordRule)),
          error.status,
        );
      }
      use();
      return html(layout(language, say.passwordChanged, ''));
    },
  },
];
