import { defineConfig, mergeConfig } from 'vitest/config';
import base from './vite.config.ts';

const journeys = mergeConfig(base, {
  // Generous, so that no journey fails for a busy machine; each wait in it has a limit of its own. One run
  // of a whole browser can still be spoiled from outside; a fault of the app comes again.
  test: { retry: 1, testTimeout: 300_000, hookTimeout: 300_000, maxWorkers: 4 },
});

journeys.test = {
  ...journeys.test,
  environment: 'node',
  setupFiles: [],
  include: ['tests/**/*.journey.ts'],
};

export default defineConfig(journeys);
