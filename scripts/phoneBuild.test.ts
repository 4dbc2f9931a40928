import { execFileSync } from 'node:child_process'
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { APP_VERSION } from '@/core/config'
import { languages } from '@/i18n/languages'
import { expo } from '../app.json'
import { copyProject } from '../tests/copyProject'
import { expoEnv } from './buildWeb'

const read = (file: string) => readFileSync(file, 'utf8')

test('the native projects carry what the systems and the stores ask for', () => {
  const address = 'http://192.168.1.4:4000/api/v1'
  const answer = execFileSync('npx', ['expo', 'config', '--type', 'introspect', '--json'], {
    cwd: copyProject(),
    env: { ...expoEnv, BUILD_NUMBER: '12', EXPO_PUBLIC_API_BASE_URL: address },
  })
  const { ios, android, locales, _internal } = JSON.parse(answer.toString())
  const plist = ios.infoPlist
  const [application] = _internal.modResults.android.manifest.manifest.application

  expect([plist.CFBundleVersion, android.versionCode]).toEqual(['12', 12])
  // Without scenes, newer iPhones end the app at its start.
  expect(Object.keys(plist.UIApplicationSceneManifest.UISceneConfigurations)).toHaveLength(1)
  // Or the system's own pages, dates and numbers are English.
  expect(plist.CFBundleLocalizations).toEqual(languages.map(({ code }) => code))
  // Whoever holds the phone could read what lies in a shared folder.
  expect(Object.keys(plist).filter((key) => /FileSharing|DocumentsInPlace/.test(key))).toEqual([])

  const permissions = Object.keys(plist).filter((key) => key.endsWith('UsageDescription'))
  const needed = ['NSCamera', 'NSLocalNetwork', 'NSMicrophone', 'NSPhotoLibraryAdd', 'NSPhotoLibrary']
  expect(permissions.sort()).toEqual(needed.map((name) => `${name}UsageDescription`))
  // Libraries say "Allow … to access your camera". Apple wants a reason.
  expect(permissions.filter((key) => plist[key].includes('PRODUCT_NAME'))).toEqual([])
  const untold = languages.filter(({ code }) => {
    const texts = JSON.parse(read(locales[code])).ios
    // They are written between quotation marks as they are.
    return permissions.some((key) => !texts[key] || texts[key].includes('"'))
  })
  expect(untold).toEqual([])

  const ofPush = (name: string) =>
    application['meta-data'].find(({ $ }: { $: Record<string, string> }) => $['android:name']?.endsWith(name)).$
  expect(ofPush('default_notification_icon')['android:resource']).toBe('@drawable/ic_room')
  const channel = ofPush('default_notification_channel_id')['android:value']
  expect(read('src/platform/push.android.ts')).toContain(`createChannel({ id: '${channel}'`)
  expect(application.$['android:usesCleartextTraffic']).toBe('true')
  expect(application.activity[0].$['android:configChanges'].split('|')).toContain('fontScale')
  // Google Play takes no app that hears of the phone's start and has a service for sound.
  const library = read('node_modules/react-native-notify-kit/android/src/main/AndroidManifest.xml')
  const atStart = library.split('<receiver').find((part) => part.includes('action.BOOT_COMPLETED')) ?? ''
  const name = /android:name="(.+?)"/.exec(atStart)?.[1]
  expect(application.receiver).toContainEqual({ $: { 'android:name': name, 'tools:node': 'remove' } })
  // Or any app on the phone could press "Leave" in a room's notice.
  const [, receiver] = /<activity\s+android:name="(.+?)"/.exec(library) ?? []
  const closed = { 'android:name': receiver, 'android:exported': 'false', 'tools:replace': 'android:exported' }
  expect(application.activity).toContainEqual({ $: closed })
  // Or newer Androids leave out the last word of many a text, and Xiaomi's turn white into black.
  const theme = _internal.modResults.android.styles.resources.style.find(
    ({ $ }: { $: { name: string } }) => $.name === 'AppTheme',
  )
  for (const name of ['useBoundsForWidth', 'useLocalePreferredLineHeightForMinimum', 'forceDarkAllowed']) {
    expect(theme.item).toContainEqual({ $: expect.objectContaining({ name: `android:${name}` }), _: 'false' })
  }
})

test('the stores and the app itself speak of the same version, or a new one would ask for an update for ever', () => {
  const [, inBrowsers] = /appVersion: '(.+?)'/.exec(read('src/platform/device.web.ts')) ?? []
  expect([APP_VERSION, inBrowsers]).toEqual([expo.version, expo.version])
})

test('the README names every native module that the app looks for', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
    /(?<!\.test)\.tsx?$/.test(file),
  )
  const calls = files.flatMap((file) => read(`src/${file}`).match(/\bnativeCall\([^,)]+|\bNativeModules\.\w+/g) ?? [])
  const asked = calls.flatMap((call) => call.match(/(?<=')\w+(?=')|(?<=\.)\w+/g) ?? [])
  const [table = ''] = /\| Native module[\s\S]*?\n\n/.exec(read('README.md')) ?? []
  expect(table.match(/(?<=^\| `)\w+/gm)?.sort()).toEqual([...new Set(asked)].sort())
})

test('web pages within the Android app can neither record nor download', () => {
  const native = 'node_modules/react-native-webview/android/src/main/java/com/reactnativecommunity/webview'
  expect(read(`${native}/RNCWebChromeClient.java`)).toMatch(
    /void onPermissionRequest\([^{]*\{\s*request\.deny\(\);\s*\}/,
  )
  expect(read(`${native}/RNCWebViewManagerImpl.kt`)).not.toContain('setDownloadListener')
})
