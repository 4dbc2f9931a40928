import { useText } from '@/i18n/useText'
import { unreadOf } from './chatRows'
import { useChatCards } from './useChatCards'
import { type ChatPlace, useChatList } from './useChatList'
import { useSpecialFollows } from './useSpecialFollows'

export type Inbox = ReturnType<typeof useInbox>

/** Everything that somebody finds among their conversations, on the tab or over a room. */
export function useInbox(place: ChatPlace, enabled = true) {
  const t = useText('screens')
  const list = useChatList(place, enabled)
  const cards = useChatCards(place, enabled)
  const specials = useSpecialFollows(enabled)
  const count = list.rows.reduce((sum, row) => sum + unreadOf(row), 0)

  const refresh = async () => {
    await Promise.all([list.refresh(), cards.refresh(), specials.refresh()])
  }
  return { title: t('chat.headerCount', { count }), list, cards, specials, refresh }
}
