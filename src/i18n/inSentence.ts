import { i18n } from './i18n'

/**
 * A label as it stands within a sentence: "Special ID" becomes "special ID" and "🤝 Assistant" becomes "assistant".
 * German nouns keep their capitals wherever they stand.
 */
export function inSentence(label: string): string {
  const language = i18n.language ?? 'en'
  const words = label.replace(/^[^\p{L}\p{N}]+/u, '')
  if (language === 'de') return words
  return words.replace(/\S+/g, (word) =>
    word === word.toLocaleUpperCase(language) ? word : word.toLocaleLowerCase(language),
  )
}
