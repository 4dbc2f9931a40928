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

/** All countries with their names in a language ("en", "tr" …; unknown ones give English). */
export function countries(_language = 'en'): readonly Country[] {
  return []
}

export const countryByCode = (_code: string): Country | undefined => undefined
