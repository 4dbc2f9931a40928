import { spawn } from 'node:child_process'
import { expoEnv } from './buildWeb'

const server = 'http://localhost:4000'

const children = [
  spawn('npx', ['tsx', 'watch', 'server/main.ts'], { stdio: 'inherit' }),
  spawn('npx', ['expo', 'start', '--port', '8081'], {
    stdio: 'inherit',
    env: {
      ...expoEnv,
      EXPO_PUBLIC_DEV: '1',
      EXPO_PUBLIC_API_BASE_URL: process.env.EXPO_PUBLIC_API_BASE_URL ?? `${server}/api/v1`,
      EXPO_PUBLIC_BASE_URL: process.env.EXPO_PUBLIC_BASE_URL ?? server,
      EXPO_PUBLIC_SOCKET_URL: process.env.EXPO_PUBLIC_SOCKET_URL ?? server,
    },
  }),
]

for (const child of children) {
  child.on('exit', (code) => {
    for (const other of children) other.kill()
    process.exitCode = code ?? 0
  })
}
