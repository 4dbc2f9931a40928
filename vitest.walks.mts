import { defineConfig, mergeConfig } from 'vitest/config'
import base from './vitest.config.mts'

/** Walks open the built page in a browser, one tab per person. */
export default mergeConfig(
  { resolve: base.resolve },
  defineConfig({
    test: {
      include: ['tests/**/*.walk.ts'],
      globalSetup: './tests/buildOnce.ts',
      // As patient as `walk.ts`: small machines are slow, and lines that were gone may come back late.
      testTimeout: 300_000,
      expect: { poll: { timeout: 45_000 } },
      maxWorkers: '100%',
      // Each worker loads the server once, and not for each walk.
      isolate: false,
    },
  }),
)
