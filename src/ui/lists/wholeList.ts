import type { IdOf } from './pagedRows'
import type { PagedListState } from './usePagedList'

type Query = { error: unknown; isFetching: boolean; refetch: () => Promise<unknown> }

export type WholeList<Row> = Omit<PagedListState<Row>, 'update' | 'merge'>

/** For `PagedList`: rows that all come at once, from whatever query knows them. */
export const wholeList = <Row>(
  rows: readonly Row[] | undefined,
  { error, isFetching, refetch }: Query,
  idOf: IdOf<Row>,
): WholeList<Row> => ({
  rows: rows ?? nothing,
  query: { data: rows && { rows }, error, isFetching, refetch },
  idOf,
  isOutdated: false,
  loadingMore: false,
  moreFailed: false,
  isComplete: rows !== undefined,
  more() {},
  refresh: async () => void (await refetch()),
})

const nothing: readonly never[] = []
