/** No line begins with a colon, a closing quote or a unit that belongs to the word before it. */
export const withoutLooseEnds = (text: string) =>
  text.replaceAll('« ', '«\u00a0').replace(/ (?=[»:%]|(?:h|mg|min|Min\.|Std\.)(?![\p{L}\d]))/gu, '\u00a0');
