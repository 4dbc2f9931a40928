import { useEffect, useState } from 'react'
import type { Language } from '@/i18n/languages'
import { useLanguage } from '@/i18n/useText'

type Names = { language: Language; of: ReadonlyMap<string, string> }

async function loadNames(language: Language): Promise<Names> {
  const { countries } = await import('./countries')
  return { language, of: new Map(countries(language).map(({ englishName, name }) => [englishName, name])) }
}

/**
 * What a country that the service calls "Germany" is called in the app's language. All those names are many, and come
 * after the page: until then, and where they can't be had, the English one shows.
 */
export function useCountryNames(): (englishName: string) => string {
  const language = useLanguage()
  const [names, setNames] = useState<Names>()

  useEffect(() => {
    if (language === 'en') return
    let isHere = true
    loadNames(language).then(
      (loaded) => isHere && setNames(loaded),
      () => {},
    )
    return () => {
      isHere = false
    }
  }, [language])

  return (englishName) => (names?.language === language && names.of.get(englishName)) || englishName
}
