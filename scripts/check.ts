import { spawn } from 'node:child_process'
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs'
import { stripVTControlCharacters } from 'node:util'

type Result = { passed: number; failed: number }

const reports = 'node_modules/.cache/reports'
rmSync(reports, { recursive: true, force: true })
mkdirSync(reports, { recursive: true })

const running = new Set<string>()
/** Each failed step with the beginning of its first error: the output is too long to look for them. */
const failures: string[] = []
const start = Date.now()
// Some steps take minutes, and say nothing before their end.
const signOfLife = setInterval(() => {
  console.log(`… ${Math.round((Date.now() - start) / 1000)} s: ${[...running].join(', ')}`)
}, 15_000)

/** Runs to its end and prints everything at once, so that parallel steps stay readable. */
function run(command: string, ...args: string[]): Promise<boolean> {
  return new Promise((resolve) => {
    const name = [command, ...args.filter((arg) => !arg.startsWith('--'))].join(' ')
    running.add(name)
    const child = spawn('npx', [command, ...args], { env: { ...process.env, FORCE_COLOR: process.env.CI ? '0' : '1' } })
    const output: Buffer[] = []
    child.stdout.on('data', (part) => output.push(part))
    child.stderr.on('data', (part) => output.push(part))
    child.on('close', (code) => {
      running.delete(name)
      const isTest = command === 'vitest' || command === 'jest'
      console.log(`${code === 0 ? '✓' : '✗'} ${name}`)
      if (code !== 0 || isTest) process.stdout.write(Buffer.concat(output))
      if (code !== 0) failures.push(`✗ ${name}\n  ${firstError(String(Buffer.concat(output)))}`)
      resolve(code === 0)
    })
  })
}

/** A walk tells in that many what it has waited for. */
const MOST_LINES = 20
/** As Vitest, Jest, TypeScript and Biome write them; whatever else fails says so at once. */
const errors = [/^ *FAIL .+ > /, /^ *● /, /: error TS/, /^\S+:\d+:\d+ /, /\S/]

function firstError(output: string): string {
  const lines = stripVTControlCharacters(output).split('\n')
  const first = errors.map((error) => lines.findIndex((line) => error.test(line))).find((place) => place >= 0) ?? 0
  return lines
    .slice(first, first + MOST_LINES)
    .join('\n  ')
    .trim()
}

async function step(command: string, ...args: string[]): Promise<Result> {
  const ok = await run(command, ...args)
  return { passed: Number(ok), failed: Number(!ok) }
}

let reported = 0
async function tests(config: string, ...command: [string, ...string[]]): Promise<Result> {
  const report = `${reports}/${++reported}.json`
  const ok = await run(...command, '--config', config, `--outputFile=${report}`)
  // There is none when the page can't be built, and a file that can't even be loaded fails without a failed test.
  const { numPassedTests = 0, numFailedTests = 0 } = existsSync(report) ? JSON.parse(readFileSync(report, 'utf8')) : {}
  return { passed: numPassedTests, failed: ok ? 0 : Math.max(1, numFailedTests) }
}

const inVitest = (config: string, reporter: 'default' | 'dot') =>
  tests(config, 'vitest', 'run', `--reporter=${reporter}`, '--reporter=json')

const onPhones = (...which: string[]) => tests('tests/phones/jest.config.cjs', 'jest', '--json', ...which)

/** The first load the whole app. In one process, and before the others, they translate its libraries only once. */
async function phones(): Promise<Result[]> {
  const cold = 'phones/cold'
  return [await onPhones(cold, '--runInBand'), await onPhones(`--testPathIgnorePatterns=${cold}`)]
}

async function walks(): Promise<Result[]> {
  return [await step('tsx', 'scripts/buildPage.ts'), await inVitest('vitest.walks.mts', 'default')]
}

const isWhole = process.argv[2] === 'walks'
const results = await Promise.all([
  ...(isWhole ? [walks(), phones()] : []),
  step('biome', 'check', '--error-on-warnings'),
  step('tsx', 'scripts/lint/areas.ts'),
  step('tsx', 'scripts/lint/words.ts'),
  step('tsc', '-p', 'tsconfig.json'),
  step('tsc', '-p', 'tsconfig.web.json'),
  step('tsc', '-p', 'server/tsconfig.json'),
  inVitest('vitest.config.mts', 'dot'),
])
clearInterval(signOfLife)

const all = results.flat()
const passed = all.reduce((sum, result) => sum + result.passed, 0)
const failed = all.reduce((sum, result) => sum + result.failed, 0)
console.log([`${passed} passed, ${failed} failed`, ...failures].join('\n'))
process.exitCode = failed > 0 ? 1 : 0
