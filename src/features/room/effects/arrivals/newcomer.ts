import { hiddenLabel, MASK_AVATAR } from '@/features/people/hiddenNames'
import type { RoomEffects } from '@/features/visit/roomEffects'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { knownIn } from '../../admin/memberPerson'

export type Newcomer = RoomEffects['joined']

type Arrival = { userId?: string }

/** They have left since. Whoever has come again is there for that later time. */
export const hasLeft = ({ userId }: Arrival, later: readonly Arrival[]): boolean =>
  userId !== undefined && (!knownIn(useRoom.getState(), userId) || later.some((other) => other.userId === userId))

/** Somebody who comes in, as the room may see them by now. */
export function useShownNewcomer(newcomer: Newcomer) {
  const { userId, username, avatar, anonymous, hiddenId } = newcomer
  // They may have begun to hide while others went first.
  const mask = useRoom(({ hidden }) => hidden.find(({ id }) => id === userId))
  const isMasked = anonymous || mask !== undefined
  const name = mask?.name ?? (anonymous ? (hiddenId ? hiddenLabel(hiddenId) : '') : username)
  const opensCard = userId && (!anonymous || hiddenId)
  return {
    name,
    avatar: mask ? MASK_AVATAR : avatar,
    isMasked,
    openCard: opensCard
      ? () => roomLayers.open('userCard', isMasked ? { userId, masked: true, hiddenId } : { userId })
      : undefined,
  }
}
