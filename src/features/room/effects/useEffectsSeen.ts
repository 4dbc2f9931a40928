import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { useSurfaceVisible } from '@/ui/useSurfaceVisible'

/** False while the room is a bubble, behind a game or in the background. What nobody saw isn't made up for later. */
export function useEffectsSeen(): boolean {
  const isGameShown = useRoom((room) => room.isGameShown)
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  return useSurfaceVisible(!isMinimized && !isGameShown)
}
