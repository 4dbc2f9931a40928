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

test.each<Language>(['en', 'tr'])('%s has every text, with its markers', (language) => {
  const translated = allTexts(language)
  const english = allTexts('en')
  expect([...translated.keys()]).toEqual([...english.keys()])

  const faults = [...translated].filter(
    ([key, text]) => !text.trim() || markers(text).join() !== markers(english.get(key) ?? '').join(),
  )
  expect(faults).toEqual([])
})
