import { expect, test } from 'vitest'
import { type Language, languages } from './languages'
import { loadTexts, type TextGroup } from './texts'

function flat(group: TextGroup, path: string): [key: string, text: string][] {
  return Object.entries(group).flatMap(([key, entry]) =>
    typeof entry === 'string' ? [[`${path}${key}`, entry]] : flat(entry, `${path}${key}.`),
  )
}

async function allTexts(language: Language): Promise<Map<string, string>> {
  const texts = await loadTexts(language)
  return new Map(Object.entries(texts).flatMap(([name, group]) => flat(group, `${name}:`)))
}

const markers = (text: string) => (text.match(/\{\{.*?\}\}/g) ?? []).sort().join()

const english = await allTexts('en')

test('Turkish has every text', async () => {
  const turkish = await allTexts('tr')
  expect([...english.keys()].filter((key) => !turkish.has(key))).toEqual([])
})

/** The others lack some on purpose: there people read the English ones. */
const translated: [share: number, ...Language[]][] = [
  [0.98, 'ku', 'az', 'hi', 'ar', 'es', 'de', 'pt', 'ru'],
  [0.3, 'fr', 'ja', 'ko', 'zh', 'id'],
]

test.for(translated)('no file got lost: %d of all texts are there', async ([share, ...codes]) => {
  const sizes = await Promise.all(codes.map(async (code) => (await allTexts(code)).size))
  expect(Math.min(...sizes) / english.size).toBeGreaterThan(share)
})

test.each(languages.map(({ code }) => code))(
  '%s: no text is empty, lacks a marker or has another key',
  async (code) => {
    const faults = [...(await allTexts(code))].filter(([key, text]) => {
      const original = english.get(key)
      return original === undefined || !text.trim() || markers(text) !== markers(original)
    })
    expect(faults).toEqual([])
  },
)
