import { getLocales } from 'expo-localization'

/** "tr-TR" on a Turkish phone. The tag, since Android's plain code for Indonesian is still the outdated "in". */
export const deviceLocale = (): string => getLocales()[0].languageTag
