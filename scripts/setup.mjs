// Runs before every command, also on a fresh clone: uses nothing that has to be installed first.
import { spawnSync } from 'node:child_process'
import { statSync } from 'node:fs'
import { findBrowser } from './browser.mjs'

const changed = (path) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0

function run(command, ...args) {
  const { status } = spawnSync(command, args, {
    stdio: 'inherit',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  })
  return status === 0
}

function stop(sentence) {
  console.error(sentence)
  process.exit(1)
}

const [major = 0, minor = 0] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) stop(`Node 20.19 or newer is needed, this is ${process.versions.node}.`)

if (changed('node_modules/.package-lock.json') < changed('package-lock.json')) {
  if (!run('npm', 'ci')) stop('The packages could not be installed.')
}

if (process.argv[2] === 'browser' && !findBrowser()) {
  const mayInstall = process.getuid?.() === 0 && run('apt-get', 'update')
  if (mayInstall) run('apt-get', 'install', '-y', '--no-install-recommends', 'chromium')
  if (!findBrowser()) stop('Chromium is missing. Install it, or name a browser in CHROMIUM.')
}
