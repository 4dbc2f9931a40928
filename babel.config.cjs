module.exports = (api) => {
  api.cache(true)
  return {
    presets: [
      // Without this threshold the compiler silently skips a component it can't
      // handle, which then redraws with every parent. So the build names the line.
      ['babel-preset-expo', { 'react-compiler': { panicThreshold: 'all_errors' } }],
    ],
  }
}
