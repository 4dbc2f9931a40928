/** What Arabic and Persian keyboards write for digits, as the rest of the app has it: "١٢٫٥" becomes "12.5". */
export const plainDigits = (text: string): string =>
  text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16)).replaceAll('٫', '.')

/** The same for what people look for. Among letters the digits stay: they may belong to a name. */
export const soughtText = (text: string): string => (/\p{L}/u.test(text) ? text : plainDigits(text))
