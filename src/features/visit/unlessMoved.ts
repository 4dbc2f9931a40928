import { ApiError } from '@protocol/apiError'
import { navigationRef } from '@/core/pages/navigation'
import { sessionNumber } from '@/core/session'
import { useRoomVisit } from './roomVisit'

/**
 * Waits for somebody who may go elsewhere meanwhile: to another page, into a room or out of one.
 * If they do, the wait ends as "cancelled", of which nobody is told, whatever the answer was.
 */
export async function unlessMoved<Answer>(wait: () => Promise<Answer>): Promise<Answer> {
  const start = place()
  const end = await wait().then(
    (answer) => () => answer,
    (error) => () => {
      throw error
    },
  )
  if (place() !== start) throw new ApiError('cancelled', '')
  return end()
}

function place(): string {
  const { visitNumber, isRoomActive, isMinimized, nextRoom } = useRoomVisit.getState()
  const page = navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined
  return [sessionNumber(), page, visitNumber, isRoomActive, isMinimized, nextRoom?.roomName].join()
}
