const unlessOne = (count: number) => count !== 1
const fromTwo = (count: number) => count > 1
const never = () => false
/** 21, 31 and 101 are worded like 1, but 11 isn't. */
const unlessEndingInOne = (count: number) => count % 10 !== 1 || count % 100 === 11
/** What is counted stands in the plural from 3 to 10, and from 103 to 110. */
const threeToTen = (count: number) => count % 100 >= 3 && count % 100 <= 10

/** Every language of the app: its code, its own name, and which counts take a text's "_plural" form. */
export const languages = [
  { code: 'en', name: 'English', isPlural: unlessOne },
  { code: 'tr', name: 'Türkçe', isPlural: fromTwo },
  { code: 'ku', name: 'Kurmancî', isPlural: unlessOne },
  { code: 'az', name: 'Azərbaycanca', isPlural: unlessOne },
  { code: 'ar', name: 'العربية', isPlural: threeToTen },
  { code: 'hi', name: 'हिन्दी', isPlural: unlessOne },
  { code: 'es', name: 'Español', isPlural: unlessOne },
  { code: 'fr', name: 'Français', isPlural: fromTwo },
  { code: 'de', name: 'Deutsch', isPlural: unlessOne },
  { code: 'pt', name: 'Português', isPlural: fromTwo },
  { code: 'ru', name: 'Русский', isPlural: unlessEndingInOne },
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
