import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { translator } from '../../src/i18n/translator'
import { report } from './figures'

const LOOKUPS = 100_000

const t = translator('auth', () => 'tr')
const start = performance.now()
for (let i = 0; i < LOOKUPS; i++) t('otp.resendIn', { seconds: i })
const lookups = performance.now() - start

/** As the bundle holds them: without blanks, and compressed together with each other. */
const bundled = ['en', 'tr'].flatMap((language) =>
  ['screens', 'liveRoom'].map((namespace) =>
    JSON.stringify(JSON.parse(readFileSync(`src/i18n/${language}/${namespace}.json`, 'utf8'))),
  ),
)

report([
  {
    [`${LOOKUPS.toLocaleString('en')} lookups, in ms`]: [lookups, 1000],
    'Pages and rooms in two languages, in compressed KB': [gzipSync(bundled.join()).length / 1024, 100],
  },
])
