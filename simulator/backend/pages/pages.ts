/*
 * Answers the web pages that the app links to: written documents, forms, shop and loyalty pages,
 * and the two links sent by mail. A GET goes through showPage, which looks the page name up among
 * the documents, then the forms, then the drawn pages. A POST goes through submitPage, which runs
 * the submit of the form and draws the same form again when a Refusal is thrown. Language, country
 * and wording come from the locale in the address, while accounts, mails and tokens live in the
 * store that each call carries. Mail links work on a secret that is removed from the state once it
 * has served.
 */
import { type Language, languageOf } from '#platform/language';
import { forFrance } from '#simulator/content/texts/fr/forFrance';
import { accountOfLogin, changePassword, createAccount, sendMail } from '../accounts';
import { type Answer, type Call, html, Refusal, type Route } from '../call';
import { findMarket } from '../markets/markets';
import { loyaltyOf } from '../outsideServices';
import { WeakPassword } from '../passwords';
import { places, writeAddress } from '../places';
import type { Account } from '../state';
import { exportArchive } from '../usage';
import { documents } from './documents';
import { fontRoute } from './fonts';
import { CARE_ADDRESS, documentPage, escapeHtml, form, layout, lead, messagePage } from './layout';
import { type Words, wordsOf } from './words';

/** What the app listens for; the token travels in no other address than this one. */
const APP_LINK = 'dozizu://sign-in';

type Visit = { call: Call; language: Language; country: string; say: Words };

/**
 * The locale is cut by position: "fr_CA" gives the country "CA". A missing or shorter locale gives
 * an empty country, which the look-ups below meet with a default.
 */
const visit = (call: Call): Visit => {
  const locale = call.params.locale ?? '';
  const language = languageOf(locale);
  return { call, language, country: locale.slice(3, 5), say: wordsOf(locale) };
};

/**
 * The content goes in as ready markup, links and scripts included, so callers must escape the
 * values inside it beforehand.
 */
const message = ({ language }: Visit, title: string, text?: string, content?: string) =>
  html(messagePage(language, title, text, content));

/**
 * Address and label are escaped here, so callers pass them plain. The look is written as it is and
 * must stay a fixed class name.
 */
const link = (address: string, label: string, look = 'button') =>
  `<a class="${look}" href="${escapeHtml(address)}">${escapeHtml(label)}</a>`;

/**
 * The order counts: the reset page takes the first entry alone to ask for the address without the
 * password.
 */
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

/**
 * A name sent twice keeps its last value, "a=1&a=2" gives a = "2", and an empty body gives an
 * empty object. A field may therefore be absent, which is why its readers fall back to an empty
 * string or test for it.
 */
const sent = ({ body }: Call) => Object.fromEntries(new URLSearchParams(body.toString('utf8')));

/**
 * Texts and fields are functions of the wording, so one entry serves every language. Drawing and
 * submitting share the entry, which keeps a refused form the same as the first one.
 */
type FormPage = {
  title: (say: Words) => string;
  lead: (say: Words) => string;
  fields: (say: Words, country: string) => Parameters<typeof form>[0];
  button: (say: Words) => string;
  /** What follows the form. */
  below?: (say: Words) => string;
  /**
   * Throws a Refusal to have the form shown again with a reason; any other error passes through
   * submitPage.
   */
  submit: (visit: Visit, fields: Record<string, string>) => Promise<Answer>;
};

/**
 * A missing field counts as empty. The refusal of a wrong login is left to submitPage, so a submit
 * that awaits this first does nothing for a stranger.
 */
const login = ({ call }: Visit, fields: Record<string, string>) =>
  accountOfLogin(call.store, fields.email ?? '', fields.password ?? '');

function returnToApp(page: Visit, account: Account) {
  const { call, say } = page;
  // URLSearchParams encodes the values for the address, then escapeHtml encodes the address for
  // the attribute. Both are needed: the "&" between token and userId must be written as a
  // reference in the markup, and the browser turns it back. The script finds the link by its id
  // and so has to come after it.
  const query = new URLSearchParams({ token: call.store.startSession(account.id), userId: account.id });
  const link = escapeHtml(`${APP_LINK}?${query}`);
  return message(
    page,
    say.signedIn,
    '',
    `<a class="button" id="app-link" href="${link}">${escapeHtml(say.backToApp)}</a>
<script src="/pages/app-link.js"></script>`,
  );
}

/** The birth dates of those who may have an account. */
function adultBirths(country: string) {
  // Takes the legal age off the current year: with 18, a visit in 2030 allows births up to the
  // same day of 2012. A country without a market counts as 18. The result is a pair of earliest
  // and latest day for the date field.
  const latest = new Date();
  latest.setFullYear(latest.getFullYear() - Number(findMarket(country)?.legal_age ?? 18));
  return ['1900-01-01', latest.toISOString().slice(0, 10)] as const;
}

/** Who presses twice, or never saw the answer, has the account already and comes in with its password. */
async function signUp({ call, country }: Visit, fields: Record<string, string>) {
  const { email = '', newPassword = '' } = fields;
  try {
    // The await matters: without it a rejected promise would leave the function past the catch,
    // and a second press would be refused. The date field sends "1988-02-29", which is passed on
    // as "1988/02/29".
    return await createAccount(call.store, country, {
      email,
      password: newPassword,
      firstName: fields.firstName,
      lastName: fields.lastName,
      dateOfBirth: fields.dateOfBirth?.replaceAll('-', '/'),
      dozizuConnected: true,
    });
  } catch (error) {
    // Only a taken address leads to the sign-in; a weak password or any other refusal goes on to
    // the form.
    if (!(error instanceof Refusal && error.status === 409)) throw error;
    // If the sign-in fails, the first error is thrown again, so the visitor reads that the address
    // is taken and not that the login is wrong.
    return accountOfLogin(call.store, email, newPassword).catch(() => {
      throw error;
    });
  }
}

/**
 * The keys are the page names in the address, and the links between pages use them as well, so
 * renaming one means changing those links too.
 */
const formPages: Readonly<Record<string, FormPage>> = {
  login: {
    title: (say) => say.login,
    lead: () => '',
    fields: credentials,
    button: (say) => say.login,
    below: (say) => link('reset-password', say.forgotPassword, 'below'),
    submit: async (page, fields) => returnToApp(page, await login(page, fields)),
  },
  'reset-password': {
    title: (say) => say.resetPassword,
    lead: (say) => say.resetLead,
    fields: (say) => credentials(say).slice(0, 1),
    button: (say) => say.sendLink,
    submit: async (page, fields) => {
      const { store } = page.call;
      // The answer is the same for an unknown address, so that nobody learns which are registered.
      const account = store.accountOfEmail(fields.email ?? '');
      // The kind must be the one that the new-password routes ask mailOf for, or the link in the
      // mail would find nothing.
      if (account) sendMail(store, account, 'password');
      return message(page, page.say.linkSent, page.say.linkSentText, link('login', page.say.login));
    },
  },
  signup: {
    title: (say) => say.signup,
    lead: () => '',
    fields: (say, country) => [
      { name: 'firstName', label: say.firstName, autocomplete: 'given-name' },
      { name: 'lastName', label: say.lastName, autocomplete: 'family-name' },
      {
        name: 'dateOfBirth',
        label: say.dateOfBirth,
        type: 'date',
        autocomplete: 'bday',
        between: adultBirths(country),
      },
      { name: 'email', label: say.email, type: 'email', autocomplete: 'username' },
      newPassword(say),
      { name: 'terms', label: say.acceptTerms, link: 'terms', type: 'checkbox' },
    ],
    button: (say) => say.createAccount,
    below: (say) => link('login', say.login, 'below'),
    submit: async (page, fields) => returnToApp(page, await signUp(page, fields)),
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
      for (const name of ['firstName', 'lastName', 'phoneNumber'] as const) {
        // A blank field leaves the stored value as it is, so this form can change a detail but not
        // clear it. The value is trimmed before it is cut to 200 characters, so outer spaces do
        // not use up the length.
        if (fields[name]?.trim()) profile[name] = fields[name].trim().slice(0, 200);
      }
      return message(page, page.say.saved);
    },
  },
  'data-download': {
    title: (say) => say.download,
    lead: (say) => say.downloadLead,
    fields: credentials,
    button: (say) => say.downloadButton,
    submit: async (page, fields) => {
      const account = await login(page, fields);
      // The range is wide enough to leave nothing out by date.
      const everything = { types: ['USER', 'USAGE', 'DEVICE'], from: '01/01/1970', to: '31/12/2999' };
      const archive = await exportArchive(page.call.store, account, everything);
      // The header is added after those of the archive are spread, so it wins over one of the same
      // name and the browser saves a file.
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
    button: (say) => say.deleteButton,
    submit: async (page, fields) => {
      const { store } = page.call;
      const account = await login(page, fields);
      // The account leaves the saved state before its files are removed. Should a removal fail,
      // some files are left over, but no saved account points to a file that is gone.
      store.state.accounts = store.state.accounts.filter((each) => each !== account);
      await store.save();
      const uploads = [...Object.values(account.archives), ...account.rawPuffs, ...account.deviceLogs];
      await Promise.all(uploads.map(({ blob }) => store.blobs.remove(blob)));
      return message(page, page.say.deleted);
    },
  },
  'loyalty-join': {
    title: (say) => say.loyalty,
    lead: (say) => say.joinLead,
    fields: credentials,
    button: (say) => say.join,
    submit: async (page, fields) => {
      const account = await login(page, fields);
      // This is the flag that the loyalty page reads to choose between the points and the
      // invitation to join.
      account.profile.qeloPlusOptIn = true;
      return message(page, page.say.joined, page.say.joinedText);
    },
  },
  feedback: {
    title: (say) => say.feedback,
    lead: (say) => say.feedbackLead,
    fields: (say) => [{ name: 'text', label: say.feedbackLabel, type: 'area' }],
    button: (say) => say.send,
    submit: async (page) => message(page, page.say.thanks, page.say.thanksText),
  },
};

/**
 * Serves the first showing, without error and given, and the one after a refusal, with both.
 */
const drawForm = (
  { language, country, say }: Visit,
  page: FormPage,
  error?: string,
  given?: Record<string, string>,
) => {
  // An empty lead adds nothing at all, where calling lead with it would still put its markup above
  // the form.
  const opening = page.lead(say);
  return layout(
    language,
    page.title(say),
    (opening && lead(opening)) +
      form(page.fields(say, country), page.button(say), error, given) +
      (page.below?.(say) ?? ''),
  );
};

const stores = ({ language, country, say }: Visit) => {
  // A country without towns shows the British ones: "en_US" gives the cards of London and
  // Manchester.
  const known = places[country] ? country : 'GB';
  const isCodeFirst = ['DE', 'FR'].includes(known);
  const cards = (places[known]?.towns ?? []).map((town) => {
    // Each town gets one shop, at number 12 of its first street: "12 Old Street" in London,
    // "Invalidenstraße 12" in Berlin.
    const street = writeAddress(known, town.streets[0] ?? '', 12);
    // The place of the postal code is a matter of its own, apart from numberFirst: France writes
    // the house number first and yet "75011 Paris", while London gives "London EC1V 9HQ".
    const place = isCodeFirst ? `${town.postalCode} ${town.city}` : `${town.city} ${town.postalCode}`;
    const map = `https://maps.google.com/?q=${town.latitude},${town.longitude}`;
    return `<article><h2>DOZIZU ${escapeHtml(town.city)}</h2>${[street, place, say.open].map(lead).join('')}
<a href="${map}" target="_blank">${escapeHtml(say.directions)}</a></article>`;
  });
  return layout(language, say.stores, lead(say.storesLead) + cards.join(''));
};

const contact = ({ language, say }: Visit) =>
  layout(language, say.contact, lead(say.contactLead) + link(`mailto:${CARE_ADDRESS}`, say.write));

/** Who came from the app with a token: a single-use one is spent by this visit. */
function visitorOf({ query, store }: Call): Account | undefined {
  const token = query.get('token') ?? '';
  // The account is read before the token is deleted, as the deletion would lose it. A token that
  // is not a partner token gives undefined here, matches no account and is then tried as a session
  // token, which this function does not delete.
  const accountId = store.partnerTokens.get(token);
  store.partnerTokens.delete(token);
  return store.state.accounts.find(({ id }) => id === accountId) ?? store.accountOfToken(token) ?? undefined;
}

const loyalty = (page: Visit) => {
  const { call, language, say } = page;
  const visitor = visitorOf(call);
  const title = visitor?.profile.firstName ? say.member(visitor.profile.firstName) : say.loyalty;
  // Holds for a stranger and for a known visitor who has not joined. The latter is still greeted
  // by first name, as the title is chosen before.
  if (!visitor?.profile.qeloPlusOptIn) {
    // The path is written in full because this page also answers with a market behind its name,
    // where a relative link would resolve below "loyalty".
    const join = `/pages/${call.params.locale}/loyalty-join`;
    return layout(language, title, lead(say.joinLead) + link(join, say.join));
  }
  const { currentPointsBalance, pointsToNextTier, nextTierName = '' } = loyaltyOf(true);
  return layout(
    language,
    title,
    `${lead(say.points)}<div class="points">${currentPointsBalance}</div>${lead(say.pointsToGo(pointsToNextTier, nextTierName))}`,
  );
};

/**
 * These pages have no submit, so a POST to one of them gets the 404 of submitPage.
 */
const otherPages: Readonly<Record<string, (page: Visit) => string>> = { stores, contact, loyalty };

/** The addresses that the app completes are those that it shows below a title of its own. */
const isTitledByApp = ({ params, query }: Call) => params.marketId !== undefined || query.has('system');

function showPage(call: Call): Answer {
  const page = visit(call);
  const name = call.params.page ?? '';
  // Object.hasOwn keeps a name such as "constructor" from finding what every object inherits. A
  // document not written in the visitor's language counts as not found here, and the search goes
  // on below.
  const written = Object.hasOwn(documents, name) ? documents[name]?.[page.language] : undefined;
  if (written) {
    const text = documentPage(page.language, written, isTitledByApp(call));
    // The country decides, not the language: "fr_FR" gets the adapted text, "fr_CA" the French one
    // unchanged.
    return html(page.country === 'FR' ? forFrance(text) : text);
  }
  const filled = Object.hasOwn(formPages, name) ? formPages[name] : undefined;
  if (filled) return html(drawForm(page, filled));
  const drawn = Object.hasOwn(otherPages, name) ? otherPages[name] : undefined;
  if (drawn) return html(drawn(page));
  return html(messagePage(page.language, page.say.notFound), 404);
}

function explain(say: Words, refusal: Refusal) {
  // Has to come before the statuses: a WeakPassword is a Refusal with 400 and would otherwise end
  // as the general "not accepted".
  if (refusal instanceof WeakPassword) return say.passwordRule;
  if (refusal.status === 401) return say.wrongLogin;
  return refusal.status === 409 ? say.addressTaken : say.notAccepted;
}

async function submitPage(call: Call): Promise<Answer> {
  const page = visit(call);
  const name = call.params.page ?? '';
  const filled = Object.hasOwn(formPages, name) ? formPages[name] : undefined;
  if (!filled) return html(messagePage(page.language, page.say.notFound), 404);
  const given = sent(call);
  try {
    // Awaited inside the try so that a refusal from the submit is caught here and not by the
    // caller.
    return await filled.submit(page, given);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    // The form comes back with the reason and what was typed, under the status of the refusal, so
    // a wrong login is answered with 401 and not 200.
    return html(drawForm(page, filled, explain(page.say, error), given), error.status);
  }
}

/**
 * Takes the bare locale, which may be null, so it can answer without a Visit.
 */
export const maintenancePage = (locale: string | null) => {
  const language = languageOf(locale);
  const say = wordsOf(locale);
  return html(messagePage(language, say.maintenance, say.maintenanceLead), 503);
};

/** The two links that the simulated e-mails carry. */
function mailOf(call: Call, kind: 'activation' | 'password') {
  const { state } = call.store;
  // The kind has to match along with the secret, so the secret of an activation mail does not open
  // the form for a new password.
  const mail = state.mails.find((each) => each.kind === kind && each.secret === call.params.secret);
  const account = mail && call.store.accountOfEmail(mail.to);
  // The language is that of the first address listed for the account's market, as these links
  // carry no locale. Without an account the locale is undefined, and the page about a dead link is
  // worded from that.
  const locale = Object.keys(findMarket(account?.tenantId)?.urls ?? {})[0];
  const language = languageOf(locale);
  // Takes the mail out of the state, which ends its link. It does not save, so callers do that
  // afterwards, and they call it only once the step has succeeded.
  const use = () => {
    state.mails = state.mails.filter((each) => each !== mail);
  };
  return { account, language, say: wordsOf(locale), use };
}

export const pageRoutes: Route[] = [
  fontRoute,
  {
    // The app's web view hears the link as a message, a phone's browser opens the app with it.
    method: 'GET',
    path: '/pages/app-link.js',
    // The script looks for the app in the window that opened the page, then in the one that frames
    // it; a page on its own goes to the link itself. The message is addressed to the page's own
    // origin, so a window of another origin does not receive it. It runs once on loading and again
    // on each press, should the first attempt have had no effect.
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
  { method: 'GET', path: '/pages/:locale/:page/:marketId', handle: showPage },
  { method: 'POST', path: '/pages/:locale/:page', handle: submitPage },
  {
    method: 'GET',
    path: '/confirm/:secret',
    handle: async (call) => {
      // Opening the link is enough to activate. A second visit finds the mail gone and gets the
      // 404 page.
      const { account, language, say, use } = mailOf(call, 'activation');
      if (!account) return html(messagePage(language, say.linkGone, say.linkGoneText), 404);
      account.activated = true;
      use();
      await call.store.save();
      return html(messagePage(language, say.activated, say.loginNow));
    },
  },
  {
    method: 'GET',
    path: '/new-password/:secret',
    handle: (call) => {
      // Only draws the form and leaves the mail in place, so the page can be reloaded; the POST on
      // the same path spends the link.
      const { account, language, say } = mailOf(call, 'password');
      if (!account) return html(messagePage(language, say.linkGone, say.linkGoneText), 404);
      return html(layout(language, say.choosePassword, form([newPassword(say)], say.save)));
    },
  },
  {
    method: 'POST',
    path: '/new-password/:secret',
    handle: async (call) => {
      const { account, language, say, use } = mailOf(call, 'password');
      if (!account) return html(messagePage(language, say.linkGone, say.linkGoneText), 404);
      try {
        // A refused password ends in the catch before the mail is used, so the same link still
        // works for another try.
        await changePassword(call.store, account, sent(call).newPassword ?? '');
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        return html(
          layout(language, say.choosePassword, form([newPassword(say)], say.save, say.passwordRule)),
          error.status,
        );
      }
      // Whoever got this mail has the address, which is all that the other link would prove.
      account.activated = true;
      // The change, the activation and the spent mail are written by the one save below.
      use();
      await call.store.save();
      return html(messagePage(language, say.passwordChanged, say.loginNow));
    },
  },
];
