import { texts as english } from './en/texts'
import type { Language } from './languages'
import type { Namespace } from './textTypes'

export type TextGroup = { readonly [key: string]: string | TextGroup }
type Texts = Record<Namespace, TextGroup>

/**
 * Browsers fetch a language when it is first chosen, each as one file. Phones have them all.
 * English is there from the start: it shows wherever another one lacks a text.
 */
const files: Record<Exclude<Language, 'en'>, () => Promise<{ texts: Texts }>> = {
  tr: () => import('./tr/texts'),
  ku: () => import('./ku/texts'),
  az: () => import('./az/texts'),
  ar: () => import('./ar/texts'),
  hi: () => import('./hi/texts'),
  es: () => import('./es/texts'),
  fr: () => import('./fr/texts'),
  de: () => import('./de/texts'),
  pt: () => import('./pt/texts'),
  ru: () => import('./ru/texts'),
  ja: () => import('./ja/texts'),
  ko: () => import('./ko/texts'),
  zh: () => import('./zh/texts'),
  id: () => import('./id/texts'),
}

const loaded: Partial<Record<Language, Texts>> = { en: english }

/** Fails when the language can't be fetched. */
export async function loadTexts(language: Language): Promise<Texts> {
  const texts = loaded[language] ?? (await files[language as keyof typeof files]()).texts
  loaded[language] = texts
  return texts
}

/** Nothing until the language is loaded. */
export const textsOf = (language: Language, namespace: Namespace): TextGroup | undefined =>
  loaded[language]?.[namespace]
