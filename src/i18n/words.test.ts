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

/** Turkish has words of its own for a few things that English says by other keys. */
const ownKeys = 11

test('Turkish has every text', async () => {
  const turkish = await allTexts('tr')
  expect([...english.keys()].filter((key) => !turkish.has(key))).toEqual([])
  expect(turkish.size - english.size).toBe(ownKeys)
})

/** The others lack some on purpose: there people read the English ones. */
const sizes: [Language, number][] = [
  ['ku', 3435],
  ['az', 3438],
  ['hi', 3438],
  ['ar', 3585],
  ['es', 3516],
  ['fr', 1388],
  ['de', 3584],
  ['pt', 3516],
  ['ru', 3650],
  ['ja', 1387],
  ['ko', 1387],
  ['zh', 1387],
  ['id', 1387],
]

test.for(sizes)('%s has %d texts', async ([language, size]) => {
  expect((await allTexts(language)).size).toBe(size)
})

test.each(languages.map(({ code }) => code))(
  '%s: no text is empty, lacks a marker or has another key',
  async (code) => {
    const faults = [...(await allTexts(code))].filter(([key, text]) => {
      const original = english.get(key)
      const isKnown = original !== undefined || code === 'tr'
      return !isKnown || !text.trim() || markers(text) !== markers(original ?? text)
    })
    expect(faults).toEqual([])
  },
)
