// npm run countries      writes the names that the country picker shows; phones can't tell them by themselves
import { writeFileSync } from 'node:fs'
import { getCountries } from 'libphonenumber-js/min'

/** The picker's own keys, and the languages they stand for. */
const languages = { en: 'en', tr: 'tr', ar: 'ar', de: 'de', es: 'es', fr: 'fr', pt: 'pt', ru: 'ru', zh: 'zh', jp: 'ja' }

/** Their full names are those of offices: "Hong Kong SAR China". Other short names are mere letters: "UK". */
const isBetterShort = (code: string) => ['HK', 'MM', 'MO', 'PS'].includes(code)

/** What the service stores and filters by. */
const english: Record<string, string> = { TR: 'Turkey' }

const namesIn = (language: string) => {
  const long = new Intl.DisplayNames(language, { type: 'region' })
  const short = new Intl.DisplayNames(language, { type: 'region', style: 'short' })
  return (code: string) => (language === 'en' && english[code]) || (isBetterShort(code) ? short : long).of(code) || code
}

const columns = Object.values(languages).map(namesIn)
const names = Object.fromEntries(
  getCountries()
    .sort()
    .map((code) => [code, columns.map((nameOf) => nameOf(code)).join('|')]),
)
const table = { languages: Object.keys(languages).join('|'), names }
writeFileSync('src/ui/countryNames.json', `${JSON.stringify(table, null, 2)}\n`)
