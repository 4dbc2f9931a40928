import type { IdOf } from './pagedRows'

export type ListLine<Row> = { key: string; heading: string } | { key: string; rows: readonly Row[]; from: number }

/** What stands below each other: a heading wherever a section begins, then its rows, `columns` of them to a line. */
export function toLines<Row>(
  rows: readonly Row[],
  idOf: IdOf<Row>,
  columns = 1,
  sectionOf?: (row: Row) => string,
): ListLine<Row>[] {
  const lines: ListLine<Row>[] = []
  let heading: string | undefined
  let line: { key: string; rows: Row[]; from: number } | undefined
  rows.forEach((row, index) => {
    const section = sectionOf?.(row)
    if (section !== undefined && section !== heading) {
      heading = section
      line = undefined
      lines.push({ key: `heading ${index}`, heading: section })
    }
    if (line && line.rows.length < columns) {
      line.rows.push(row)
    } else {
      line = { key: idOf(row) ?? `row ${index}`, rows: [row], from: index }
      lines.push(line)
    }
  })
  return lines
}

/** The lines themselves are made anew each time. */
export function isSameLine(a: ListLine<unknown>, b: ListLine<unknown>): boolean {
  if ('heading' in a || 'heading' in b) return 'heading' in a && 'heading' in b && a.heading === b.heading
  return a.from === b.from && a.rows.length === b.rows.length && a.rows.every((row, i) => row === b.rows[i])
}
