const NO_BREAK_SPACE = '\u00a0';

/** The French texts are written for Canada; France has other words for a few things, and more air in its sentences. */
const replacements: readonly (readonly [RegExp, string])[] = [
  [/(^|")NIP\b/g, '$1Code PIN'],
  [/\bNIP\b/g, 'code PIN'],
  [/\bcourriel/g, 'e-mail'],
  [/\bCourriel/g, 'E-mail'],
  [/jumelage/g, 'association'],
  [/Jumelage/g, 'Association'],
  [/jumel/g, 'associ'],
  [/Jumel/g, 'Associ'],
  [/\b(l)e (?=associ)/gi, '$1’'],
  [/exemple\.ca\b/g, 'exemple.fr'],
  [/(\p{L})(?=[?!](?:["<\s]|$))/gu, `$1${NO_BREAK_SPACE}`],
];

export const forFrance = (text: string) =>
  replacements.reduce((result, [pattern, replacement]) => result.replace(pattern, replacement), text);
