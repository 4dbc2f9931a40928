import { useContext, useEffect, useState } from 'react'
import { useSocket } from '@/core/socket'
import { ArePagesCovered } from '@/core/useFocusBackHandler'
import { useResync } from '@/core/useResync'
import { useSocketEvents } from '@/core/useSocketEvents'
import { useSeen } from '@/ui/useSeen'
import { createFamilyChat } from './familyChat'
import type { FamilyMe } from './familyTalk'

/** The chat of the own family, for the page that shows it. */
export function useFamilyChat(familyId: string, me: FamilyMe) {
  const [chat] = useState(() => createFamilyChat(familyId, me))
  const { socket } = useSocket()
  // Under a room a page keeps its focus, and yet nobody reads it.
  const isCovered = useContext(ArePagesCovered)
  const isSeen = useSeen(!isCovered)

  useEffect(() => chat.open(), [chat])
  useEffect(() => (isSeen ? chat.view() : undefined), [chat, isSeen])
  useSocketEvents(chat.events)
  useResync(() => chat.catchUp(socket))
  return { chat, isSeen }
}
