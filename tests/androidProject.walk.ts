import { execFileSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { expoEnv } from '../scripts/buildWeb'
import { copyProject } from './copyProject'

test('the native project for Android lets a room go on in the pocket', () => {
  const folder = copyProject()
  execFileSync('npx', ['expo', 'prebuild', '-p', 'android', '--no-install'], {
    cwd: folder,
    env: { ...expoEnv, CI: '1' },
    stdio: 'pipe',
  })

  const main = join(folder, 'android/app/src/main')
  const manifest = readFileSync(join(main, 'AndroidManifest.xml'), 'utf8')
  const [service = ''] = /<service [^>]*app\.notifee\.core\.ForegroundService[^>]*>/.exec(manifest) ?? []
  expect(service).toContain('android:foregroundServiceType="mediaPlayback|microphone"')
  // Whoever sweeps the app away leaves the room.
  expect(service).toContain('android:stopWithTask="true"')
  expect(existsSync(join(main, 'res/drawable-xxhdpi/ic_room.png'))).toBe(true)

  // Only a build for a server without HTTPS speaks over open lines.
  expect(manifest).toContain('android:usesCleartextTraffic="false"')

  const permissions = [...manifest.matchAll(/<uses-permission android:name="android\.permission\.(\w+)"([^>]*)/g)]
  const isAskedFor = (name: string) => permissions.some(([, one, rest]) => one === name && !rest?.includes('remove'))
  const needed = ['RECORD_AUDIO', 'FOREGROUND_SERVICE_MEDIA_PLAYBACK', 'FOREGROUND_SERVICE_MICROPHONE', 'WAKE_LOCK']
  expect(needed.filter((name) => !isAskedFor(name))).toEqual([])
  // Libraries bring these along. Stores ask what an app wants with them.
  const unwanted = ['SYSTEM_ALERT_WINDOW', 'READ_MEDIA_IMAGES', 'SCHEDULE_EXACT_ALARM']
  expect(unwanted.filter(isAskedFor)).toEqual([])

  // Or the strip with the phone's buttons is white on phones with light colours.
  const application = readFileSync(join(main, 'java/com/yuvolive/app/MainApplication.kt'), 'utf8')
  expect(application).toMatch(/super\.onCreate\(\)\s+\S+setDefaultNightMode\(\S+MODE_NIGHT_YES\)/)

  // Google takes no release that the debug key has signed.
  const gradle = readFileSync(join(folder, 'android/app/build.gradle'), 'utf8')
  expect(gradle).toMatch(/ release \{[^}]*signingConfig signingConfigs\.upload\.storeFile \? signingConfigs\.upload :/)
  expect(gradle).toMatch(/signingConfigs \{\s*upload \{/)
  // Or a release after a change of addresses speaks to the former ones.
  expect(gradle).toMatch(/'createBundle'.*upToDateWhen \{ false \}/)
})
