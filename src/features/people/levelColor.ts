import { hslToHex } from '@/ui/colorMath'

/** Hue and saturation of ten levels each, which run from light to dark. */
const bands: readonly (readonly [hue: number, saturation: number])[] = [
  [0, 0],
  [20, 55],
  [30, 65],
  [210, 12],
  [200, 25],
  [100, 55],
  [145, 60],
  [175, 65],
  [200, 80],
  [220, 75],
  [235, 70],
  [255, 65],
  [275, 70],
  [300, 70],
  [325, 75],
  [345, 75],
  [5, 80],
  [18, 88],
  [32, 90],
  [42, 90],
  [50, 95],
  [58, 95],
  [78, 85],
  [150, 78],
  [180, 85],
  [195, 90],
  [225, 95],
  [268, 85],
  [335, 88],
]

/** Beyond the last band, over and over. */
const topColors = [
  '#FF006E',
  '#F7286A',
  '#F65066',
  '#E96B3F',
  '#FFBE0B',
  '#9CD613',
  '#3A86FF',
  '#7B3FE4',
  '#B536FF',
  '#FF1F8E',
]

const noLevel = '#9ca3af'

/** Colour of a wealth or charm level. */
export function getLevelColor(level: number): string {
  if (!(level >= 1)) return noLevel
  const index = Math.floor(level) - 1
  const step = index % 10
  const band = bands[Math.floor(index / 10)]
  return band ? hslToHex(...band, 70 - (step * 40) / 9) : (topColors[step] ?? noLevel)
}
