// npm run countries      writes what the app knows of countries; phones can't tell their names by themselves
import { writeFileSync } from 'node:fs'
import { getCountries, getCountryCallingCode } from 'libphonenumber-js/min'

/** English is in the first table. */
const languages = ['tr', 'ku', 'az', 'ar', 'hi', 'es', 'fr', 'de', 'pt', 'ru', 'ja', 'zh']

/** Their full names are those of offices: "Hong Kong SAR China". Other short names are mere letters: "UK". */
const isBetterShort = (code: string) => ['HK', 'MM', 'MO', 'PS'].includes(code)

/** What the service stores and filters by. */
const english: Record<string, string> = { TR: 'Turkey' }

const namesIn = (language: string) => {
  const long = new Intl.DisplayNames(language, { type: 'region' })
  const short = new Intl.DisplayNames(language, { type: 'region', style: 'short' })
  return (code: string) => (language === 'en' && english[code]) || (isBetterShort(code) ? short : long).of(code) || code
}

const codes = getCountries().sort()
const write = (file: string, table: object) =>
  writeFileSync(`src/ui/forms/${file}`, `${JSON.stringify(table, null, 2)}\n`)

const englishName = namesIn('en')
write(
  'countryCodes.json',
  Object.fromEntries(codes.map((code) => [code, `${getCountryCallingCode(code)}|${englishName(code)}`])),
)

const columns = languages.map(namesIn)
write('countryNames.json', {
  languages: languages.join('|'),
  names: Object.fromEntries(codes.map((code) => [code, columns.map((nameOf) => nameOf(code)).join('|')])),
})
