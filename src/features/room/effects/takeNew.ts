import { type RoomEffects, roomEffects } from '@/features/visit/roomEffects'

/** Plays what comes from now on. What came while nobody saw the room isn't made up for. */
export function takeNew<Kind extends keyof RoomEffects>(
  kind: Kind,
  play: (item: RoomEffects[Kind]) => void,
): () => void {
  roomEffects.take(kind, () => {})()
  return roomEffects.take(kind, play)
}
