import { expect, test } from 'vitest'
import type { Language } from './languages'
import { type TextGroup, texts } from './texts'
import type { Namespace } from './textTypes'

function flat(group: TextGroup, path: string): [key: string, text: string][] {
  return Object.entries(group).flatMap(([key, entry]) =>
    typeof entry === 'string' ? [[`${path}${key}`, entry]] : flat(entry, `${path}${key}.`),
  )
}

const allTexts = (language: Language) =>
  new Map(Object.keys(texts.en).flatMap((name) => flat(texts[language][name as Namespace], `${name}:`)))

const markers = (text: string) => (text.match(/\{\{.*?\}\}/g) ?? []).sort()

/** Turkish has words of its own for a few things that English says by other keys. */
const ownKeys: Partial<Record<Language, number>> = { tr: 11 }

test.each<Language>(['en', 'tr'])('%s has every text, with its markers', (language) => {
  const translated = allTexts(language)
  const english = allTexts('en')
  const missing = [...english.keys()].filter((key) => !translated.has(key))
  const additional = [...translated.keys()].filter((key) => !english.has(key))
  expect(missing).toEqual([])
  expect(additional, additional.join()).toHaveLength(ownKeys[language] ?? 0)

  const faults = [...translated].filter(
    ([key, text]) => !text.trim() || (english.has(key) && `${markers(text)}` !== `${markers(english.get(key) ?? '')}`),
  )
  expect(faults).toEqual([])
})
