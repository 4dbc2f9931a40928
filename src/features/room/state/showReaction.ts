import { byItself } from '@/features/visit/drawings'
import type { SeatReaction } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'

/** On somebody's seat for so long, unless a newer one takes its place. */
export function showReaction(userId: string, reaction: SeatReaction, ms: number): void {
  show(userId, reaction)
  const end = () => useRoom.getState().reactions[userId] === reaction && show(userId, null)
  visit.after(ms, byItself(end))
}

const show = (userId: string, reaction: SeatReaction | null) =>
  useRoom.setState(({ reactions }) => ({ reactions: { ...reactions, [userId]: reaction } }))
