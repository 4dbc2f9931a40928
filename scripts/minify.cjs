const { transform } = require('esbuild')

/** For development: quicker than the usual one, and larger by a hundredth. */
module.exports = async ({ code }) => ({
  code: (await transform(code, { minify: true, target: 'esnext', legalComments: 'none' })).code,
})
