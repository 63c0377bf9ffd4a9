import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { Refusal, type Route } from '../call';
import { fontWeights } from './style';

const packages = createRequire(import.meta.url);

/** The app's typeface, which the pages share. Only the weights of the list lead to a file. */
export const fontRoute: Route = {
  method: 'GET',
  path: '/pages/fonts/:file',
  handle: async ({ params }) => {
    const weight = fontWeights.find((each) => params.file === `${each}.woff2`);
    if (!weight) throw new Refusal(404, 'There is no such font.');
    return {
      headers: { 'Content-Type': 'font/woff2', 'Cache-Control': 'max-age=604800' },
      body: await readFile(
        packages.resolve(`@fontsource/montserrat/files/montserrat-latin-${weight}-normal.woff2`),
      ),
    };
  },
};
