import { createStore } from 'zustand/vanilla'
import { deviceLocale } from '@/platform/deviceLocale'
import { kv } from '@/platform/kv'
import { type Language, languageOf } from './languages'
import type { Namespace } from './textTypes'
import { translator } from './translator'

const storageKey = 'app_language'

/** Null until the stored choice or the device's language is known. */
export const currentLanguage = createStore<Language | null>()(() => null)

/** The app's texts, outside widgets. Keys without a namespace in front belong to "common". */
export const i18n = {
  get language() {
    return currentLanguage.getState()
  },

  t: translator('common', currentLanguage.getState),

  /** The lookup of one namespace. */
  bind: <N extends Namespace>(namespace: N) => translator(namespace, currentLanguage.getState),

  /** Resolves once the new language is current; every text on the page is then drawn anew. */
  async change(language: Language): Promise<void> {
    currentLanguage.setState(language, true)
    // Not awaited. If it can't be stored, the choice holds until the next start.
    kv.set({ [storageKey]: language }).catch(() => {})
  },

  /** Takes the stored choice, else the device's language. Until then texts are English. */
  async start(): Promise<void> {
    const stored = await kv.get(storageKey).catch(() => null)
    await i18n.change(stored ? languageOf(stored) : deviceLanguage())
  },
}

function deviceLanguage(): Language {
  try {
    return languageOf(deviceLocale().split(/[-_]/)[0] ?? '')
  } catch {
    return 'en'
  }
}
