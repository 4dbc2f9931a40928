// Runs before every command, also on a fresh clone: uses nothing that has to be installed first.
import { spawnSync } from 'node:child_process'
import { existsSync, readdirSync, statSync } from 'node:fs'
import { homedir } from 'node:os'
import { join } from 'node:path'
import { findBrowser } from './browser.mjs'

const changed = (path) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0

function run(command, ...args) {
  const { status } = spawnSync(command, args, {
    stdio: 'inherit',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  })
  return status === 0
}

/** Packages with the letters that the app's own font lacks, and how their files are called. */
const fonts = {
  'fonts-noto-color-emoji': /emoji/i,
  'fonts-noto-core': /NotoSansDevanagari/i,
  'fonts-noto-cjk': /CJK/i,
}

/** Other systems bring theirs. */
function missingFonts() {
  if (process.platform !== 'linux') return []
  const folders = [
    '/usr/share/fonts',
    '/usr/local/share/fonts',
    join(homedir(), '.fonts'),
    join(homedir(), '.local/share/fonts'),
  ]
  const files = folders.flatMap((folder) => (existsSync(folder) ? readdirSync(folder, { recursive: true }) : []))
  return Object.keys(fonts).filter((name) => !files.some((file) => fonts[name].test(file)))
}

function stop(sentence) {
  console.error(sentence)
  process.exit(1)
}

const [major = 0, minor = 0] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) stop(`Node 20.19 or newer is needed, this is ${process.versions.node}.`)

// Patches too come and go with the branch. Git writes each anew, which changes their folder.
if (changed('node_modules/.package-lock.json') < Math.max(changed('package-lock.json'), changed('patches'))) {
  console.log('Installing the packages, for a minute or two.')
  if (!run('npm', 'ci', '--loglevel', 'error')) stop('The packages could not be installed.')
}

if (process.argv[2] === 'browser') {
  const missing = [...(findBrowser() ? [] : ['chromium-headless-shell']), ...missingFonts()]
  const mayInstall = missing.length > 0 && process.getuid?.() === 0 && run('apt-get', 'update')
  const install = (name) => run('apt-get', 'install', '-y', '--no-install-recommends', name)
  // One by one: a package that can't be had doesn't keep the others away.
  if (mayInstall) for (const name of missing) install(name)
  if (mayInstall && !findBrowser()) install('chromium')
  if (!findBrowser()) stop('Chromium is missing. Install it, or name a browser in CHROMIUM.')
  const fontless = missingFonts()
  if (fontless.length > 0) {
    console.warn(`Without ${fontless.join(', ')} some letters in pictures of the app will be empty boxes.`)
  }
}
