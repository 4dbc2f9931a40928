/** Browsers go by it when they read texts aloud, offer to translate them, or draw signs that Chinese and Japanese share. */
export function nameLanguage(language: string): void {
  if (typeof document !== 'undefined') document.documentElement.lang = language
}
