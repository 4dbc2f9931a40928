import type { SupportSession } from '@protocol/support'
import { useEffect, useEffectEvent } from 'react'
import { go } from '@/core/navigation'
import { useUncovered } from '@/core/useUncovered'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/ActionList'
import { PagedList } from '@/ui/PagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { usePagedList } from '@/ui/usePagedList'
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
  // Whoever comes back from a chat has read it.
  const isOnTop = useUncovered()
  const comeBack = useEffectEvent(() => list.query.data && list.catchUp())
  useEffect(() => {
    if (isOnTop) comeBack()
  }, [isOnTop])

  return (
    <Screen title={t('supportChat.history.title')}>
      <PagedList
        list={list}
        renderItem={(session) => <HistoryRow session={session} />}
        texts={{ failed: t('supportChat.loadFailed') }}
        empty={<StateView icon="chatbubbles-outline" title={t('supportChat.history.empty')} />}
        footer={
          <ActionList
            items={[{ label: t('supportChat.history.oldTickets'), icon: 'receipt-outline', run: () => go('Support') }]}
          />
        }
      />
    </Screen>
  )
}
