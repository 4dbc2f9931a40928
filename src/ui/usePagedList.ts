import type { QueryKey } from '@tanstack/react-query'

export type Page<Row, Next> = { rows: readonly Row[]; next?: Next }

export type PagedListOptions<Row, Next> = {
  key: QueryKey
  /** `undefined` asks for the first page. `next` may be a page number, a cursor or a time. */
  load: (next: Next | undefined) => Promise<Page<Row, Next>>
  /** Rows with an id that is already there are left out. */
  idOf?: (row: Row) => string
  enabled?: boolean
}

export type PagedListState<Row> = {
  rows: readonly Row[]
  query: { data: unknown; error: unknown; isFetching: boolean; refetch: () => unknown }
  loadingMore: boolean
  more(): void
  /** Asks for the first page only, and keeps the present rows until it is there. */
  refresh(): Promise<void>
  update(change: (rows: readonly Row[]) => readonly Row[]): void
}

export function usePagedList<Row, Next = number>(_options: PagedListOptions<Row, Next>): PagedListState<Row> {
  const query = { data: undefined, error: null, isFetching: false, refetch: () => {} }
  return { rows: [], query, loadingMore: false, more: () => {}, refresh: async () => {}, update: () => {} }
}
