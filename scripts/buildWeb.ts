import { spawn, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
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

/** Expo would write its own wishes into tsconfig.json, and read the addresses of a true service from `.env`. */
export const expoEnv = {
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  EXPO_NO_DOTENV: '1',
}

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

function isRunning(processId: number): boolean {
  try {
    // Only asks.
    return process.kill(processId, 0)
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM'
  }
}

/** Whoever stops a build by Ctrl+C leaves its folder, which ends in the number of its process. */
function clearStopped() {
  mkdirSync('dist', { recursive: true })
  for (const name of readdirSync('dist')) {
    const builder = Number(/^(?:web|public|warnings)-(\d+)$/.exec(name)?.[1])
    if (builder && !isRunning(builder)) rmSync(join('dist', name), { recursive: true, force: true })
  }
}

/**
 * Builds the browser version when its sources changed, and gives its folder.
 * `dev` is the one of `npm start` and the walks; without it, what the public would get.
 * With `warns`, React and its libraries tell in the console what they find wrong.
 */
export function buildWeb({ dev = true, warns = false } = {}): string {
  const folder = `dist/${warns ? 'warnings' : dev ? 'web' : 'public'}`
  const mark = join(folder, '.sources')
  const now = fingerprint()
  if (existsSync(mark) && readFileSync(mark, 'utf8') === now) return folder

  clearStopped()
  process.stdout.write('Building the browser version, for about a minute ')
  const alive = spawn(process.execPath, ['-e', dots], { stdio: ['pipe', 'inherit', 'ignore'] })
  // The one before may still be served, and stays when this one fails.
  const fresh = `${folder}-${process.pid}`
  const options = ['--platform', 'web', '--output-dir', fresh, ...(warns ? ['--dev', '--no-minify'] : [])]
  const { status, stdout, stderr } = spawnSync('npx', ['expo', 'export', ...options], {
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
