const { availableParallelism } = require('node:os')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// Each worker first learns to translate. More of them do more work, and are done no sooner.
config.maxWorkers = Math.ceil(availableParallelism() / 2)

// Fonts for browsers.
config.resolver.assetExts.push('woff2')

// Jest keeps deleting files there, and after each of them Metro would look through all folders.
config.resolver.blockList.push(/node_modules[\\/]\.cache/)

// Expo minds this only as it starts. In development, pages would get the addresses of a true service from `.env` all the same.
if (process.env.EXPO_NO_DOTENV) config.resolver.blockList.push(/[\\/]\.env[^\\/]*$/)

// Parts of libraries that nothing here uses, and that browsers would load before the first page: calls by `fetch`, the
// gestures' former engine, ready-made entrances and ways between pages. Others may have files of the same names.
const unused = {
  axios: /^\.\/fetch\.js$/,
  'react-native-gesture-handler': /\/web_hammer\//,
  'react-native-reanimated': /^\.\/((default(Animations|Transitions)|screenTransition)\/|animation\/\w+\.web\.js$)/,
}
config.resolver.resolveRequest = (context, name, platform) => {
  const [, library] = /.*[\\/]node_modules[\\/]([^\\/]+)/.exec(context.originModulePath) ?? []
  const isUnused = platform === 'web' && unused[library]?.test(name)
  return isUnused ? { type: 'empty' } : context.resolveRequest(context, name, platform)
}

if (process.env.EXPO_PUBLIC_DEV === '1') {
  config.transformer.minifierPath = require.resolve('./scripts/minify.cjs')
  // It shortens these names too.
  config.transformer.unstable_disableNormalizePseudoGlobals = true
}

// Metro keeps transformed files, and with them the values of the build that
// first transformed them. A different value needs a different cache.
config.cacheVersion = Object.keys(process.env)
  .filter((key) => key.startsWith('EXPO_PUBLIC_'))
  .sort()
  .map((key) => `${key}=${process.env[key]}`)
  .join('&')

module.exports = config
