/*
 * Runs the tests of vite.config.ts, builds the app, then runs the journeys with the browser found
 * at the start, and exits with 1 if anything failed. Each run writes a JSON report to a temporary
 * folder, from which the shared totals are added up. A missing browser, a failed build or an
 * unreadable report ends the sequence and counts as one failure.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findBrowser } from './browser.mjs';
import { runTool } from './setup.mjs';

/**
 * File filters from the command line, handed to both runs.
 */
const wanted = process.argv.slice(2);
const reports = mkdtempSync(join(tmpdir(), 'dozizu-tests-'));
const totals = { passed: 0, failed: 0 };

function runTests(config, env = {}) {
  const report = join(reports, `${config}.json`);
  const status = runTool(
    'vitest/vitest.mjs',
    ['run', '--config', config, '--reporter=default', '--reporter=json', `--outputFile=${report}`, ...wanted],
    { env: { ...process.env, ...env } },
  );
  const counts = JSON.parse(readFileSync(report, 'utf8'));
  totals.passed += counts.numPassedTests;
  // A file that does not even load has no failed test of its own, yet it must fail the run.
  totals.failed += counts.numFailedTests || (status === 0 ? 0 : 1);
}

try {
  const browser = findBrowser();
  runTests('vite.config.ts');
  if (runTool('vite/bin/vite.js', ['build', '--logLevel', 'warn']) !== 0)
    throw new Error('The app does not build.');
  runTests('vitest.journeys.config.ts', { CHROMIUM_PATH: browser });
} catch (error) {
  console.error(error.message);
  totals.failed += 1;
} finally {
  rmSync(reports, { recursive: true, force: true });
}
console.log(`${totals.passed} passed, ${totals.failed} failed`);
process.exit(totals.failed === 0 ? 0 : 1);
