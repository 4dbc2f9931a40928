const { existsSync } = require('node:fs')
const { join } = require('node:path')
const {
  AndroidConfig,
  withAndroidManifest,
  withAppBuildGradle,
  withPodfile,
  withPodfileProperties,
} = require('expo/config-plugins')
const permissions = require('./src/i18n/en/permissions.json')

/** The operator's own files. Plugins that need them stop every build in which they are missing. */
const operatorFile = (name) => (existsSync(join(__dirname, name)) ? `./${name}` : undefined)
const androidFirebase = operatorFile('google-services.json')
const iosFirebase = operatorFile('GoogleService-Info.plist')
const { BUILD_NUMBER = '1', EXPO_PUBLIC_GOOGLE_IOS_URL_SCHEME: iosUrlScheme, ...env } = process.env

const addresses = [env.EXPO_PUBLIC_API_BASE_URL, env.EXPO_PUBLIC_SOCKET_URL, env.EXPO_PUBLIC_BASE_URL]
/** Otherwise Android refuses open lines, and that is well. */
const usesCleartextTraffic = addresses.some((address) => address?.startsWith('http:'))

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

/** Push messages show the app's sign, and belong to the channel that `src/platform/push.android.ts` opens. */
function withPushNotices(config) {
  return withAndroidManifest(config, (file) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(file.modResults)
    const start = 'com.google.firebase.messaging.default_notification_'
    const others = (application['meta-data'] ?? []).filter(({ $ }) => !$['android:name'].startsWith(start))
    const icon = { 'android:name': `${start}icon`, 'android:resource': '@drawable/ic_room' }
    // The library brings an empty name of its own.
    const channel = { 'android:name': `${start}channel_id`, 'android:value': 'news', 'tools:replace': 'android:value' }
    application['meta-data'] = [...others, { $: icon }, { $: channel }]
    return file
  })
}

const uploadKey = `
        upload {
            if (System.getenv('ANDROID_KEYSTORE')) {
                storeFile file(System.getenv('ANDROID_KEYSTORE'))
                storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
                keyAlias System.getenv('ANDROID_KEY_ALIAS')
                keyPassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
            }
        }`

/** Google takes no app signed with the debug key. The environment is read while building: no password lies in a file. */
function withUploadKey(config) {
  return withAppBuildGradle(config, (file) => {
    const { contents } = file.modResults
    if (contents.includes(uploadKey)) return file
    file.modResults.contents = contents
      .replace('signingConfigs {', (start) => start + uploadKey)
      .replace(/( release \{[^}]*signingConfig )signingConfigs.debug/, (_all, start) => {
        return `${start}signingConfigs.upload.storeFile ? signingConfigs.upload : signingConfigs.debug`
      })
    return file
  })
}

/** What iPhones say below their questions, for each language that app.json names. */
const permissionTexts = ([, { supportedLocales }]) =>
  Object.fromEntries(supportedLocales.ios.map((language) => [language, `./src/i18n/${language}/permissions.json`]))

/** Extends app.json by what the operator has. Without any of it the app builds and starts, too. */
module.exports = ({ config }) => ({
  ...config,
  locales: permissionTexts(config.plugins.find(([name]) => name === 'expo-localization')),
  android: { ...config.android, versionCode: Number(BUILD_NUMBER), googleServicesFile: androidFirebase },
  ios: {
    ...config.ios,
    buildNumber: BUILD_NUMBER,
    googleServicesFile: iosFirebase,
    usesAppleSignIn: true,
    infoPlist: { ...config.ios.infoPlist, ...permissions.ios },
  },
  plugins: [
    withRoomEndingWithApp,
    withPushNotices,
    withUploadKey,
    // Newer iPhones end an app without scenes before its first picture.
    ['expo-build-properties', { android: { usesCleartextTraffic }, ios: { enableSceneSupport: true } }],
    ...config.plugins,
    withGooglePods,
    // Android needs no plugin beside its file. This one wants both.
    ...(androidFirebase && iosFirebase ? ['@react-native-firebase/app', '@react-native-firebase/auth'] : []),
    ...(iosUrlScheme ? [['@react-native-google-signin/google-signin', { iosUrlScheme }]] : []),
  ],
})
