import { useSurfaceVisible } from '@/ui/useSurfaceVisible'
import { useRoomVisit } from '../session/roomVisit'
import { useRoom } from '../session/useRoom'

/** False while the room is a bubble, behind a game or in the background. What nobody saw isn't made up for later. */
export function useEffectsSeen(): boolean {
  const isGameShown = useRoom((room) => room.isGameShown)
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  return useSurfaceVisible(!isMinimized && !isGameShown)
}
