import type { Language } from '#platform/language';
import { withoutLooseEnds } from '#simulator/content/texts/withoutLooseEnds';
import type { Document } from './documents';
import { style } from './style';

export const CARE_ADDRESS = 'care@dozizu.example';

export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

const page = (language: Language, title: string, body: string) => `<!doctype html>
<html lang="${language}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>${style}</style>
</head>
<body>${withoutLooseEnds(body)}</body>
</html>`;

/** The title stays for screen readers when the app shows it above the page. */
export const layout = (language: Language, title: string, content: string, isTitleShown = false) =>
  page(
    language,
    title,
    `<h1${isTitleShown ? ' class="unseen"' : ''}>${escapeHtml(title)}</h1><main>${content}</main>`,
  );

/** A page that only says how something went. */
export const messagePage = (language: Language, title: string, text = '', content = '') =>
  page(
    language,
    title,
    `<main class="message"><h1>${escapeHtml(title)}</h1>${text && lead(text)}${content}</main>`,
  );

export const lead = (text: string) =>
  `<p>${escapeHtml(text).replaceAll(CARE_ADDRESS, `<a href="mailto:${CARE_ADDRESS}">${CARE_ADDRESS}</a>`)}</p>`;

export function documentPage(
  language: Language,
  { title, lead: opening, folded, sections }: Document,
  isTitleShown: boolean,
) {
  const parts = sections.map(([heading, text]) =>
    folded
      ? `<details><summary>${escapeHtml(heading)}</summary>${lead(text)}</details>`
      : `<h2>${escapeHtml(heading)}</h2>${lead(text)}`,
  );
  return layout(language, title, lead(opening) + parts.join(''), isTitleShown);
}

type Field = {
  name: string;
  /** In a checkbox's label, words in brackets open the page that `link` names. */
  label: string;
  link?: string;
  type?: 'text' | 'email' | 'password' | 'date' | 'tel' | 'checkbox' | 'area';
  autocomplete?: string;
  hint?: string;
  /** The first and the last date that can be given. */
  between?: readonly [string, string];
  optional?: boolean;
};

function drawField(
  { name, label, link, type = 'text', autocomplete = 'off', hint, between, optional }: Field,
  given = '',
) {
  const attributes = `name="${name}" autocomplete="${autocomplete}"${optional ? '' : ' required'}${between ? ` min="${between[0]}" max="${between[1]}"` : ''}`;
  if (type === 'checkbox') {
    const words = escapeHtml(label).replace(/\[(.+)\]/, `<a href="${link}" target="_blank">$1</a>`);
    return `<label class="check"><input type="checkbox" ${attributes}${given && ' checked'}><span>${words}</span></label>`;
  }
  // A password is typed anew: it has no business in a page.
  const value = type === 'password' ? '' : escapeHtml(given);
  const input =
    type === 'area'
      ? `<textarea rows="6" ${attributes}>${value}</textarea>`
      : `<input type="${type}" ${attributes} value="${value}">`;
  return `<label><span>${escapeHtml(label)}</span>${input}${hint ? `<small>${escapeHtml(hint)}</small>` : ''}</label>`;
}

/** After an error, what was given stays filled in. */
export const form = (
  fields: Field[],
  button: string,
  error?: string,
  given: Readonly<Record<string, string>> = {},
) =>
  `<form method="post">${error ? `<p class="error" role="alert">${escapeHtml(error)}</p>` : ''}${fields
    .map((field) => drawField(field, given[field.name]))
    .join('')}<button>${escapeHtml(button)}</button></form>`;
