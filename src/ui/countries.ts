import { getCountries, getCountryCallingCode } from 'libphonenumber-js/min'
import table from './countryNames.json'
import { plainText } from './plainText'

export type Country = {
  /** ISO code in upper case. */
  code: string
  /** In the language asked for. */
  name: string
  /** What the service stores and filters by. */
  englishName: string
  /** "+90" */
  dialCode: string
  flag: string
}

const languages = table.languages.split('|')
/** Of each country its names in these languages, parted by "|". Written by `npm run countries`. */
const namesOf: Record<string, string | undefined> = table.names

const sorted = new Map<string, readonly Country[]>()

/** All countries with their names in a language ("en", "tr" …; unknown ones give English), in its order. */
export function countries(language = 'en'): readonly Country[] {
  const column = languages.indexOf(language)
  if (column < 0) return countries()
  const list = sorted.get(language) ?? inOrder(read(column), language)
  sorted.set(language, list)
  return list
}

export const countryByCode = (code: string): Country | undefined =>
  countries().find((country) => country.code === code.toUpperCase())

const read = (column: number): Country[] =>
  getCountries().map((code) => {
    const names = namesOf[code]?.split('|') ?? []
    return {
      code,
      name: names[column] ?? code,
      englishName: names[0] ?? code,
      dialCode: `+${getCountryCallingCode(code)}`,
      flag: flagOf(code),
    }
  })

/** Two letters of their own alphabet, which fonts draw as a flag. */
const flagOf = (code: string) => String.fromCodePoint(...[...code].map((letter) => 0x1f1a5 + letter.charCodeAt(0)))

function inOrder(list: Country[], language: string): Country[] {
  const { compare } = new Intl.Collator(language === 'jp' ? 'ja' : language)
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
  return found.length > 0 ? found : list.filter(({ code }) => plainText(namesOf[code] ?? '').includes(wanted))
}
