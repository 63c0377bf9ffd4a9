import { defineConfig, mergeConfig } from 'vitest/config';
import base from './vite.config.ts';

const journeys = mergeConfig(base, {
  // Generous, so that no journey fails for a busy machine; each wait in it has a limit of its own.
  test: { testTimeout: 300_000, hookTimeout: 300_000, maxWorkers: 4 },
});

journeys.test = {
  ...journeys.test,
  environment: 'node',
  setupFiles: [],
  include: ['tests/**/*.journey.ts'],
};

export default defineConfig(journeys);
