import { partialMatchKey, type QueryKey } from '@tanstack/react-query'
import { createMeanwhile } from '@/core/meanwhile'
import { queryClient } from '@/core/queryClient'

export type Change<Row> = (rows: readonly Row[]) => readonly Row[]
type Rows<Row> = { rows: readonly Row[] }

type News = { lists: QueryKey; change: Change<unknown> }

const { hear, during } = createMeanwhile<News>()

/**
 * Changes all lists whose keys begin so, and the answers that are on their way to them: `change` must do no harm where it
 * has happened already.
 */
export function changeRows<Row>(lists: QueryKey, change: Change<Row>): void {
  hear({ lists, change: change as Change<unknown> })
  queryClient.setQueriesData<Rows<Row>>({ queryKey: lists }, (list) => list && { ...list, rows: change(list.rows) })
}

/**
 * An answer for the list `key`, with all changes that were heard of while it was on its way. Whoever asks several times
 * learns by `now` what has become of the rows so far.
 */
export async function upToDate<Row, Part extends Rows<Row>>(
  key: QueryKey,
  ask: (now: Change<Row>) => Promise<Part>,
): Promise<Part> {
  const follow = (news: readonly News[]) => (rows: readonly Row[]) =>
    news.reduce((all, { lists, change }) => (partialMatchKey(key, lists) ? (change as Change<Row>)(all) : all), rows)
  const { answer, heard } = await during((news) => ask(follow(news)))
  return { ...answer, rows: follow(heard)(answer.rows) }
}
