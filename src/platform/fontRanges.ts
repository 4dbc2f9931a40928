/** Which signs lie in which file of the app's font, as `unicode-range` wants them. Browsers fetch what a page shows. */
export const fontRanges = {
  /** All that English and Turkish need. */
  latin:
    'U+0020-007E, U+00A0-00FF, U+011E-011F, U+0130-0131, U+015E-015F, U+02C6, U+02DA, U+02DC, U+2010-2015, U+2018-201E, U+2020-2022, U+2026, U+2030, U+2032-2033, U+2039-203A, U+20AC, U+20BA, U+2122, U+2190-2193, U+2212',
  latinMore:
    'U+0100-011D, U+0120-012F, U+0132-015D, U+0160-02C5, U+02C7-02D9, U+02DB, U+02DD-036F, U+1D00-1EFF, U+2070-209F, U+20A0-20AB, U+20AD-20B9, U+20BB-20BF',
  cyrillic: 'U+0400-052F, U+1C80-1C8A, U+2116, U+2DE0-2DFF, U+A640-A69F',
  greek: 'U+0370-03FF, U+1F00-1FFF',
} as const

export type FontRange = keyof typeof fontRanges
