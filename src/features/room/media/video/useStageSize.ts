import { useWindowDimensions } from 'react-native'
import { ROOM_WIDTH } from '@/features/visit/people/computeSeatLayout'

export const STAGE_MARGIN = 6
/** Header, chat and buttons of the room, which a low window has to show too. */
const REST_HEIGHT = 264
/** Two rows of controls. */
const LEAST_HEIGHT = 96
/** Controls need more than that. */
const NARROW = 300

/** How much of the room a video takes. `isLow`: a band as wide as the room, where controls stand side by side. */
export function useStageSize(): { width: number; height: number; isLow: boolean } {
  const window = useWindowDimensions()
  const wide = Math.min(window.width, ROOM_WIDTH) - 2 * STAGE_MARGIN
  const high = Math.max(LEAST_HEIGHT, window.height - REST_HEIGHT)
  const width = Math.min(wide, (high * 16) / 9)
  if (width < NARROW && width < wide) return { width: wide, height: high, isLow: true }
  return { width, height: Math.round((width * 9) / 16), isLow: false }
}
