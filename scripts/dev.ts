import { spawn } from 'node:child_process'
import { setTimeout as wait } from 'node:timers/promises'
import { STAND_IN_VIDEOS } from '@protocol/standIns'
import { expoEnv } from './buildWeb'
import { needPort, needServerPort } from './needPort'

const server = `http://localhost:${process.env.PORT ?? 4000}`
const appPort = 8081
const app = `http://localhost:${appPort}`
/** Who gets the pages: whoever gets the server. */
const audience = ['localhost', '127.0.0.1'].includes(process.env.HOST || 'localhost') ? 'localhost' : 'lan'

await needPort(appPort)
await needServerPort('npm run dev')

// It keeps everything in memory, so a new text on a page must not start it again, though it reads some of them.
const watched = ['--include', './server/**/*.area.ts', '--exclude', './src/i18n/**/*.json']
const serving = spawn('npx', ['tsx', 'watch', ...watched, 'server/main.ts'], {
  stdio: ['ignore', 'inherit', 'inherit'],
  // A group of its own, to be ended as a whole: the watcher starts further processes.
  detached: true,
})
// Not by npx, which would leave it running. It shares our group to get the terminal's keys.
const bundling = spawn('node_modules/.bin/expo', ['start', '--port', `${appPort}`, '--host', audience], {
  stdio: 'inherit',
  env: {
    ...expoEnv,
    EXPO_PUBLIC_DEV: '1',
    EXPO_PUBLIC_API_BASE_URL: process.env.EXPO_PUBLIC_API_BASE_URL ?? `${server}/api/v1`,
    EXPO_PUBLIC_BASE_URL: process.env.EXPO_PUBLIC_BASE_URL ?? server,
    EXPO_PUBLIC_SOCKET_URL: process.env.EXPO_PUBLIC_SOCKET_URL ?? server,
    EXPO_PUBLIC_VIDEO_SITE: process.env.EXPO_PUBLIC_VIDEO_SITE ?? `${server}${STAND_IN_VIDEOS}`,
  },
})

process.on('exit', () => {
  bundling.kill()
  if (serving.pid && serving.exitCode === null) process.kill(-serving.pid)
})
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => process.exit())
// Expo reads Ctrl+C as a key: nobody else hears of it.
for (const child of [serving, bundling]) child.on('exit', (code) => process.exit(code ?? 0))

while (!(await fetch(`${app}/status`).catch(() => null))?.ok) await wait(500)
console.log(`
  The app       ${app}/?as=ayse
  Operator      ${server}/operator
`)
