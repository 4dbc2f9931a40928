import { type FontRange, fontRanges } from './fontRanges'

/** Cut by `npm run fonts`. */
const files: Record<number, Record<FontRange, string>> = {
  400: {
    latin: require('../../assets/fonts/inter-400-latin.woff2'),
    latinMore: require('../../assets/fonts/inter-400-latinMore.woff2'),
    cyrillic: require('../../assets/fonts/inter-400-cyrillic.woff2'),
    greek: require('../../assets/fonts/inter-400-greek.woff2'),
  },
  500: {
    latin: require('../../assets/fonts/inter-500-latin.woff2'),
    latinMore: require('../../assets/fonts/inter-500-latinMore.woff2'),
    cyrillic: require('../../assets/fonts/inter-500-cyrillic.woff2'),
    greek: require('../../assets/fonts/inter-500-greek.woff2'),
  },
  600: {
    latin: require('../../assets/fonts/inter-600-latin.woff2'),
    latinMore: require('../../assets/fonts/inter-600-latinMore.woff2'),
    cyrillic: require('../../assets/fonts/inter-600-cyrillic.woff2'),
    greek: require('../../assets/fonts/inter-600-greek.woff2'),
  },
  700: {
    latin: require('../../assets/fonts/inter-700-latin.woff2'),
    latinMore: require('../../assets/fonts/inter-700-latinMore.woff2'),
    cyrillic: require('../../assets/fonts/inter-700-cyrillic.woff2'),
    greek: require('../../assets/fonts/inter-700-greek.woff2'),
  },
  800: {
    latin: require('../../assets/fonts/inter-800-latin.woff2'),
    latinMore: require('../../assets/fonts/inter-800-latinMore.woff2'),
    cyrillic: require('../../assets/fonts/inter-800-cyrillic.woff2'),
    greek: require('../../assets/fonts/inter-800-greek.woff2'),
  },
}

/** Each file is fetched when a text first needs it. Until then the text stands there in the system's font. */
export function loadFonts(): void {
  for (const [weight, parts] of Object.entries(files)) {
    for (const [range, file] of Object.entries(parts)) {
      const unicodeRange = fontRanges[range as FontRange]
      document.fonts.add(new FontFace('Inter', `url("${file}")`, { weight, unicodeRange, display: 'swap' }))
    }
  }
  // Linux has many faces in black and white too, and takes those first.
  lend('local("Noto Color Emoji")', EMOJIS)
  // After the first drawing, which has no flags.
  setTimeout(() => drawsFlags() || lend(`url("${require('../../assets/fonts/flags.woff2')}")`, 'U+1F1E6-1F1FF'))
}

/** With the signs that join several into one. */
const EMOJIS = 'U+200D, U+2640, U+2642, U+2695, U+2764, U+FE0F, U+1F300-1FAFF'

/** For these signs, the app's font is another one. It is fetched with the first of them. */
function lend(source: string, unicodeRange: string): void {
  for (const weight of Object.keys(files)) document.fonts.add(new FontFace('Inter', source, { weight, unicodeRange }))
}

/** Windows has no flags: Chrome and Edge write "TR" there. */
function drawsFlags(): boolean {
  const pen = document.createElement('canvas').getContext('2d')
  if (!pen) return true
  pen.font = '16px sans-serif'
  pen.fillText('🇹🇷', 0, 16)
  // Letters are black, and no flag is.
  return pen.getImageData(0, 0, 24, 24).data.some((value, i) => i % 4 < 3 && value > 0)
}
