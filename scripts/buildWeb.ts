import { spawn, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { STAND_IN_VIDEOS } from '@protocol/standIns'

const sources = ['src', 'protocol', 'assets', 'public', 'patches']
const settings = ['package-lock.json', 'app.json', 'app.config.cjs', 'babel.config.cjs', 'metro.config.cjs']

/** Relative addresses: one build fits every port. */
const addresses = {
  EXPO_PUBLIC_API_BASE_URL: '/api/v1',
  EXPO_PUBLIC_BASE_URL: '',
  EXPO_PUBLIC_SOCKET_URL: '/',
  EXPO_PUBLIC_VIDEO_SITE: STAND_IN_VIDEOS,
}

/** Leaves out what nobody imports. It takes longer than all the rest together, so only the public's version gets it. */
const smaller = { EXPO_UNSTABLE_TREE_SHAKING: '1', EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1' }

/** Expo would write its own wishes into tsconfig.json. */
export const expoEnv = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_TYPESCRIPT_SETUP: '1' }

function fingerprint(): string {
  const hash = createHash('sha256')
  const files = sources.flatMap((folder) =>
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile() && !entry.name.includes('.test.'))
      .map((entry) => join(entry.parentPath, entry.name)),
  )
  for (const file of [...files.sort(), ...settings]) hash.update(file).update(readFileSync(file))
  hash.update(process.env.EXPO_PUBLIC_GAMES_ORIGIN ?? '')
  return hash.digest('hex')
}

/** Shows that something happens while `spawnSync` holds this process. It ends with us, whatever ends us. */
const dots =
  "process.stdin.resume().on('end', () => process.exit()); setInterval(() => process.stdout.write('.'), 1000)"

/**
 * Builds the browser version when its sources changed, and gives its folder.
 * `dev` is the one of `npm start` and the walks; the other is what the public would get.
 */
export function buildWeb({ dev = true } = {}): string {
  const folder = dev ? 'dist/web' : 'dist/public'
  const mark = join(folder, '.sources')
  const now = fingerprint()
  if (existsSync(mark) && readFileSync(mark, 'utf8') === now) return folder

  process.stdout.write('Building the browser version, for about a minute ')
  const alive = spawn(process.execPath, ['-e', dots], { stdio: ['pipe', 'inherit', 'ignore'] })
  // The one before may still be served, and stays when this one fails.
  const fresh = `${folder}-${process.pid}`
  const { status, stdout, stderr } = spawnSync('npx', ['expo', 'export', '--platform', 'web', '--output-dir', fresh], {
    env: { ...expoEnv, ...addresses, ...(dev ? {} : smaller), EXPO_PUBLIC_DEV: dev ? '1' : '' },
    encoding: 'utf8',
  })
  alive.kill()
  console.log()
  if (status !== 0) {
    rmSync(fresh, { recursive: true, force: true })
    throw new Error(`The browser version could not be built.\n${stdout}\n${stderr}`)
  }
  writeFileSync(join(fresh, '.sources'), now)
  rmSync(folder, { recursive: true, force: true })
  renameSync(fresh, folder)
  return folder
}
