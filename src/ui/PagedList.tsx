import type { ReactElement, ReactNode } from 'react'
import type { PagedListState } from './usePagedList'

export type PagedListProps<Row> = {
  list: PagedListState<Row>
  renderItem: (row: Row, index: number) => ReactElement | null
  /** Stands there after a good answer without rows. */
  empty: ReactNode
  columns?: number
  /** Heading of the section a row belongs to; rows of one section follow each other. */
  sections?: (row: Row) => string
  header?: ReactNode
}

/** A list that loads on as it is scrolled, and again when it is pulled. */
export function PagedList<Row>(_props: PagedListProps<Row>) {
  return null
}
