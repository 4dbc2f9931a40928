import { useState } from 'react'
import { type GiftPeople, groupsIn, hasAll, keepChosen, onlyOne, seatedIn, toggleGroup } from './recipients'

/** Who gets the gift. A choice stays when the panel closes, and ends when they leave. */
export function useRecipients(now: GiftPeople, currentUserId?: string) {
  const { recipientId, participants, listenerMembers, visible } = now
  const [before, setBefore] = useState<GiftPeople>({ participants: [], listenerMembers: [] })
  const [chosen, setChosen] = useState<readonly string[]>([])

  const isSame =
    before.recipientId === recipientId &&
    before.participants === participants &&
    before.listenerMembers === listenerMembers &&
    before.visible === visible
  if (!isSame) {
    setBefore({ recipientId, participants, listenerMembers, visible })
    setChosen(keepChosen(chosen, before, now))
  }

  const groups = groupsIn(now, currentUserId)
  const seated = seatedIn(participants)
  const isFixed = recipientId !== undefined
  return {
    chosen,
    only: onlyOne(now, chosen),
    isFixed,
    shown: isFixed ? seated.filter(({ id }) => id === recipientId) : seated,
    toggle: (userId: string) => setChosen(toggleGroup(chosen, [userId])),
    mic: {
      isThere: groups.mic.length > 0,
      isOn: hasAll(chosen, groups.mic),
      toggle: () => setChosen(toggleGroup(chosen, groups.mic)),
    },
    room: {
      isThere: groups.room.length > 0,
      isOn: hasAll(chosen, groups.room),
      toggle: () => setChosen(hasAll(chosen, groups.room) ? [] : groups.room),
    },
  }
}

export type Recipients = ReturnType<typeof useRecipients>
