import { useEffect } from 'react'
import { create } from 'zustand'
import type { Language } from '@/i18n/languages'
import { useLanguage } from '@/i18n/useText'

/** By what the service calls each country, as far as they are loaded. */
const useNames = create<Partial<Record<Language, ReadonlyMap<string, string>>>>(() => ({}))

async function loadNames(language: Language): Promise<void> {
  const { countries } = await import('./countries')
  const names = new Map(countries(language).map(({ englishName, name }) => [englishName, name]))
  useNames.setState({ [language]: names })
}

/**
 * What a country that the service calls "Germany" is called in the app's language. All those names are many, and come
 * after the first page that needs them: until then, and where they can't be had, the English one shows.
 */
export function useCountryNames(): (englishName: string) => string {
  const language = useLanguage()
  const names = useNames((all) => all[language])

  useEffect(() => {
    if (language !== 'en' && !names) loadNames(language).catch(() => {})
  }, [language, names])

  return (englishName) => names?.get(englishName) ?? englishName
}
