import { expect, test } from 'vitest'
import { countries, findCountries } from './countries'

test.each([
  ['the letters of another keyboard', 'tr', 'turkiye', 'Türkiye'],
  ['the beginning first', 'en', 'in', 'India'],
  ['a dial code', 'en', '+49', 'Germany'],
  ['the name in one’s own language', 'en', 'Almanya', 'Germany'],
  ['the English name', 'tr', 'germany', 'Almanya'],
])('a search finds %s', (_name, language, text, found) =>
  expect(findCountries(countries(language), text)[0]?.name).toBe(found),
)

test('every country has a name in every language, and the service its own', () => {
  const all = ['en', 'tr', 'ar', 'de', 'es', 'fr', 'pt', 'ru', 'zh', 'jp'].flatMap((language) => countries(language))
  expect(all.filter(({ name, code }) => !name || name === code)).toEqual([])
  expect(countries('tr').find(({ code }) => code === 'TR')).toMatchObject({ name: 'Türkiye', englishName: 'Turkey' })
})
