/** The path of the Chromium that drives the browser tests; throws when there is none. */
export function findBrowser(): string;
