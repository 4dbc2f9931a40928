const { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } = require('node:fs')
const { join } = require('node:path')
const { createTransformer } = require('babel-jest').default

/** Jest keeps translated files for each platform apart. Only those that ask for it by this name differ. */
const PLATFORM = 'EXPO_OS'

/** Babel writes the way back to the source into the file as well, which then is three times as long. Libraries need none. */
const lean = ({ code, map }, path) => ({
  code: code.replace(/\n\/\/# sourceMappingURL=data:.*\s*$/, ''),
  map: path.includes('/node_modules/') ? null : map,
})

module.exports = {
  createTransformer(options) {
    const own = createTransformer(options)
    const shared = createTransformer({ ...options, caller: { ...options.caller, platform: 'ios' } })
    return {
      ...own,
      process(text, path, about) {
        if (text.includes(PLATFORM)) return lean(own.process(text, path, about), path)
        const folder = join(about.config.cacheDirectory, 'shared')
        const file = join(folder, shared.getCacheKey(text, path, { ...about, configString: '' }))
        if (existsSync(file)) return JSON.parse(readFileSync(file, 'utf8'))

        const translated = lean(shared.process(text, path, about), path)
        mkdirSync(folder, { recursive: true })
        // Other workers may read it at any moment.
        const unfinished = `${file}.${process.pid}`
        writeFileSync(unfinished, JSON.stringify(translated))
        renameSync(unfinished, file)
        return translated
      },
    }
  },
}
