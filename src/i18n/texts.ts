import enAuth from './en/auth.json'
import enCommon from './en/common.json'
import enComponents from './en/components.json'
import enLiveRoom from './en/liveRoom.json'
import enScreens from './en/screens.json'
import type { Language } from './languages'
import type { Namespace } from './textTypes'
import trAuth from './tr/auth.json'
import trCommon from './tr/common.json'
import trComponents from './tr/components.json'
import trLiveRoom from './tr/liveRoom.json'
import trScreens from './tr/screens.json'

export type TextGroup = { readonly [key: string]: string | TextGroup }

/** Where a text is missing, the English one shows. */
const none = {}
const untranslated = { common: none, auth: none, screens: none, liveRoom: none, components: none }

/** Compiled in, so no text ever waits for a network. */
export const texts: Record<Language, Record<Namespace, TextGroup>> = {
  en: { common: enCommon, auth: enAuth, screens: enScreens, liveRoom: enLiveRoom, components: enComponents },
  tr: { common: trCommon, auth: trAuth, screens: trScreens, liveRoom: trLiveRoom, components: trComponents },
  ku: untranslated,
  az: untranslated,
  ar: untranslated,
  hi: untranslated,
  es: untranslated,
  fr: untranslated,
  de: untranslated,
  pt: untranslated,
  ru: untranslated,
  ja: untranslated,
  ko: untranslated,
  zh: untranslated,
  id: untranslated,
}
