import { defineConfig, mergeConfig } from 'vitest/config';
import base from './vite.config.ts';

const journeys = mergeConfig(base, {
  test: { testTimeout: 120_000, hookTimeout: 120_000, maxWorkers: 4 },
});

journeys.test = {
  ...journeys.test,
  environment: 'node',
  setupFiles: [],
  include: ['tests/**/*.journey.ts'],
};

export default defineConfig(journeys);
