import { useSyncExternalStore } from 'react'
import { createValueStore } from '@/core/valueStore'

/**
 * Ids of those who speak right now. Voice changes them several times a second, so they stand beside the room's
 * state: only the seats where somebody begins or ends draw again.
 */
const speakers = createValueStore<ReadonlySet<string>>(new Set())

/** Hand over a new set each time. One with the same members changes nothing. */
export function setSpeakingIds(ids: ReadonlySet<string>): void {
  const before = speakers.get()
  if (ids.size !== before.size || [...before].some((id) => !ids.has(id))) speakers.set(ids)
}

export const clearSpeakingIds = (): void => setSpeakingIds(new Set())

export const useIsSpeaking = (userId: string | null | undefined): boolean =>
  useSyncExternalStore(speakers.subscribe, () => Boolean(userId && speakers.get().has(userId)))
