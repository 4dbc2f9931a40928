import { StyleSheet } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { IconButton } from '@/ui/IconButton'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { loadTickets, ticketsKey } from './knownTickets'
import { TicketCard } from './TicketCard'

/** What somebody has asked support in writing. New questions go to its chat. */
export function SupportScreen() {
  const t = useText('screens')
  const list = usePagedList({ key: ticketsKey, load: loadTickets })
  const openChat = () => go('SupportChat')
  const chat = t('support.openLiveChat')

  return (
    <Screen
      title={t('support.pastRequests')}
      right={<IconButton icon="chatbubbles-outline" label={chat} onPress={openChat} />}
    >
      <PagedList
        list={list}
        renderItem={(ticket) => <TicketCard ticket={ticket} />}
        empty={
          <StateView
            icon="chatbubbles-outline"
            title={t('support.noTickets')}
            text={t('support.emptyMessage')}
            action={<Button icon="chatbubbles-outline" label={chat} onPress={openChat} />}
          />
        }
        contentStyle={styles.cards}
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  cards: {
    width: '100%',
    maxWidth: 600,
    alignSelf: 'center',
    paddingHorizontal: spacing.md,
    paddingBottom: spacing.xl,
  },
})
