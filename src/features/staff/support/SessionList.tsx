import type { SupportSession, SupportTab } from '@protocol/support'
import { useNow } from '@/core/useNow'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { StateView } from '@/ui/StateView'
import { NOT_LOADED } from '../queues/MissingRows'
import { withQueues } from '../queues/StaffQueue'
import { SessionRow } from './SessionRow'
import { refreshChats, useSessions } from './staffChats'

const AGES_MS = 20_000

/** Chats with support, for those who answer them. */
export function SessionList({ tab }: { tab: SupportTab }) {
  const { sessions, ...query } = useSessions(tab)
  const now = useNow(AGES_MS)
  return (
    <PagedList
      key={tab}
      list={withQueues({ ...wholeList(sessions, query, idOf), refresh: refreshChats })}
      renderItem={(session) => <SessionRow session={session} now={now} />}
      empty={<StateView icon="headset-outline" title={tab === 'queue' ? 'Bekleyen talep yok' : 'Sohbet yok'} />}
      texts={texts}
    />
  )
}

const texts = { failed: NOT_LOADED }

const idOf = ({ _id }: SupportSession) => _id
