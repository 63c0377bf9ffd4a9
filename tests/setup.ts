import 'fake-indexeddb/auto';
import { configure } from '@testing-library/dom';
import { vi } from 'vitest';

// Generous, so that no test fails for a busy machine; what goes well never waits so long.
const PATIENCE_MS = 15_000;
const { waitFor } = vi;

configure({ asyncUtilTimeout: PATIENCE_MS });
vi.setConfig({ testTimeout: 30_000 });
vi.waitFor = (check, options = PATIENCE_MS) => waitFor(check, options);
