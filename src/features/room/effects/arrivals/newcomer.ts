import { hiddenLabel, MASK_AVATAR } from '@/features/people/hiddenNames'
import type { RoomEffects } from '@/features/visit/roomEffects'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'

export type Newcomer = RoomEffects['joined']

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
