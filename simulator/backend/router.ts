/*
 * Compiles each route's path once into an anchored pattern with the names of its :pieces. A lookup
 * gives the route with its decoded params, 'other-method' when the path fits but no fitting route
 * has the method, or null when no path fits.
 */
import { Refusal, type Route } from './call';

const compile = (path: string) => {
  const names: string[] = [];
  const pattern = path
    .replace(/[.]/g, '\\.')
    .replace(/:(\w+)/g, (_, name: string) => {
      names.push(name);
      return '([^/]+)';
    })
    .replace(/\*$/, '.*');
  return { names, pattern: new RegExp(`^${pattern}$`) };
};

function decode(piece: string) {
  try {
    return decodeURIComponent(piece);
  } catch {
    throw new Refusal(400, 'The address is not well formed.');
  }
}

export function createRouter(routes: readonly Route[]) {
  const compiled = routes.map((route) => ({ route, ...compile(route.path) }));
  return (method: string, path: string) => {
    const fitting = compiled.filter(({ pattern }) => pattern.test(path));
    // HEAD borrows the GET route, so routes need not list it.
    const wanted = method === 'HEAD' ? 'GET' : method;
    const match = fitting.find(({ route }) => route.method === wanted);
    if (!match) return fitting.length > 0 ? 'other-method' : null;
    const values = match.pattern.exec(path)?.slice(1) ?? [];
    const params = Object.fromEntries(match.names.map((name, index) => [name, decode(values[index] ?? '')]));
    return { route: match.route, params };
  };
}
