/**
 * Replaces HTML character references in a text by their characters. Numbers become code points;
 * names are looked up here, in exact case, and failing that are split into a letter and an accent.
 * Everything happens in one pass, so "&amp;lt;" becomes "&lt;" and not "<".
 */
const NAMED: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: '\u00a0',
  shy: '\u00ad',
  copy: '©',
  reg: '®',
  trade: '™',
  euro: '€',
  pound: '£',
  cent: '¢',
  deg: '°',
  middot: '·',
  bull: '•',
  hellip: '…',
  ndash: '–',
  mdash: '—',
  lsquo: '‘',
  rsquo: '’',
  sbquo: '‚',
  ldquo: '“',
  rdquo: '”',
  bdquo: '„',
  laquo: '«',
  raquo: '»',
  lsaquo: '‹',
  rsaquo: '›',
  times: '×',
  frac12: '½',
  frac14: '¼',
  iexcl: '¡',
  iquest: '¿',
  sect: '§',
  szlig: 'ß',
  zwnj: '\u200c',
  AElig: 'Æ',
  aelig: 'æ',
  OElig: 'Œ',
  oelig: 'œ',
  Oslash: 'Ø',
  oslash: 'ø',
  Aring: 'Å',
  aring: 'å',
};

/**
 * Combining marks, which take their place after the letter.
 */
const ACCENTS: Record<string, string> = {
  grave: '\u0300',
  acute: '\u0301',
  circ: '\u0302',
  tilde: '\u0303',
  uml: '\u0308',
  cedil: '\u0327',
  caron: '\u030c',
};

const REFERENCE = /&(?:#x([0-9a-f]+)|#(\d+)|([a-z][a-z0-9]*));/gi;
const ACCENTED = /^([a-z])(grave|acute|circ|tilde|uml|cedil|caron)$/i;

/** Reads "&eacute;" and "&#233;" as the character; what is no reference stays as written. */
export const decodeCharacterReferences = (text?: string | null) =>
  (text ?? '').replace(REFERENCE, (written, hex?: string, decimal?: string, name?: string) => {
    if (name) return NAMED[name] ?? accented(name) ?? written;
    const code = hex ? Number.parseInt(hex, 16) : Number(decimal);
    // Zero and numbers beyond the last code point give the replacement character; for the latter
    // fromCodePoint would throw.
    return code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : '\ufffd';
  });

function accented(name: string) {
  const [, letter, accent = ''] = ACCENTED.exec(name) ?? [];
  // "eacute" gives "e" and U+0301, which NFC joins into "é". Without a match the letter is
  // undefined and the caller keeps the text as written.
  return letter && `${letter}${ACCENTS[accent]}`.normalize('NFC');
}
