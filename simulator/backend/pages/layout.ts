import type { Document, Language } from './documents';

export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

export const languageOf = (locale: string | null | undefined): Language => {
  const language = (locale ?? '').slice(0, 2);
  return language === 'de' || language === 'fr' ? language : 'en';
};

const style = `
:root { color-scheme: dark; --ground: #1d1d1b; --panel: #2a2a2a; --line: #454545; --mint: #00c7b1; --text: #f4f4f2; --soft: #c4c4c0; }
* { box-sizing: border-box; }
body { margin: 0; background: var(--ground); color: var(--text); font: 16px/1.55 Montserrat, system-ui, sans-serif; }
main { max-width: 42rem; margin: 0 auto; padding: 28px 20px 48px; }
h1 { font-size: 1.6rem; line-height: 1.2; margin: 0 0 8px; }
h2 { font-size: 1.05rem; margin: 28px 0 4px; }
p { margin: 0 0 12px; color: var(--soft); }
a { color: var(--mint); }
article, details { background: var(--panel); border-radius: 14px; padding: 16px; margin: 12px 0; }
details p { margin: 10px 0 0; }
summary { cursor: pointer; font-weight: 600; min-height: 28px; }
form { display: grid; gap: 16px; margin-top: 20px; }
label { display: grid; gap: 6px; font-weight: 600; font-size: .9rem; }
label.check { grid-template-columns: 24px 1fr; align-items: center; gap: 12px; font-weight: 400; }
small { color: var(--soft); font-weight: 400; }
input, textarea { font: inherit; color: var(--text); background: var(--panel); border: 1px solid var(--line); border-radius: 10px; padding: 12px; width: 100%; min-height: 48px; }
input[type=checkbox] { width: 24px; min-height: 24px; accent-color: var(--mint); }
button, .button { font: 700 1rem Montserrat, system-ui, sans-serif; color: #10201e; background: var(--mint); border: 0; border-radius: 26px; min-height: 52px; padding: 14px 24px; text-align: center; text-decoration: none; cursor: pointer; display: block; width: 100%; }
:focus-visible { outline: 3px solid #00ffe3; outline-offset: 2px; }
.links { display: flex; gap: 24px; }
.links a { padding: 8px 0; font-weight: 600; }
.points { font-size: 3rem; font-weight: 800; color: var(--mint); line-height: 1.1; margin: 20px 0 4px; }
.error { color: #ffb3ab; font-weight: 600; }
`;

export const layout = (language: Language, title: string, content: string) => `<!doctype html>
<html lang="${language}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>${style}</style>
</head>
<body><main><h1>${escapeHtml(title)}</h1>${content}</main></body>
</html>`;

export const lead = (text: string) => `<p>${escapeHtml(text)}</p>`;

export function documentPage(language: Language, { title, lead: opening, folded, sections }: Document) {
  const parts = sections.map(([heading, text]) =>
    folded
      ? `<details><summary>${escapeHtml(heading)}</summary>${lead(text)}</details>`
      : `<h2>${escapeHtml(heading)}</h2>${lead(text)}`,
  );
  return layout(language, title, lead(opening) + parts.join(''));
}

type Field = {
  name: string;
  label: string;
  type?: 'text' | 'email' | 'password' | 'date' | 'tel' | 'checkbox' | 'area';
  autocomplete?: string;
  hint?: string;
  optional?: boolean;
};

function drawField({ name, label, type = 'text', autocomplete = 'off', hint, optional }: Field) {
  const attributes = `name="${name}" autocomplete="${autocomplete}"${optional ? '' : ' required'}`;
  if (type === 'checkbox') {
    return `<label class="check"><input type="checkbox" ${attributes}>${escapeHtml(label)}</label>`;
  }
  const input =
    type === 'area' ? `<textarea rows="5" ${attributes}></textarea>` : `<input type="${type}" ${attributes}>`;
  return `<label>${escapeHtml(label)}${input}${hint ? `<small>${escapeHtml(hint)}</small>` : ''}</label>`;
}

export const form = (fields: Field[], button: string, error?: string) =>
  `<form method="post">${error ? `<p class="error" role="alert">${escapeHtml(error)}</p>` : ''}${fields
    .map(drawField)
    .join('')}<button>${escapeHtml(button)}</button></form>`;
