import { expect, test } from 'vitest'
import type { Language } from '@/i18n/languages'
import { countries, findCountries } from './countries'

test.each<[string, Language, string, string]>([
  ['the letters of another keyboard', 'tr', 'turkiye', 'Türkiye'],
  ['the beginning first', 'en', 'in', 'India'],
  ['a dial code', 'en', '+49', 'Germany'],
  ['the name in one’s own language', 'en', 'Almanya', 'Germany'],
  ['the English name', 'tr', 'germany', 'Almanya'],
])('a search finds %s', (_name, language, text, found) =>
  expect(findCountries(countries(language), text)[0]?.name).toBe(found),
)

test('every country has a name in every language, and the service its own', () => {
  const codes = ['en', 'tr', 'ar', 'de', 'es', 'fr', 'pt', 'ru', 'zh', 'ja', 'az', 'hi', 'ku'] as const
  const all = codes.flatMap((language) => countries(language))
  expect(all.filter(({ name, code }) => !name || name === code)).toEqual([])
  expect(countries('tr').find(({ code }) => code === 'TR')).toMatchObject({ name: 'Türkiye', englishName: 'Turkey' })
})
