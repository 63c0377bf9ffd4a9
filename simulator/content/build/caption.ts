/*
 * Sets words as centred SVG text, broken into lines of similar length that lie 36 units apart.
 */
import { fontFaces } from '../../../scripts/art/marks';

const LINE_LENGTH = 22;

/** Words in lines of about the same length. */
function linesOf(words: string, length: number): string[] {
  // Thirty characters at a length of 22 need two lines, so each aims at 15; a word joins while the
  // line and half the word stay within that.
  const wanted = words.length / Math.ceil(words.length / length);
  const lines: string[] = [];
  for (const word of words.split(' ')) {
    const line = lines.pop();
    if (line === undefined) lines.push(word);
    else if (line.length + word.length / 2 > wanted) lines.push(line, word);
    else lines.push(`${line} ${word}`);
  }
  return lines;
}

/** Words around the middle line, from `y` on. */
export function caption(words: string | undefined, y: number, lineLength = LINE_LENGTH): string {
  if (!words) return '';
  const rows = linesOf(words, lineLength).map(
    (line, row) =>
      `<text y="${y + row * 36}" text-anchor="middle" font-family="Montserrat" font-weight="800" font-size="26" fill="#fff">${line}</text>`,
  );
  return fontFaces() + rows.join('');
}
