import { keepPreviousData, type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query'
import { useContext, useRef, useState } from 'react'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { isSilent } from '../sheets/failureText'
import { type Change, changeRows, upToDate } from './changeRows'
import { addPage, type IdOf, type LoadPage, loadAnew, type PagedRows, type RowsEnd, reuseRows } from './pagedRows'

export type PagedListOptions<Row, Next, Whole = unknown> = {
  /** Names this list alone: what is kept under it is no plain answer. */
  key: QueryKey
  /** `undefined` asks for the first page. `next` may be a page number, a cursor or a time. */
  load: LoadPage<Row, Next, Whole>
  /** Rows with an id that is already there are left out. Without it: `_id`, else `id`. */
  idOf?: IdOf<Row>
  enabled?: boolean
  /** While the list of another `key` is on its way, the rows of the last one stay. */
  keepsRows?: boolean
  /** As for `useQuery`. */
  gcTime?: number
  staleTime?: number
}

export type PagedListState<Row> = {
  rows: readonly Row[]
  /** `end` is another one after each page. `refetch` brings as many rows as are on show. */
  query: {
    data: { rows: readonly Row[]; end?: unknown } | undefined
    error: unknown
    isFetching: boolean
    refetch: () => unknown
  }
  idOf: IdOf<Row>
  /** The rows are still those of another `key`. */
  isOutdated: boolean
  loadingMore: boolean
  /** The page after the last row didn't come. `more()` asks again. */
  moreFailed: boolean
  /** All rows are there: the server has no further page. */
  isComplete: boolean
  more(): void
  /** Begins at the top, and keeps the present rows until the first page is there. False when it didn't come. */
  refresh(): Promise<unknown>
  /** Changes an answer that is on its way, too: `change` must do no harm where it has happened already. */
  update(change: Change<Row>): void
  /** Asks by another way, and puts the answer among the rows on show. False when `put` says that it doesn't fit. */
  merge(ask: () => Promise<{ rows: readonly Row[] }>, put: Put<Row>): Promise<boolean>
}

type Put<Row> = (shown: readonly Row[], answer: readonly Row[]) => readonly Row[] | null

/** A list from the server, page by page. */
export function usePagedList<Row, Next = number, Whole = unknown>({
  key,
  load,
  idOf = plainId,
  enabled,
  keepsRows,
  ...kept
}: PagedListOptions<Row, Next, Whole>): PagedListState<Row> & { whole?: Whole } {
  const client = useQueryClient()
  const isCovered = useContext(ArePagesCovered)
  const isPulled = useRef(false)
  const turns = useRef({ asked: 0, shown: 0 })
  const shown = () => client.getQueryData<PagedRows<Row, Next>>(key)

  /** Answers may overtake each other: gives what is on show if that was asked for later. */
  async function latest<Part extends { rows: readonly Row[] }>(ask: (now: Change<Row>) => Promise<Part>) {
    const turn = ++turns.current.asked
    const answer = await upToDate(key, ask)
    if (turn < turns.current.shown) return shown() ?? answer
    turns.current.shown = turn
    return answer
  }

  const { data, error, isFetching, isPlaceholderData, refetch } = useQuery({
    ...kept,
    queryKey: key,
    // Ends with the page: whoever opens it again needn't wait for an answer that got lost.
    queryFn: ({ signal }) =>
      latest((now) => loadAnew(load, isPulled.current ? () => undefined : shown, idOf, signal, now)),
    enabled,
    structuralSharing: (before, now) =>
      reuseRows(before as PagedRows<Row, Next> | undefined, now as PagedRows<Row, Next>, idOf),
    placeholderData: keepsRows ? keepPreviousData : undefined,
    // Behind a room nobody sees the list. It shows what has come meanwhile when the page does.
    ...(isCovered && { notifyOnChangeProps: [] }),
  })
  const [asked, setAsked] = useState<{ at: RowsEnd<Next>; failed: boolean } | null>(null)
  // The list calls `more` several times before the state above has changed.
  const askedAt = useRef<RowsEnd<Next> | null>(null)
  const end = (!isPlaceholderData && data?.end) || null

  const change = (next: (list: PagedRows<Row, Next>) => PagedRows<Row, Next>) =>
    client.setQueryData<PagedRows<Row, Next>>(key, (list) => list && next(list))

  function more() {
    if (!data || !end || askedAt.current === end) return
    askedAt.current = end
    setAsked({ at: end, failed: false })
    upToDate(key, (now: Change<Row>) => load(end.next, undefined, data.rows, now))
      .then((page) => change((list) => addPage(list, end, page, idOf)))
      .catch((error) => {
        // The session ended meanwhile. Nothing moves until another page takes this one's place.
        if (isSilent(error)) return
        if (askedAt.current === end) askedAt.current = null
        setAsked((latest) => (latest?.at === end ? { at: end, failed: true } : latest))
      })
  }

  return {
    rows: data?.rows ?? noRows,
    whole: data?.whole as Whole | undefined,
    query: { data, error, isFetching, refetch },
    idOf,
    isOutdated: isPlaceholderData,
    loadingMore: asked !== null && asked.at === end && !asked.failed,
    moreFailed: asked !== null && asked.at === end && asked.failed,
    isComplete: !isPlaceholderData && data?.end === null,
    more,
    async refresh() {
      isPulled.current = true
      const { isSuccess } = await refetch()
      isPulled.current = false
      return isSuccess
    },
    update: (edit) => changeRows(key, edit),
    async merge(ask, put) {
      const { rows } = await latest(ask)
      const next = put(shown()?.rows ?? noRows, rows)
      if (next) change((list) => ({ ...list, rows: next }))
      return next !== null
    },
  }
}

const noRows: readonly never[] = []

function plainId(row: unknown): string | undefined {
  const { _id, id } = (row ?? {}) as { _id?: unknown; id?: unknown }
  const known = _id ?? id
  return known === undefined || known === null ? undefined : String(known)
}
