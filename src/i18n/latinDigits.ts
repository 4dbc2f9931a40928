/** The app itself writes 0 to 9 in every language. What phones write by their own rules has to look the same. */
export const latinDigits = (language: string): string => `${language.split('-u-')[0]}-u-nu-latn`

/** For dates and times as the phone writes them. */
export const phoneLocale: string = latinDigits(new Intl.DateTimeFormat().resolvedOptions().locale)
