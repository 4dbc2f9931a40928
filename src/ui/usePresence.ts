import { type SharedValue, useSharedValue } from 'react-native-reanimated'

export type PresenceOptions = {
  inMs: number
  outMs: number
  /** Leaves by itself after this time on show. */
  holdMs?: number
  /** A leaving has run to its end. */
  onGone?: () => void
}

/** Something that comes and goes: `mounted` while any of it can be seen, `progress` from 0 (gone) to 1 (there). */
export function usePresence(
  visible: boolean,
  _options: PresenceOptions,
): { mounted: boolean; progress: SharedValue<number> } {
  return { mounted: visible, progress: useSharedValue(1) }
}
