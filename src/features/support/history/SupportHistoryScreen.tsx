import type { SupportSession } from '@protocol/support'
import { Pressable, StyleSheet, Text } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { getSupportHistory } from '../supportApi'
import { HistoryRow } from './HistoryRow'

async function loadHistory(before?: string) {
  const { items, hasMore } = await getSupportHistory(before)
  return { rows: items, next: hasMore ? items.at(-1)?._id : undefined }
}

/** The own chats with support that are over, the newest first. */
export function SupportHistoryScreen() {
  const t = useText('screens')
  const list = usePagedList<SupportSession, string>({ key: ['supportHistory'], load: loadHistory })

  return (
    <Screen title={t('supportChat.history.title')}>
      <PagedList
        list={list}
        renderItem={(session) => <HistoryRow session={session} />}
        texts={{ failed: t('supportChat.loadFailed') }}
        empty={<StateView icon="chatbubbles-outline" title={t('supportChat.history.empty')} />}
        footer={<OldTickets />}
      />
    </Screen>
  )
}

/** What people wrote before there were chats, and their feedback. */
function OldTickets() {
  const t = useText('screens')
  return (
    <Pressable
      role="button"
      onPress={() => go('Support')}
      style={({ pressed }) => [styles.tickets, pressed && styles.pressed]}
    >
      <Icon name="receipt-outline" size={20} color={colors.primary} />
      <Text style={styles.text}>{t('supportChat.history.oldTickets')}</Text>
      <Icon name="chevron-forward" size={18} color={colors.textMuted} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tickets: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: spacing.md, padding: spacing.lg },
  pressed: { backgroundColor: colors.primaryFade },
  text: { ...typography.body, flex: 1, color: colors.text },
})
