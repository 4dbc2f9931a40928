const { existsSync } = require('node:fs')
const { join } = require('node:path')
const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withAppBuildGradle,
  withGradleProperties,
  withMainApplication,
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

/**
 * Google Play turns away apps that hear of the phone's start and have services that play, record or show the screen, even if
 * nothing leads from one to the other. This app plans no notices, and never shows the screen to others.
 */
function withNothingAtPhoneStart(config) {
  return withAndroidManifest(config, (file) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(file.modResults)
    const without = (parts = [], name) => {
      const others = parts.filter(({ $ }) => $['android:name'] !== name)
      return [...others, { $: { 'android:name': name, 'tools:node': 'remove' } }]
    }
    application.receiver = without(application.receiver, 'app.notifee.core.RebootBroadcastReceiver')
    application.service = without(application.service, 'com.oney.WebRTCModule.MediaProjectionService')
    return file
  })
}

/** Any app on the phone could press "Leave" in a room's notice. True presses come in this app's own name. */
function withOwnNotices(config) {
  return withAndroidManifest(config, (file) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(file.modResults)
    const name = 'app.notifee.core.NotificationReceiverActivity'
    const others = application.activity.filter(({ $ }) => $['android:name'] !== name)
    const closed = { 'android:name': name, 'android:exported': 'false', 'tools:replace': 'android:exported' }
    application.activity = [...others, { $: closed }]
    return file
  })
}

/**
 * Android makes the app's window anew after any change that isn't named here: people would be out of their room for another
 * text size. And it turns unfolded phones, whatever the app says, unless that property is set.
 */
function withLastingWindow(config) {
  return withAndroidManifest(config, (file) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(file.modResults)
    const changes = activity.$['android:configChanges'].split('|')
    activity.$['android:configChanges'] = [...new Set([...changes, 'fontScale', 'navigation'])].join('|')
    const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY'
    activity.property = [{ $: { 'android:name': name, 'android:value': 'true' } }]
    return file
  })
}

/** What phones would do to the app's looks by themselves. */
const ownWays = {
  // React Native measures a text by how far each letter moves the next one on. Newer Androids break its lines by what the
  // letters cover instead: after a slanted one or an "î" the last word would stand on a line for which there is no room.
  useBoundsForWidth: '35',
  // Nor does it know that fields give each line the height of the phone's language. An Arabic or Hindi one needs more than
  // Latin letters, and a field that grows with its text would hide some of it.
  useLocalePreferredLineHeightForMinimum: '35',
  // In dark mode, some makers turn bright colours into dark ones, also where an app is dark already.
  forceDarkAllowed: '29',
}

function withoutOwnWays(config) {
  return withAndroidStyles(config, (file) => {
    const parent = AndroidConfig.Styles.getAppThemeGroup()
    for (const [name, targetApi] of Object.entries(ownWays)) {
      const item = { name: `android:${name}`, value: 'false', targetApi }
      file.modResults = AndroidConfig.Styles.assignStylesValue(file.modResults, { add: true, parent, ...item })
    }
    return file
  })
}

/**
 * Dark before there is a window. It takes the colour of the phone's buttons as it is made, and below the app a phone with
 * light colours would show a white strip.
 */
function withDarkWindow(config) {
  return withMainApplication(config, (file) => {
    const { contents } = file.modResults
    const modes = 'androidx.appcompat.app.AppCompatDelegate'
    const setting = `    ${modes}.setDefaultNightMode(${modes}.MODE_NIGHT_YES)\n`
    if (!contents.includes(setting)) {
      file.modResults.contents = contents.replace('super.onCreate()\n', (start) => start + setting)
    }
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

const freshBundle = `
// Gradle only sees changed sources. After a change of addresses alone, it would pack the bundle with the former ones.
tasks.matching { it.name.startsWith('createBundle') }.configureEach { outputs.upToDateWhen { false } }
`

function withFreshBundle(config) {
  return withAppBuildGradle(config, (file) => {
    if (!file.modResults.contents.includes(freshBundle)) file.modResults.contents += freshBundle
    return file
  })
}

/**
 * A release also checks each library's code, and fails where Expo's 512 MB for classes are full. All else keeps its 2 GB: Kotlin
 * takes the same limits once more, and a machine may have only 8.
 */
function withRoomForRelease(config) {
  return withGradleProperties(config, (file) => {
    const limits = '-Xmx2g -XX:MaxMetaspaceSize=1536m'
    AndroidConfig.BuildProperties.updateAndroidBuildProperty(file.modResults, 'org.gradle.jvmargs', limits)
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
  android: {
    ...config.android,
    versionCode: Number(BUILD_NUMBER),
    googleServicesFile: androidFirebase,
    // Settings and chats are never part of a backup here. Texts of push messages would be.
    allowBackup: false,
  },
  ios: {
    ...config.ios,
    buildNumber: BUILD_NUMBER,
    googleServicesFile: iosFirebase,
    usesAppleSignIn: true,
    infoPlist: { ...config.ios.infoPlist, ...permissions.ios },
  },
  plugins: [
    withRoomEndingWithApp,
    withNothingAtPhoneStart,
    withOwnNotices,
    withLastingWindow,
    withoutOwnWays,
    withDarkWindow,
    withPushNotices,
    withUploadKey,
    withFreshBundle,
    withRoomForRelease,
    // Newer iPhones end an app without scenes before its first picture.
    ['expo-build-properties', { android: { usesCleartextTraffic }, ios: { enableSceneSupport: true } }],
    ...config.plugins,
    withGooglePods,
    // Android needs no plugin beside its file. This one wants both.
    ...(androidFirebase && iosFirebase ? ['@react-native-firebase/app', '@react-native-firebase/auth'] : []),
    ...(iosUrlScheme ? [['@react-native-google-signin/google-signin', { iosUrlScheme }]] : []),
  ],
})
