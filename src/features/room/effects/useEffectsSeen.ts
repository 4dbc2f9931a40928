import { useSurfaceVisible } from '@/ui/useSurfaceVisible'
import { useRoomVisit } from '../session/roomVisit'
import { useRoom } from '../session/useRoom'

/** False while the room is a bubble, behind a game or in the background. What nobody saw isn't made up for later. */
export function useEffectsSeen(): boolean {
  const roomGameMode = useRoom((room) => room.roomGameMode)
  return useRoomSeen() && !roomGameMode
}

/** For small ones, which play above a game too. */
export function useRoomSeen(): boolean {
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  return useSurfaceVisible(!isMinimized)
}
