import { createStore } from 'zustand/vanilla'
import { deviceLocale } from '@/platform/deviceLocale'
import { nameLanguage } from '@/platform/nameLanguage'
import { kv } from '@/platform/storage/kv'
import { type Language, languageOf } from './languages'
import { loadTexts } from './texts'
import type { Namespace } from './textTypes'
import { translator } from './translator'

const storageKey = 'app_language'
/** So long the splash waits for a language on a slow line. */
const PATIENCE_MS = 8000

/** Null until the stored choice or the device's language is there. */
export const currentLanguage = createStore<Language | null>()(() => null)

let latestChoice = 0

/** The app's texts, outside widgets. Keys without a namespace in front belong to "common". */
export const i18n = {
  get language() {
    return currentLanguage.getState()
  },

  t: translator('common', currentLanguage.getState),

  /** The lookup of one namespace. */
  bind: <N extends Namespace>(namespace: N) => translator(namespace, currentLanguage.getState),

  /**
   * Resolves once the new language is current; every text on the page is then drawn anew. Of two quick choices the
   * second holds. Fails, and changes nothing, when the language can't be fetched.
   */
  async change(language: Language): Promise<void> {
    const choice = ++latestChoice
    await loadTexts(language)
    if (choice !== latestChoice) return
    currentLanguage.setState(language, true)
    nameLanguage(language)
    // Not awaited. If it can't be stored, the choice holds until the next start.
    kv.set({ [storageKey]: language }).catch(() => {})
  },

  /** Takes the stored choice, else the device's language. Until then texts are English. */
  async start(): Promise<void> {
    const stored = await kv.get(storageKey).catch(() => null)
    const patience = setTimeout(takeEnglish, PATIENCE_MS)
    await i18n.change(stored ? languageOf(stored) : deviceLanguage()).catch(() => {})
    clearTimeout(patience)
    takeEnglish()
  },
}

/** Unless there is a language. The choice stays stored: who can't have theirs now gets it at the next start. */
function takeEnglish() {
  if (!currentLanguage.getState()) currentLanguage.setState('en', true)
}

function deviceLanguage(): Language {
  try {
    return languageOf(deviceLocale().split(/[-_]/)[0] ?? '')
  } catch {
    return 'en'
  }
}
