import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  // Tests run on the browser's twins.
  resolve: {
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
    alias: [
      { find: /^.*\/bundledAssetUri$/, replacement: here('./tests/stubs/bundledAssetUri.ts') },
      { find: /^.*\/areaFiles$/, replacement: here('./tests/stubs/areaFiles.ts') },
      { find: /^.*\/isTyping$/, replacement: here('./tests/stubs/isTyping.ts') },
      { find: /^@\//, replacement: here('./src/') },
      { find: /^@protocol\//, replacement: here('./protocol/') },
      { find: /^react-native$/, replacement: 'react-native-web' },
      // The rest of it loads on phones alone.
      { find: /^@react-navigation\/native$/, replacement: '@react-navigation/core' },
    ],
  },
  define: { __DEV__: 'false' },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: 'app',
          include: ['{src,protocol,scripts}/**/*.test.{ts,tsx}'],
          isolate: false,
          runner: './tests/freshRunner.ts',
        },
      },
      // Each worker loads the server once, and not for each file.
      { extends: true, test: { name: 'server', include: ['server/**/*.test.ts'], isolate: false } },
    ],
    // Each loads the server anew: more of them cost more than they save.
    maxWorkers: '50%',
    setupFiles: ['./tests/patience.ts'],
    // A server needs longer to start while everything else runs too.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    restoreMocks: true,
    unstubAllGlobals: true,
  },
})
