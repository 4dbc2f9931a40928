import { execFileSync } from 'node:child_process'
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'

test('the native project for Android lets a room go on in the pocket', () => {
  // A folder of its own: an operator may have changed theirs.
  const folder = mkdtempSync(join(tmpdir(), 'yuvolive-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  for (const part of ['package.json', 'app.json', 'app.config.cjs', 'assets']) {
    cpSync(part, join(folder, part), { recursive: true })
  }
  symlinkSync(resolve('node_modules'), join(folder, 'node_modules'))
  execFileSync('npx', ['expo', 'prebuild', '-p', 'android', '--no-install'], {
    cwd: folder,
    env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    stdio: 'pipe',
  })

  const main = join(folder, 'android/app/src/main')
  const manifest = readFileSync(join(main, 'AndroidManifest.xml'), 'utf8')
  const [service = ''] = /<service [^>]*app\.notifee\.core\.ForegroundService[^>]*>/.exec(manifest) ?? []
  expect(service).toContain('android:foregroundServiceType="mediaPlayback|microphone"')
  // Whoever sweeps the app away leaves the room.
  expect(service).toContain('android:stopWithTask="true"')
  expect(existsSync(join(main, 'res/drawable-xxhdpi/ic_room.png'))).toBe(true)

  const permissions = [...manifest.matchAll(/<uses-permission android:name="android\.permission\.(\w+)"([^>]*)/g)]
  const isAskedFor = (name: string) => permissions.some(([, one, rest]) => one === name && !rest?.includes('remove'))
  const needed = ['RECORD_AUDIO', 'FOREGROUND_SERVICE_MEDIA_PLAYBACK', 'FOREGROUND_SERVICE_MICROPHONE', 'WAKE_LOCK']
  expect(needed.filter((name) => !isAskedFor(name))).toEqual([])
  // Libraries bring these along. Stores ask what an app wants with them.
  const unwanted = ['SYSTEM_ALERT_WINDOW', 'READ_MEDIA_IMAGES', 'SCHEDULE_EXACT_ALARM']
  expect(unwanted.filter(isAskedFor)).toEqual([])
})
