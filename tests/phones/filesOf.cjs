const { readdirSync } = require('node:fs')
const { dirname, join } = require('node:path')

/** `require.context` for the module that asks. */
module.exports = (load, filename) => (folder, recursive, filter) => {
  const root = join(dirname(filename), folder)
  const files = readdirSync(root, { recursive }).map((file) => `./${file}`)
  const find = (file) => load(join(root, file))
  return Object.assign(find, { keys: () => files.filter((file) => filter.test(file)).sort() })
}
