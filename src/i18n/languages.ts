const unlessOne = (count: number) => count !== 1
const fromTwo = (count: number) => count > 1
const never = () => false

/** Every language of the app: its code, its own name, and which counts take a text's "_plural" form. */
export const languages = [
  { code: 'en', name: 'English', isPlural: unlessOne },
  { code: 'tr', name: 'Türkçe', isPlural: fromTwo },
  { code: 'ku', name: 'Kurmancî', isPlural: unlessOne },
  { code: 'az', name: 'Azərbaycanca', isPlural: unlessOne },
  { code: 'ar', name: 'العربية', isPlural: never },
  { code: 'hi', name: 'हिन्दी', isPlural: unlessOne },
  { code: 'es', name: 'Español', isPlural: unlessOne },
  { code: 'fr', name: 'Français', isPlural: fromTwo },
  { code: 'de', name: 'Deutsch', isPlural: unlessOne },
  { code: 'pt', name: 'Português', isPlural: fromTwo },
  { code: 'ru', name: 'Русский', isPlural: unlessOne },
  { code: 'ja', name: '日本語', isPlural: never },
  { code: 'ko', name: '한국어', isPlural: never },
  { code: 'zh', name: '中文', isPlural: never },
  { code: 'id', name: 'Bahasa Indonesia', isPlural: never },
] as const

export type Language = (typeof languages)[number]['code']

/** The app's language for a code from outside, else English. */
export function languageOf(code: string): Language {
  const wanted = code.toLowerCase()
  return languages.find((language) => language.code === wanted)?.code ?? 'en'
}
