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

export function volumeIcon(volume: number): IconName {
  if (volume <= 0) return 'volume-mute'
  if (volume < 40) return 'volume-low'
  return volume < 75 ? 'volume-medium' : 'volume-high'
}
