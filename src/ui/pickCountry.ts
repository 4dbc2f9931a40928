import type { Country } from './countries'

export type CountryQuestion = {
  title?: string
  language?: string
  /** Codes of those that stand first. */
  first?: readonly string[]
  /** The one marked as chosen. */
  value?: string
}

/** A searchable sheet of countries. Null when it was closed. */
export async function pickCountry(_question: CountryQuestion = {}): Promise<Country | null> {
  return null
}
