type Pair = readonly [string, string]

export type ColorIdSwatch = {
  unlockLevel: number
  /** Of the gradient, from its start to its end. */
  colors: Pair
  lockedColors: Pair
  labelColor: string
  lockedLabelColor: string
}

const swatch = (
  unlockLevel: number,
  colors: Pair,
  lockedColors: Pair,
  labelColor: string,
  lockedLabelColor: string,
): ColorIdSwatch => ({ unlockLevel, colors, lockedColors, labelColor, lockedLabelColor })

/** Colours that somebody's ID takes on as their level rises. Pages name them by their place in this list. */
export const COLOR_ID_SWATCHES: readonly ColorIdSwatch[] = [
  swatch(1, ['#f7d6be', '#d6a27f'], ['#e8ddd7', '#c4b5aa'], '#8d5e3a', '#9e8e85'),
  swatch(2, ['#ffd55e', '#e1a900'], ['#e8ddb8', '#c8b87a'], '#7a5a00', '#9e8e50'),
  swatch(3, ['#c8f5c0', '#5ecf50'], ['#d4e8d0', '#8eb888'], '#1a6b12', '#5a7e56'),
  swatch(4, ['#b5d9ff', '#5499e8'], ['#c8d9ec', '#7898c0'], '#1a4a8a', '#506a8a'),
  swatch(5, ['#e8b5ff', '#a855f7'], ['#ddd0e8', '#9e80b8'], '#5a1a9a', '#6e5a80'),
  swatch(6, ['#ffb1c2', '#ff4d77'], ['#e8c8d0', '#c89aa8'], '#8a1a30', '#8a5a62'),
  swatch(7, ['#a0f0e8', '#14b8a6'], ['#c0e0dc', '#6aa8a0'], '#0a5a52', '#4a7a75'),
]

/** After the last one they begin anew. */
export const getColorIdSwatch = (index: number): ColorIdSwatch =>
  COLOR_ID_SWATCHES[index % COLOR_ID_SWATCHES.length] as ColorIdSwatch

/** The highest one that a level has reached; undefined below level 1. */
export const swatchOfLevel = (level: number): ColorIdSwatch | undefined =>
  COLOR_ID_SWATCHES.findLast(({ unlockLevel }) => unlockLevel <= level)
