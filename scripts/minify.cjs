const { transform } = require('esbuild')

/** For builds that wait for somebody: a tenth of the usual work, and a little more to load. */
module.exports = async ({ code }) => ({
  code: (await transform(code, { minify: true, target: 'esnext', legalComments: 'none' })).code,
})
