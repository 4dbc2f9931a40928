const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// Fonts for browsers.
config.resolver.assetExts.push('woff2')

// Metro keeps transformed files, and with them the values of the build that
// first transformed them. A different value needs a different cache.
config.cacheVersion = Object.keys(process.env)
  .filter((key) => key.startsWith('EXPO_PUBLIC_'))
  .sort()
  .map((key) => `${key}=${process.env[key]}`)
  .join('&')

module.exports = config
