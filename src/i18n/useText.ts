import { useStore } from 'zustand'
import { currentLanguage } from './i18n'
import type { Language } from './languages'
import type { Namespace, Translate } from './textTypes'
import { translator } from './translator'

/** The language of the app, drawn anew when it changes. */
export const useLanguage = (): Language => useStore(currentLanguage) ?? 'en'

/** The texts of one namespace, drawn anew when the language changes. */
export function useText<N extends Namespace>(namespace: N): Translate<N> {
  const language = useStore(currentLanguage)
  // A new function for each language: the compiler keeps what was drawn with the old one.
  return translator(namespace, () => language)
}
