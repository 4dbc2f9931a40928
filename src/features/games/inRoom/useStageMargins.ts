import { useState } from 'react'
import { useAfter } from '@/core/useAfter'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { stageParameters } from './slotPanel'

const PATIENCE_MS = 1500

/**
 * What the address of a room's game says of the free part of its window. Null until that is known, and decided once:
 * with another address its page would begin anew.
 */
export function useStageMargins(isRoomGame: boolean, height: number): Record<string, string> | null {
  const stage = useRoom(({ gameStage }) => gameStage)
  const [margins, setMargins] = useState<Record<string, string> | null>(isRoomGame ? null : {})
  if (!margins && stage && height > 0) setMargins(stageParameters(stage, height))

  // Nothing has a size while the room is a bubble. A game that the others open by then waits for its return.
  const isRoomShown = useRoomVisit(({ isMinimized }) => !isMinimized)
  useAfter(margins === null && isRoomShown && PATIENCE_MS, () => setMargins({}))
  return margins
}
