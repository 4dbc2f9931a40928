import { replaceEqualDeep } from '@tanstack/react-query'
import type { Change } from './changeRows'

/**
 * The end of the loaded part, and what to ask for beyond it. Each answer makes a new one, so a page
 * that was asked for at an older end is recognised and dropped. A class, because the query cache
 * keeps the identity of plain objects that look alike.
 */
export class RowsEnd<Next> {
  constructor(readonly next: Next) {}
}

/** `whole`: what an answer said about all rows, such as their number. */
export type Page<Row, Next, Whole = unknown> = { rows: readonly Row[]; next?: Next; whole?: Whole }
export type PagedRows<Row, Next> = { rows: readonly Row[]; end: RowsEnd<Next> | null; whole?: unknown }

/** For lists that count their pages: the number of the next one, while there is one. */
export const nextPage = (page: number, pagination: { pages?: number } | null | undefined): number | undefined =>
  page < (pagination?.pages ?? 0) ? page + 1 : undefined

/** Rows without an id are never taken for the same. */
export type IdOf<Row> = (row: Row) => string | undefined

export function firstPage<Row, Next>(page: Page<Row, Next>, idOf: IdOf<Row>): PagedRows<Row, Next> {
  return { rows: withNewRows([], page.rows, idOf), end: endOf(page), whole: page.whole }
}

export function addPage<Row, Next>(
  list: PagedRows<Row, Next>,
  askedAt: RowsEnd<Next>,
  page: Page<Row, Next>,
  idOf: IdOf<Row>,
): PagedRows<Row, Next> {
  if (list.end !== askedAt) return list
  return { rows: withNewRows(list.rows, page.rows, idOf), end: endOf(page), whole: page.whole ?? list.whole }
}

/** `before`: the rows before the page that is asked for, also those that go meanwhile. `now` tells which are left. */
export type LoadPage<Row, Next, Whole = unknown> = (
  next: Next | undefined,
  signal: AbortSignal | undefined,
  before: readonly Row[],
  now: Change<Row>,
) => Promise<Page<Row, Next, Whole>>

/** The list anew, with as much as is on show by then: people scroll on meanwhile. */
export async function loadAnew<Row, Next>(
  load: LoadPage<Row, Next>,
  shown: () => PagedRows<Row, Next> | undefined,
  idOf: IdOf<Row>,
  signal: AbortSignal,
  now: Change<Row> = (rows) => rows,
): Promise<PagedRows<Row, Next>> {
  const first = await load(undefined, signal, [], now)
  let list = firstPage(first, idOf)
  while (list.end && !signal.aborted) {
    const { rows = [], end } = shown() ?? {}
    // To the nearest page: otherwise each new row in front would bring another page. Whoever has all rows keeps the last ones.
    const mayLack = end ? first.rows.length / 2 : 0
    if (rows.length - now(list.rows).length <= mayLack) break
    list = addPage(list, list.end, await load(list.end.next, signal, list.rows, now), idOf)
  }
  return list
}

/**
 * Where rows come and go in front, pages move while somebody reads. From page `pageNow()` on, the first one that brings
 * more than the rows `before`; without any, the last one.
 */
export async function nextNewPage<Row extends { _id: string }>(
  before: readonly Row[],
  pageNow: () => number,
  load: (page: number) => Promise<{ rows: readonly Row[]; hasMore: boolean }>,
): Promise<Page<Row, number>> {
  // Those that have gone, too: the service may still list them.
  const known = new Set(before.map(({ _id }) => _id))
  const from = pageNow()
  for (let page = from; ; page++) {
    const { rows, hasMore } = await load(page)
    // Some have gone while it was on its way: the later ones have moved up.
    if (pageNow() < from) return nextNewPage(before, pageNow, load)
    if (!hasMore || rows.some(({ _id }) => !known.has(_id))) return { rows, next: hasMore ? page + 1 : undefined }
  }
}

/** An empty page is the last one, whatever it says. Otherwise the list would ask on for ever. */
const endOf = <Next>({ rows, next }: Page<unknown, Next>) =>
  next === undefined || rows.length === 0 ? null : new RowsEnd(next)

/**
 * Rows that look as before stay the very same objects, wherever they stand now, so that nobody draws them again.
 * By itself the query cache compares them place by place: a row in front would make all others new.
 */
export function reuseRows<Row, Next>(
  before: PagedRows<Row, Next> | undefined,
  now: PagedRows<Row, Next>,
  idOf: IdOf<Row>,
): PagedRows<Row, Next> {
  if (!before || before.rows === now.rows) return now
  const known = new Map(before.rows.map((row) => [idOf(row), row]))
  const rows = now.rows.map((row): Row => replaceEqualDeep(known.get(idOf(row)), row))
  const isSame = rows.length === before.rows.length && rows.every((row, i) => row === before.rows[i])
  return { ...now, rows: isSame ? before.rows : rows }
}

/** Rows move while somebody pages through them: the next page may repeat some of this one. */
function withNewRows<Row>(rows: readonly Row[], added: readonly Row[], idOf: IdOf<Row>): readonly Row[] {
  const known = new Set(rows.map(idOf))
  const fresh = added.filter((row) => {
    const id = idOf(row)
    if (id === undefined) return true
    if (known.has(id)) return false
    known.add(id)
    return true
  })
  return [...rows, ...fresh]
}
