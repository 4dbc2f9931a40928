import { defineConfig, mergeConfig } from 'vitest/config'
import base from './vitest.config.mts'

/** Walks open the built page in a browser, one tab per person. */
export default mergeConfig(
  { resolve: base.resolve },
  defineConfig({
    test: {
      include: ['tests/**/*.walk.ts'],
      globalSetup: './tests/buildOnce.ts',
      testTimeout: 90_000,
      expect: { poll: { timeout: 15_000 } },
      maxWorkers: 3,
    },
  }),
)
