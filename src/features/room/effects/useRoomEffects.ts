import { useEffect, useEffectEvent } from 'react'
import { type RoomEffects, roomEffects } from '@/features/visit/roomEffects'

/** Plays all of one kind, at first those that wait. A queue that takes them has to be declared before: it runs by then. */
export function useRoomEffects<Kind extends keyof RoomEffects>(
  kind: Kind,
  play: (item: RoomEffects[Kind]) => unknown,
): void {
  const playNow = useEffectEvent(play)
  useEffect(() => roomEffects.take(kind, (item) => playNow(item)), [kind])
}
