// Finds the Chromium that the browser tests drive: a setting first, then PATH and the places where macOS and Windows have
// it, then the system's package manager.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

const { PROGRAMFILES, 'PROGRAMFILES(X86)': PROGRAMFILES_X86, LOCALAPPDATA, HOME } = process.env;
/**
 * A variable that is not set leaves undefined entries here, which the search in findBrowser skips.
 */
const usualPlaces = [
  ...['/Applications', HOME && join(HOME, 'Applications')].flatMap((folder) =>
    ['Google Chrome', 'Chromium'].map((name) => folder && join(folder, `${name}.app/Contents/MacOS/${name}`)),
  ),
  ...[PROGRAMFILES, PROGRAMFILES_X86, LOCALAPPDATA].flatMap((folder) =>
    ['Google/Chrome', 'Chromium'].map((name) => folder && join(folder, name, 'Application/chrome.exe')),
  ),
];

/**
 * The order of the folders in PATH decides first, and within a folder the order of the names.
 */
const onPath = () =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find((path) => existsSync(path));

/**
 * Installs only if the update succeeded. Errors stay visible, other output is dropped, and the
 * noninteractive setting keeps apt from stopping at a question.
 */
const installWithApt = () => {
  const apt = (...args) =>
    spawnSync('apt-get', args, {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    }).status === 0;
  return apt('update', '-qq') && apt('install', '-y', '-qq', 'chromium');
};

export function findBrowser() {
  const chosen = process.env.CHROMIUM_PATH;
  if (chosen) {
    // A path that was set but does not exist is an error, rather than a reason to quietly use
    // another browser.
    if (existsSync(chosen)) return chosen;
    throw new Error(`CHROMIUM_PATH names ${chosen}, which is not there.`);
  }
  const found = onPath() ?? usualPlaces.find((path) => path && existsSync(path));
  if (found) return found;
  // Windows has no getuid, so the result is undefined there and counts as not root.
  const isRoot = process.getuid?.() === 0;
  if (isRoot && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium for the browser tests ...');
    // Searches PATH again, since the browser was not there before the installation.
    if (installWithApt() && onPath()) return onPath();
  }
  throw new Error('The browser tests need Chromium: install it, or name its path in CHROMIUM_PATH.');
}
