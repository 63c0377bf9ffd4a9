/*
 * Serves what the app loads without a session: the markets' configurations, the check of its
 * version, skins, flavours, and the documents and feed of a market in one language. Handlers take
 * what they need from the path, look it up and answer 404 where the look-up finds nothing. Only
 * the documents and the feed need a pair of market and language, which is checked before their
 * module is loaded.
 */
import { headerOf, json, Refusal, type Route } from './call';
import { drawFlavour, flavours } from './flavours';
import { findMarket, marketFor, marketSummaries } from './markets/markets';
import { skinsIn } from './skins';

/**
 * The languages of a market are the keys of its urls. An unknown market has none and gets the same
 * 404. Object.hasOwn keeps inherited names such as "toString" from passing as a language.
 */
function requireLanguage(market = '', locale = '') {
  const isSpoken = Object.hasOwn(findMarket(market)?.urls ?? {}, locale);
  if (!isSpoken) throw new Refusal(404, 'This market does not speak that language.');
  // The fixed pair lets callers spread it as the first two arguments of a document function.
  return [market, locale] as const;
}

// The words are written in a room of their own and loaded when the first phone asks for them.
const loadDocuments = () => import('#simulator/content/documents');

/**
 * With "no-cache" a client may keep the answer but has to ask again before it uses it.
 */
const reusable = (value: unknown) => {
  const answer = json(value);
  return { ...answer, headers: { ...answer.headers, 'Cache-Control': 'no-cache' } };
};

export const contentRoutes: Route[] = [
  {
    method: 'GET',
    path: '/v1.0/tenants/configurations',
    handle: () => json({ result: { code: 0 }, data: marketSummaries }),
  },
  {
    method: 'GET',
    path: '/v1.0/tenants/configurations/:tenantId',
    handle: ({ params, origin }) => {
      const market = findMarket(params.tenantId);
      if (!market) throw new Refusal(404, 'Unknown market.');
      return json({ result: { code: 0 }, data: marketFor(market, origin) });
    },
  },
  {
    method: 'GET',
    path: '/v1.0/app_version/ANDROID/:version',
    handle: ({ params }) => {
      // Three numbers joined by dots are enabled, as in "1.20.3"; "1.20" or "1.20.3-beta" is
      // disabled, still with status 200.
      const isKnown = /^\d+\.\d+\.\d+$/.test(params.version ?? '');
      return json({ result: { code: 0 }, data: { status: isKnown ? 'enabled' : 'disabled' } });
    },
  },
  {
    method: 'GET',
    path: '/content/skins/:file',
    handle: (call) => {
      if (!headerOf(call, 'x-api-key')) throw new Refusal(403, 'The key is missing.');
      return json(skinsIn((call.params.file ?? '').replace(/\.json$/, '')));
    },
  },
  { method: 'GET', path: '/content/flavours/:file', handle: () => reusable(flavours) },
  {
    method: 'GET',
    path: '/content/assets/flavours/:file',
    handle: ({ params }) => {
      const drawing = drawFlavour((params.file ?? '').replace(/\.svg$/, ''));
      if (!drawing) throw new Refusal(404, 'There is no such picture.');
      // A drawing may be reused for 3600 seconds, one hour, without asking.
      return { headers: { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' }, body: drawing };
    },
  },
  {
    method: 'GET',
    path: '/content/:market/:file',
    handle: async ({ params, origin }) => {
      // The file name is the language: "fr_FR.json" asks for fr_FR. The paths of skins and
      // flavours fit this pattern too and stand before it in the list.
      const spoken = requireLanguage(params.market, params.file?.replace(/\.json$/, ''));
      const { contentDocument } = await loadDocuments();
      return reusable(contentDocument(...spoken, origin));
    },
  },
  {
    method: 'GET',
    path: '/content/:market/:locale/feed.json',
    handle: async ({ params, origin }) => {
      const spoken = requireLanguage(params.market, params.locale);
      const { feedDocument } = await loadDocuments();
      return reusable(feedDocument(...spoken, origin));
    },
  },
];
