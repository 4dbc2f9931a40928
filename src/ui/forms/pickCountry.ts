import { askOnSheet } from '../sheets/askOnSheet'
import type { Country } from './countries'

export type CountryQuestion = {
  title?: string
  /** Codes of those that stand first. */
  first?: readonly string[]
  /** Code or English name of the one marked as chosen. */
  value?: string
  /** Tiles with flag and name in place of rows with dial codes. */
  columns?: number
  /** Stands in the empty search field. */
  search?: string
}

/** Most people are from these. */
export const popularCountries = ['TR', 'AZ', 'DE', 'IQ', 'SA', 'AE']

/** A searchable sheet of countries. Null when it was closed. */
export const pickCountry = (question: CountryQuestion = {}): Promise<Country | null> =>
  askOnSheet(async () => (await import('./CountrySheet')).CountrySheet, question)
