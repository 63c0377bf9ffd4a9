import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const LINE_LENGTH = 22;

/** A drawing that becomes a picture may load nothing: it carries its letters along. */
const fontFile = createRequire(import.meta.url).resolve(
  '@fontsource/montserrat/files/montserrat-latin-700-normal.woff2',
);
const font = readFileSync(fontFile, 'base64');

/** Words in lines of about the same length. */
function linesOf(words: string, length: number): string[] {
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
      `<text y="${y + row * 36}" text-anchor="middle" font-family="M" font-size="27" fill="#fff">${line}</text>`,
  );
  return `<style>@font-face{font-family:M;src:url(data:font/woff2;base64,${font})}</style>${rows.join('')}`;
}
