import { getLocales } from 'expo-localization'

/**
 * "tr-TR" on a Turkish phone. The tag, since Android's plain code for Indonesian is still the outdated "in". What Android adds
 * for the first day of the week and the like, "tr-TR-u-fw-mon", is left out.
 */
export const deviceLocale = (): string => getLocales()[0].languageTag.replace(/-u-.*/, '')
