module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web')
  return {
    presets: [
      // Without this threshold the compiler silently skips a component it can't
      // handle, which then redraws with every parent. So the build names the line.
      ['babel-preset-expo', { 'react-compiler': { panicThreshold: 'all_errors' }, worklets: !isWeb }],
    ],
    // Phones run animations in a second engine and need their source as text. Browsers have no
    // such engine: there the texts would be a tenth of the first bundle.
    plugins: isWeb ? [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] : [],
  }
}
