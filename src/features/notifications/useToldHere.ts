import { useEffect } from 'react'
import { useSeen } from '@/ui/useSeen'
import { keepToastsAway } from './toasts'

/** What the page of somebody's messages or relations shows by itself. */
const told = {
  messages: ['chat_message', 'chat_image', 'chat_voice', 'chat_gift'],
  couple: ['couple_request'],
  guardian: ['guardian_request', 'guardian_confidant_request'],
}

/** For such a page: no toast says what this person does there before everybody's eyes. */
export function useToldHere(page: keyof typeof told, userId: string): void {
  const isSeen = useSeen()
  useEffect(() => {
    if (isSeen) return keepToastsAway(({ type, sender }) => sender._id === userId && told[page].includes(type))
  }, [isSeen, page, userId])
}
