import { countryFacts } from '@/ui/forms/countryByCode'

const flags = new Map(countryFacts.map(({ englishName, flag }) => [englishName, flag]))

/** '' for a name that no country has. */
export const flagFor = (country: string): string => flags.get(country) ?? ''

export const isCountry = (name: string): boolean => flags.has(name)
