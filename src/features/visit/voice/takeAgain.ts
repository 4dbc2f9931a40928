import { emitWithAck } from '@/core/connection/emitWithAck'
import { pause } from '@/core/pause'
import { roomSocket } from '../line/roomSocket'
import { leaveSeat, takeSeat } from '../roomsApi'

/** Services that don't answer have told all by then. */
const NEWS_MS = 2000

/**
 * A seat from before a break. Only the live connection tells whoever was removed from it meanwhile, before it answers: without it
 * nothing happens, and the join that follows its return comes back to this.
 */
export async function takeAgain(roomId: string, seatNumber: number, isOver: () => boolean) {
  await emitWithAck(roomSocket(), 'voice:join_room', { roomId }, { timeoutMs: NEWS_MS })
  if (isOver() || !roomSocket()?.connected) return null
  try {
    return await takeSeat(roomId, seatNumber)
  } catch (error) {
    if (!isStillThere(error)) throw error
    // It may be ourselves who sit there.
    await leaveSeat(roomId).catch(() => {})
    await pause(200)
    return takeSeat(roomId, seatNumber)
  }
}

const isStillThere = (error: unknown) => {
  const { error: code, message } = error as { error?: string; message?: string }
  return code === 'SEAT_OCCUPIED' || message === 'Seat is already occupied'
}
