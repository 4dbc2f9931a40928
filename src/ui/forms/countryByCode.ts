import table from './countryCodes.json'

export type CountryFacts = {
  /** ISO code in upper case. */
  code: string
  /** What the service stores and filters by. */
  englishName: string
  /** "+90" */
  dialCode: string
  flag: string
}

/** What every page may know of countries. Their names in all languages are many: they come with the picker. */
export const countryFacts: readonly CountryFacts[] = Object.entries(table).map(([code, facts]) => {
  const [dialCode, englishName = code] = facts.split('|')
  return { code, englishName, dialCode: `+${dialCode}`, flag: flagOf(code) }
})

export const countryByCode = (code: string): CountryFacts | undefined =>
  countryFacts.find((country) => country.code === code.toUpperCase())

/** Two letters of their own alphabet, which fonts draw as a flag. */
function flagOf(code: string): string {
  return String.fromCodePoint(...[...code].map((letter) => 0x1f1a5 + letter.charCodeAt(0)))
}
