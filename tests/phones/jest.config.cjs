const { availableParallelism } = require('node:os')
const { join } = require('node:path')

const rootDir = join(__dirname, '../..')

/** As the bundler does it for phones, and what it does itself. */
const asOnPhone = (transform, platform) =>
  Object.fromEntries(
    Object.entries(transform).map(([files, how]) => [files, how[0] === 'babel-jest' ? translator(platform) : how]),
  )
const translator = (platform) => [
  require.resolve('./translate.cjs'),
  {
    caller: { name: 'metro', bundler: 'jest', platform, engine: 'hermes' },
    configFile: join(rootDir, 'babel.config.cjs'),
    babelrc: false,
    plugins: ['dynamic-import-node', require.resolve('./requireContext.cjs')],
  },
]

const phone = (platform) => {
  const { watchPlugins, ...expo } = require(`jest-expo/${platform}/jest-preset`)
  return {
    ...expo,
    rootDir,
    cacheDirectory: '<rootDir>/node_modules/.cache/jest',
    transform: asOnPhone(expo.transform, platform),
    testEnvironment: '<rootDir>/tests/phones/environment.cjs',
    setupFiles: [...expo.setupFiles, '<rootDir>/tests/phones/libraries.cjs', '<rootDir>/tests/phones/animations.cjs'],
    resolver: 'react-native-worklets/jest/resolver.js',
    modulePathIgnorePatterns: ['<rootDir>/dist/'],
    testMatch: ['<rootDir>/tests/phones/*.phone.tsx', `<rootDir>/tests/phones/*.phone.${platform}.tsx`],
    moduleNameMapper: {
      '^@/(.*)$': '<rootDir>/src/$1',
      '^@protocol/(.*)$': '<rootDir>/protocol/$1',
      // Phones get the same files as browsers, which the bundler knows from the package.
      '^(\\.{1,2}/.*)\\.node\\.js$': '$1.js',
      ...expo.moduleNameMapper,
    },
    // Libraries for phones ship as they were written. React's own renderer is the exception, and large.
    transformIgnorePatterns: [
      '/node_modules/(?!(.*react-native.*|@react-native.*|expo.*|@expo.*|@react-navigation.*|standard-navigation.*)/)',
      '/node_modules/react-native/Libraries/Renderer/implementations/',
    ],
  }
}

module.exports = {
  rootDir,
  // Faults are collected in phone.ts.
  silent: true,
  forceExit: true,
  // The walks run beside them.
  maxWorkers: Math.max(2, Math.floor(availableParallelism() / 2)),
  testTimeout: 900_000,
  projects: [phone('android'), phone('ios')],
}
