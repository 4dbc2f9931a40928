export const deviceLocale = (): string => navigator.language
