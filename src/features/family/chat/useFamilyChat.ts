import { useEffect, useState } from 'react'
import { useSocket } from '@/core/connection/socket'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useResync } from '@/core/useResync'
import { useSeen } from '@/ui/useSeen'
import { createFamilyChat } from './familyChat'
import type { FamilyMe } from './familyTalk'

/** The chat of the own family, for the page that shows it. */
export function useFamilyChat(familyId: string, me: FamilyMe) {
  const [chat] = useState(() => createFamilyChat(familyId, me))
  const { socket } = useSocket()
  const isSeen = useSeen()

  useEffect(() => chat.open(), [chat])
  useEffect(() => (isSeen ? chat.view() : undefined), [chat, isSeen])
  useSocketEvents(chat.events)
  useResync(() => chat.catchUp(socket))
  return { chat, isSeen }
}
