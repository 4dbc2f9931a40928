import { useQuery } from '@tanstack/react-query'
import { type ReactElement, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { queryClient } from '@/core/queryClient'
import { CountBadge } from '@/ui/CountBadge'
import type { IconName } from '@/ui/Icon'
import { PagedList } from '@/ui/PagedList'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { colors, typography } from '@/ui/theme'
import { wholeList } from '@/ui/wholeList'
import type { Decision, Desk } from '../useDecisions'
import { QueueCard } from './QueueCard'

/** Something that waits for the staff. A further one is one more of these records. */
export type Queue<Row> = {
  /** Names what is loaded. */
  key: string
  title: string
  icon: IconName
  /** Said only after a good answer without rows. */
  empty: string
  load: () => Promise<readonly Row[]>
  /** Without it: `_id`. */
  idOf?: (row: Row) => string | undefined
  card: (row: Row) => ReactElement
  decisions: readonly Decision<Row>[]
}

type StaffQueueProps<Row> = {
  queue: Queue<Row>
  /** Of the tab: see `useDecisions`. */
  desk: Desk
  /** One of several on a page that scrolls, or a page of its own. */
  look: 'section' | 'list'
}

const QUEUES = 'staffQueues'

/** Every queue on show loads anew, by `useDecisions(refreshQueues)` and when a page of them is pulled. */
export const refreshQueues = (): Promise<void> => queryClient.invalidateQueries({ queryKey: [QUEUES] })

export function StaffQueue<Row>({ queue, desk, look }: StaffQueueProps<Row>) {
  const { key, title, icon, empty, load, idOf = plainId, card, decisions } = queue
  const query = useQuery({ queryKey: [QUEUES, key], queryFn: load })
  // What somebody has typed stays theirs, whatever loads meanwhile and whichever card they turn to.
  const [reasons, setReasons] = useState<Record<string, string>>({})
  const [openId, setOpenId] = useState<string | null>(null)

  const renderRow = (row: Row) => {
    const id = idOf(row) ?? ''
    return (
      <QueueCard
        key={id}
        {...{ id, row, decisions, desk }}
        reason={reasons[id] ?? ''}
        isAsking={openId === id}
        onReason={(text) => setReasons((all) => ({ ...all, [id]: text }))}
        onAsk={(isOpen) => setOpenId((open) => (isOpen ? id : open === id ? null : open))}
      >
        {card(row)}
      </QueueCard>
    )
  }

  if (look === 'list') {
    return (
      <PagedList
        list={wholeList(query.data, query, idOf)}
        renderItem={renderRow}
        empty={<StateView icon={icon} title={empty} />}
        contentStyle={styles.list}
      />
    )
  }
  return (
    <Section icon={icon} title={title} action={<CountBadge count={query.data?.length ?? 0} />}>
      {!query.data && <StateView query={query} />}
      {query.data?.length === 0 && <Text style={styles.empty}>{empty}</Text>}
      {query.data?.map(renderRow)}
    </Section>
  )
}

const plainId = (row: unknown) => (row as { _id?: string })._id

const styles = StyleSheet.create({
  list: { padding: 12, gap: 10 },
  empty: { ...typography.body, color: colors.textMuted },
})
