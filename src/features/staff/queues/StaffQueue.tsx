import { useQuery } from '@tanstack/react-query'
import { type ReactElement, type ReactNode, useState } from 'react'
import { type ScrollViewProps, StyleSheet, Text, View } from 'react-native'
import { queryClient, readAnew } from '@/core/queryClient'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import type { IconName } from '@/ui/Icon'
import { Outdated } from '@/ui/lists/Outdated'
import { PagedList } from '@/ui/lists/PagedList'
import { MovingRows, RowPlace } from '@/ui/lists/RowPlace'
import { wholeList } from '@/ui/lists/wholeList'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { colors, spacing, typography } from '@/ui/theme'
import type { Decision, Desk } from '../useDecisions'
import { MissingRows, NOT_LOADED } from './MissingRows'
import { QueueCard, WIDEST_CARD } from './QueueCard'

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
  /** Not as it should be: the whole card is red. */
  isOdd?: (row: Row) => boolean
  /** Where they differ from row to row, what is possible with one. */
  decisions: readonly Decision<Row>[] | ((row: Row) => readonly Decision<Row>[])
  /** Loads by itself this often, while nobody is deciding anything. */
  everyMs?: number
}

type StaffQueueProps<Row> = {
  queue: Queue<Row>
  /** Of the tab: see `useDecisions`. */
  desk: Desk
  /** One of several on a page that scrolls, or a page of its own. */
  look: 'section' | 'list'
  /** Above the rows of a list. */
  header?: ReactNode
}

/** For whatever else a tab loads together with its queues. */
export const queueKey = (...names: string[]) => ['staffQueues', ...names]

/**
 * All that is on show of the queues loads anew, after each decision and when a page of them is pulled. Whoever does it
 * waits for the `own` queues of their tab, not for the numbers of others.
 */
export function refreshQueues(...own: string[]): Promise<boolean> {
  const reading = readAnew(own.map((key) => queueKey(key)))
  void queryClient.invalidateQueries({
    queryKey: queueKey(),
    predicate: ({ queryKey: [, key] }) => !own.includes(key as string),
  })
  return reading
}

/** For the lists of other tabs: whoever pulls one sees the numbers of all queues follow. */
export const withQueues = <List extends { refresh: () => Promise<unknown> }>(list: List): List => ({
  ...list,
  refresh() {
    void refreshQueues()
    return list.refresh()
  },
})

export function StaffQueue<Row>({ queue, desk, look, header }: StaffQueueProps<Row>) {
  const { key, title, icon, empty, load, idOf = plainId, card, isOdd, decisions, everyMs } = queue
  const [openId, setOpenId] = useState<string | null>(null)
  // A card that a colleague has decided meanwhile is open no more.
  const isAsking = (all: readonly Row[] = []) => openId !== null && all.some((row) => idOf(row) === openId)
  const query = useQuery({
    queryKey: queueKey(key),
    // Not `load` itself: it would take the query for the page that is wanted.
    queryFn: () => load(),
    refetchInterval: ({ state }) => (desk.busyId === null && !isAsking(state.data) && everyMs) || false,
  })
  // A queue that was empty may no longer be.
  const rows = query.error && !query.data?.length ? undefined : query.data

  const renderRow = (row: Row, index: number) => {
    const id = idOf(row) ?? ''
    return (
      <QueueCard
        key={id || index}
        {...{ id, row, desk }}
        queueKey={key}
        decisions={typeof decisions === 'function' ? decisions(row) : decisions}
        isOdd={isOdd?.(row) ?? false}
        isAsking={openId === id}
        onAsk={(isOpen) => setOpenId((open) => (isOpen ? id : open === id ? null : open))}
      >
        {card(row)}
      </QueueCard>
    )
  }

  if (look === 'list') {
    return (
      <PagedList
        list={{ ...wholeList(rows, query, idOf), refresh: () => refreshQueues(key) }}
        renderItem={renderRow}
        header={header}
        empty={<StateView icon={icon} title={empty} />}
        texts={texts}
        drawing={withFields}
        contentStyle={styles.list}
      />
    )
  }
  return (
    // On its own, a section would fill what is left of a short page.
    <View>
      <Section
        icon={icon}
        title={title}
        action={<StatusPill label={String(rows?.length ?? '')} tone={rows?.length ? 'error' : 'muted'} />}
      >
        {!rows && <MissingRows query={query} />}
        {rows && <Outdated query={query} />}
        {rows?.length === 0 && <Text style={styles.empty}>{empty}</Text>}
        <MovingRows count={rows?.length ?? 0}>
          {rows?.map((row, index) => (
            <RowPlace key={idOf(row) || index} value={index}>
              {renderRow(row, index)}
            </RowPlace>
          ))}
        </MovingRows>
      </Section>
    </View>
  )
}

const plainId = (row: unknown) => (row as { _id?: string })._id

const texts = { failed: NOT_LOADED }
const withFields = { renderScrollComponent: (props: ScrollViewProps) => <KeyboardScroll {...props} /> }

const styles = StyleSheet.create({
  list: {
    width: '100%',
    maxWidth: WIDEST_CARD + 2 * spacing.md,
    alignSelf: 'center',
    padding: spacing.md,
    paddingTop: 2,
    gap: 10,
  },
  empty: { ...typography.body, color: colors.textMuted },
})
