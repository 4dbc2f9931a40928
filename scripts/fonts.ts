// npm run fonts      cuts the app's font into the files that browsers get
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { fontRanges } from '../src/platform/fontRanges'

const require = createRequire(import.meta.url)
type Options = { targetFormat: 'woff2'; preserveNameIds: number[] }
const subsetFont: (font: Buffer, signs: string, options: Options) => Promise<Buffer> = require('subset-font')

/** Copyright and licence stay in every file. */
const options: Options = { targetFormat: 'woff2', preserveNameIds: [0, 13, 14] }
const weights = ['400Regular', '500Medium', '600SemiBold', '700Bold', '800ExtraBold']

/** "U+41-43, U+20" → "ABC ". */
const signsIn = (range: string) =>
  range.split(', ').flatMap((part) => {
    const [from = 0, to = from] = part
      .slice(2)
      .split('-')
      .map((code) => Number.parseInt(code, 16))
    return Array.from({ length: to - from + 1 }, (_, i) => String.fromCodePoint(from + i))
  })

mkdirSync('assets/fonts', { recursive: true })
for (const weight of weights) {
  const whole = readFileSync(require.resolve(`@expo-google-fonts/inter/${weight}/Inter_${weight}.ttf`))
  for (const [name, range] of Object.entries(fontRanges)) {
    const part = await subsetFont(whole, signsIn(range).join(''), options)
    writeFileSync(`assets/fonts/inter-${weight.slice(0, 3)}-${name}.woff2`, part)
    console.log(`${weight} ${name}: ${Math.round(part.length / 1024)} KB`)
  }
}
