import { hiddenLabel, MASK_AVATAR } from '@/features/people/hiddenNames'
import { mapKeepIdentity } from '@/features/visit/people/seats'
import { addRoomPart } from '@/features/visit/roomParts'
import { addRoomState, useRoom } from '@/features/visit/useRoom'

export type Contribution = { senderId: string; senderName?: string; senderAvatar?: string | null; amount?: number }

export type Sender = Contribution & { total: number }

/** By the order in which they first gave something. */
type Senders = readonly Sender[]

declare module '@/features/visit/useRoom' {
  interface RoomState {
    senders: Senders
  }
}
addRoomState({ senders: [] })
addRoomPart({
  mask: ({ senders }, hidden) => ({
    senders: mapKeepIdentity(senders, (sender) =>
      sender.senderAvatar !== MASK_AVATAR && hidden.some(({ id }) => id === sender.senderId)
        ? { ...sender, senderName: hiddenLabel(), senderAvatar: MASK_AVATAR }
        : sender,
    ),
  }),
})

/** What somebody has given in all, with the look of their latest gift. */
export function addTo(senders: Senders, gift: Contribution): Senders {
  const step = gift.amount || 1
  if (!senders.some(({ senderId }) => senderId === gift.senderId)) return [...senders, { ...gift, total: step }]
  return senders.map((sender) =>
    sender.senderId === gift.senderId
      ? { ...sender, senderName: gift.senderName, senderAvatar: gift.senderAvatar, total: sender.total + step }
      : sender,
  )
}

/** The three who gave the most. Of equals, who came first. */
export const topOf = (senders: Senders): Senders => [...senders].sort((a, b) => b.total - a.total).slice(0, 3)

/** Counts a gift for the bar beside the room's name. */
export const addContribution = (gift: Contribution): void =>
  useRoom.setState(({ senders }) => ({ senders: addTo(senders, gift) }))
