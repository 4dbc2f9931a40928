/*
 * Runs the benchmark named on the command line by importing it; without a known name it lists
 * those there are and exits with 1.
 */
import { readdirSync } from 'node:fs'

/** `roomChat.bench.ts` is called "room-chat". */
const files = new Map(
  readdirSync('scripts/bench')
    .filter((file) => file.endsWith('.bench.ts'))
    .map((file) => [file.replace('.bench.ts', '').replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`), file]),
)

const file = files.get(process.argv[2] ?? '')
if (!file) {
  console.error(`npm run bench -- NAME, with one of these names:\n\n${[...files.keys()].join('\n')}`)
  process.exit(1)
}
await import(`./bench/${file}`)
