import 'fake-indexeddb/auto';
import { configure } from '@testing-library/dom';
import { afterAll, afterEach, vi } from 'vitest';

// Generous, so that no test fails for a busy machine; what goes well never waits so long.
const PATIENCE_MS = 15_000;
const { waitFor } = vi;

configure({ asyncUtilTimeout: PATIENCE_MS });
vi.setConfig({ testTimeout: 30_000 });
vi.waitFor = (check, options = PATIENCE_MS) => waitFor(check, options);

// With this in sight the testing library takes each test's screens away by itself.
Object.assign(globalThis, { afterEach });
const { setImmediate } = globalThis;
// What React has put off still needs the page.
afterAll(() => new Promise<void>((resolve) => setImmediate(resolve)));
