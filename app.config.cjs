const { existsSync } = require('node:fs')
const { join } = require('node:path')
const { AndroidConfig, withAndroidManifest, withPodfile, withPodfileProperties } = require('expo/config-plugins')

/** The operator's own files. Plugins that need them stop every build in which they are missing. */
const operatorFile = (name) => (existsSync(join(__dirname, name)) ? `./${name}` : undefined)
const androidFirebase = operatorFile('google-services.json')
const iosFirebase = operatorFile('GoogleService-Info.plist')
const iosUrlScheme = process.env.EXPO_PUBLIC_GOOGLE_IOS_URL_SCHEME

/** Google's libraries for iPhones fit together only as static frameworks, and as pods. */
function withGooglePods(config) {
  const withFrameworks = withPodfileProperties(config, (file) => {
    file.modResults['ios.useFrameworks'] = 'static'
    return file
  })
  return withPodfile(withFrameworks, (file) => {
    const { contents } = file.modResults
    const setting = '$RNFirebaseDisableSPM = true\n'
    if (!contents.includes(setting)) file.modResults.contents = setting + contents
    return file
  })
}

/** Whoever sweeps the app away leaves the room, too. Stands before the plugin that adds the service: the last one runs first. */
function withRoomEndingWithApp(config) {
  return withAndroidManifest(config, (file) => {
    const { service } = AndroidConfig.Manifest.getMainApplicationOrThrow(file.modResults)
    const room = service.find(({ $ }) => $['android:name'] === 'app.notifee.core.ForegroundService')
    room.$['android:stopWithTask'] = 'true'
    return file
  })
}

/** Extends app.json by what the operator has. Without any of it the app builds and starts, too. */
module.exports = ({ config }) => ({
  ...config,
  android: { ...config.android, googleServicesFile: androidFirebase },
  ios: { ...config.ios, googleServicesFile: iosFirebase, usesAppleSignIn: true },
  plugins: [
    withRoomEndingWithApp,
    ...config.plugins,
    withGooglePods,
    // Android needs no plugin beside its file. This one wants both.
    ...(androidFirebase && iosFirebase ? ['@react-native-firebase/app', '@react-native-firebase/auth'] : []),
    ...(iosUrlScheme ? [['@react-native-google-signin/google-signin', { iosUrlScheme }]] : []),
  ],
})
