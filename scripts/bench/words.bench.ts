import { type Language, languages } from '../../src/i18n/languages'
import { loadTexts } from '../../src/i18n/texts'
import { translator } from '../../src/i18n/translator'
import { buildWeb } from '../buildWeb'
import { report } from './figures'
import { compressedBytes, firstScripts, type Measured, measure } from './measure'

const LOOKUPS = 100_000

const kilobytes = (text: string) => compressedBytes(text) / 1024

async function lookupMs(): Promise<number> {
  await loadTexts('tr')
  const t = translator('auth', () => 'tr')
  const start = performance.now()
  for (let i = 0; i < LOOKUPS; i++) t('otp.resendIn', { seconds: i })
  return performance.now() - start
}

/** By the console's `i18n`, which the development build has. */
const change = ({ page }: Measured, code: Language) => page.evaluate(`i18n.change('${code}')`)

/** How often the busiest text of the page was written while the language changed. */
async function mostWritten(measured: Measured): Promise<number> {
  const { page } = measured
  await page.evaluate(() => {
    const times = new Map<Node, number>()
    Object.assign(globalThis, { times })
    new MutationObserver((changes) => {
      for (const { target } of changes) times.set(target, 1 + (times.get(target) ?? 0))
    }).observe(document.body, { subtree: true, characterData: true })
  })
  await change(measured, 'tr')
  await page.getByRole('tab', { name: 'Profil' }).waitFor()
  return page.evaluate(() => Math.max(...(globalThis as unknown as { times: Map<Node, number> }).times.values()))
}

/** The files that come with each language. */
async function filesOf(measured: Measured): Promise<string[][]> {
  const { page } = measured
  const all: string[][] = []
  for (const { code } of languages.filter(({ code }) => code !== 'en')) {
    const files: string[] = []
    page.on('response', async (response) => {
      // Names of countries are another file, which comes once.
      if (/\/texts-/.test(response.url())) files.push(await response.text())
    })
    await change(measured, code)
    all.push(files)
    page.removeAllListeners('response')
  }
  return all
}

const web = buildWeb()

await measure(web, '?as=ayse', async (measured) => {
  await measured.page.getByRole('tab', { name: 'Profile' }).waitFor()
  const files = await filesOf(measured)
  const written = await mostWritten(measured)
  report([
    {
      [`${LOOKUPS.toLocaleString('en')} lookups, in ms`]: [await lookupMs(), 1000],
      'Languages in the first load': [
        firstScripts(web)
          .join()
          .match(/agreeForThe"?:/g)?.length ?? 0,
        1,
      ],
      'Its words, in compressed KB': [kilobytes(JSON.stringify(await loadTexts('en'))), 58],
      'Files for each further language': [Math.max(...files.map(({ length }) => length)), 1],
      'The largest, in compressed KB': [Math.max(...files.flat().map(kilobytes)), 100],
      'Times that a text is written when the language changes': [written, 1],
    },
  ])
})
