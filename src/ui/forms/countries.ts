import type { Language } from '@/i18n/languages'
import { plainText } from '../text/plainText'
import { type CountryFacts, countryFacts } from './countryByCode'
import table from './countryNames.json'

export type Country = CountryFacts & {
  /** In the language asked for. */
  name: string
}

const languages = table.languages.split('|')
/** Of each country its names in these languages, parted by "|". Written by `npm run countries`. */
const namesOf: Record<string, string | undefined> = table.names

const sorted = new Map<Language, readonly Country[]>()

/** All countries with their names in a language, in its order. Those without names of their own get the English ones. */
export function countries(language: Language = 'en'): readonly Country[] {
  const column = languages.indexOf(language)
  if (column < 0 && language !== 'en') return countries()
  const list = sorted.get(language) ?? inOrder(read(column), language)
  sorted.set(language, list)
  return list
}

const read = (column: number): Country[] =>
  countryFacts.map((facts) => ({ ...facts, name: namesOf[facts.code]?.split('|')[column] ?? facts.englishName }))

function inOrder(list: Country[], language: Language): Country[] {
  const { compare } = new Intl.Collator(language)
  return list.sort((a, b) => compare(a.name, b.name))
}

/**
 * By name or dial code, names that begin with the text first.
 * Who finds nothing may have typed the name in their own language: "Almanya" in the English list.
 */
export function findCountries(list: readonly Country[], text: string): readonly Country[] {
  const wanted = plainText(text)
  if (!wanted) return list
  const digits = wanted.replace(/^\+/, '')
  const begins = list.filter(({ name }) => plainText(name).startsWith(wanted))
  const others = list.filter(
    (country) =>
      !begins.includes(country) &&
      (plainText(country.name).includes(wanted) || country.dialCode.startsWith(`+${digits}`)),
  )
  const found = [...begins, ...others]
  return found.length > 0
    ? found
    : list.filter(({ code, englishName }) => plainText(`${englishName}|${namesOf[code]}`).includes(wanted))
}
