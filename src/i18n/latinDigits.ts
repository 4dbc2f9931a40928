/** The app itself writes 0 to 9 in every language. What phones write by their own rules has to look the same. */
export const latinDigits = (language: string): string => `${language.split('-u-')[0]}-u-nu-latn`

/** For texts that phones have written: on iPhones, Arabic keeps its own digits all the same, "١٬٢٥٠٫٥" for "1,250.5". */
export const inLatinDigits = (text: string): string =>
  text.replace(/[\u0660-\u066c]/g, (sign) => '0123456789%.,'.charAt(sign.charCodeAt(0) - 0x660))

/** For dates and times as the phone writes them. */
export const phoneLocale: string = latinDigits(new Intl.DateTimeFormat().resolvedOptions().locale)
