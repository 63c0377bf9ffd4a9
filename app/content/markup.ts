/** One word of a content text with the blank behind it; runs follow each other without any gap of their own. */
export type MarkupRun = { text: string; look: 'plain' | 'bold' | 'underlined' };

/**
 * Comments, scripts and styles are skipped whole; group 2 is the slash of a closing tag, group 3 the name.
 * What is never closed reaches to the end, so that no text is searched twice.
 */
const TAG =
  /<!--[\s\S]*?(?:-->|$)|<(script|style)\b[\s\S]*?(?:<\/\1\s*>|$)|<(\/?)([a-z][a-z0-9-]*)[^>]*(?:>|$)/gi;

const VOID_TAGS = new Set(['br', 'hr', 'img', 'input', 'link', 'meta', 'wbr']);

const LOOKS = new Map<string | undefined, MarkupRun['look']>([
  [undefined, 'plain'],
  ['b', 'bold'],
  ['u', 'underlined'],
]);

/** This text is kept with line feeds in front of the words that the screen must not show. */
const TEXT_WITH_HIDDEN_WORDS = 'PD_OPTIN_PREFERENCE_SETTINGS';

/** What is drawn of a content text: plain, bold and underlined words. Any other markup is dropped with its content. */
export function markupRuns(markup: string | null | undefined, id?: string): MarkupRun[] {
  if (!markup) return [];
  const runs: MarkupRun[] = [];
  const open: string[] = [];
  const openCount = new Map<string, number>();
  let end = 0;

  const addText = (text: string) => {
    const look = LOOKS.get(open[0]);
    if (!text || !look || open.length > 1 || (look === 'plain' && text === 'null')) return;
    const dropHidden = look === 'plain' && id === TEXT_WITH_HIDDEN_WORDS;
    for (const word of wordsOf(text, dropHidden)) runs.push({ text: word, look });
  };

  const count = (name: string, change: number) => openCount.set(name, (openCount.get(name) ?? 0) + change);

  const close = (name: string) => {
    while (openCount.get(name)) {
      const last = open.pop() ?? name;
      count(last, -1);
      if (last === name) return;
    }
  };

  for (const tag of markup.matchAll(TAG)) {
    addText(markup.slice(end, tag.index));
    end = tag.index + tag[0].length;
    const name = tag[3]?.toLowerCase();
    if (!name || VOID_TAGS.has(name) || tag[0].endsWith('/>')) continue;
    if (tag[2]) {
      close(name);
      continue;
    }
    open.push(name);
    count(name, 1);
  }
  addText(markup.slice(end));
  return runs;
}

function wordsOf(text: string, dropHidden: boolean): string[] {
  const words = text.split(' ').filter((word) => !dropHidden || !word.startsWith('\n'));
  return words.map((word, position) => readable(word) + (position < words.length - 1 ? ' ' : ''));
}

const readable = (word: string) =>
  word.replace('\n', '').replace('&amp;', '&').replace('&gt;', '>').replace('&lt;', '<');
