import { hslToHex } from '@/ui/colorMath'
import type { IconName } from '@/ui/Icon'
import { palette } from '@/ui/theme'

/** Behind everything that has to do with songs. */
export const MUSIC_NIGHT = '#08060f'

/** The colours of music, from corner to corner. */
export const accent = {
  colors: [palette.cyan.light, palette.magenta.base],
  start: { x: 0, y: 0 },
  end: { x: 1, y: 1 },
} as const

/** Of a record's label: each song has its own, always the same. */
export function labelColors(title: string): readonly [string, string] {
  let hue = 0
  for (const letter of title) hue = (31 * hue + (letter.codePointAt(0) ?? 0)) % 360
  return [hslToHex(hue, 85, 66), hslToHex((hue + 40) % 360, 85, 54)]
}

export function volumeIcon(volume: number): IconName {
  if (volume <= 0) return 'volume-mute'
  if (volume < 40) return 'volume-low'
  return volume < 75 ? 'volume-medium' : 'volume-high'
}
