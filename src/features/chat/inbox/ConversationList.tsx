import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useNow } from '@/core/useNow'
import { toPerson } from '@/features/people/toPerson'
import { openChat } from '@/features/visit/openChat'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { StateView } from '@/ui/StateView'
import { type TabItem, Tabs } from '@/ui/Tabs'
import { spacing } from '@/ui/theme'
import { useSeen } from '@/ui/useSeen'
import { ChatCards } from './ChatCards'
import { ChatRow } from './ChatRow'
import { ChatRowActions } from './ChatRowActions'
import type { ListedChat } from './chatRows'
import type { Inbox } from './useInbox'

const CLOCK_MS = 30_000

type ConversationListProps = {
  inbox: Inbox
  /** Before another page opens: what lies above all pages has to go. */
  onLeave?: () => void
}

/** The conversations, whatever frame they stand in. */
export function ConversationList({ inbox, onLeave }: ConversationListProps) {
  const { list, cards, specials, refresh } = inbox
  const { tell, more } = list
  const t = useText('screens')
  const [filter, setFilter] = useState<'all' | 'special'>('all')
  const [held, setHeld] = useState<ListedChat | null>(null)
  const isSpecial = (userId: string) => specials.ids.includes(userId)
  const rows = filter === 'all' ? list.rows : list.rows.filter(({ friend }) => isSpecial(friend._id))

  // Some of them may stand on later pages, and a short list is never scrolled to its end.
  const isSearching = filter === 'special' && rows.length < specials.ids.length && !list.isComplete && !list.moreFailed
  useEffect(() => {
    if (isSearching && list.rows.length > 0) more()
  }, [isSearching, list.rows, more])

  const open = (chat: ListedChat) => {
    const conversationId = chat.conversation?._id
    if (conversationId) tell({ type: 'read', conversationId })
    onLeave?.()
    openChat(toPerson(chat.friend, { byName: true }), { conversationId })
  }
  const now = useNow(CLOCK_MS, useSeen())
  const drawRow = (chat: ListedChat) => <ChatRow chat={chat} now={now} onPress={open} onLongPress={setHeld} />

  const filters: TabItem<typeof filter>[] = [
    { key: 'all', label: t('chat.all') },
    { key: 'special', label: t('chat.specialFollow') },
  ]

  return (
    <>
      <PagedList
        list={{ ...list, rows, refresh }}
        renderItem={drawRow}
        contentStyle={styles.content}
        header={
          <View style={styles.head}>
            <ChatCards cards={cards} onLeave={onLeave} />
            <Tabs isInset look="chips" items={filters} value={filter} onChange={setFilter} />
          </View>
        }
        empty={
          // Until the last page nobody knows.
          !isSearching && (
            <StateView icon="chatbubbles-outline" title={t('chat.noFriendsTitle')} text={t('chat.noFriendsDesc')} />
          )
        }
      />
      <ChatRowActions chat={held} isSpecial={isSpecial} tell={tell} onClose={() => setHeld(null)} />
    </>
  )
}

const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 600, alignSelf: 'center', paddingBottom: spacing.lg },
  head: { paddingTop: spacing.sm, paddingBottom: spacing.xs },
})
