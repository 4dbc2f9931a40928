import { QueryClient } from '@tanstack/react-query'
import { expect, test } from 'vitest'
import { changeRows, upToDate } from './changeRows'
import { toLines } from './listLines'
import { addPage, firstPage, type LoadPage, loadAnew, type PagedRows, type RowsEnd, reuseRows } from './pagedRows'

type Row = { id?: string; day?: string }
const rows = (ids: string): Row[] => [...ids].map((id) => ({ id }))
const idOf = (row: Row) => row.id
const idsOf = (list: PagedRows<Row, number>) => list.rows.map(idOf).join('')
const endOf = (list: PagedRows<Row, number>) => list.end as RowsEnd<number>

test('pages follow one another without repeating rows', () => {
  const first = firstPage({ rows: rows('abb'), next: 2 }, idOf)
  const second = addPage(first, endOf(first), { rows: rows('bcd'), next: 3 }, idOf)
  const last = addPage(second, endOf(second), { rows: [{}, {}] }, idOf)
  expect([idsOf(first), idsOf(second), last.rows.length]).toEqual(['ab', 'abcd', 6])
  expect(last.end).toBeNull()
  expect(addPage(second, endOf(second), { rows: [], next: 4 }, idOf).end).toBeNull()
})

test('a page that was asked for before a refresh is dropped, even when the refresh found the same rows', () => {
  const client = new QueryClient()
  const store = (list: PagedRows<Row, number>) => client.setQueryData<PagedRows<Row, number>>(['list'], list)
  store(firstPage({ rows: rows('ab'), next: 2 }, idOf))
  const before = endOf(client.getQueryData(['list']) as PagedRows<Row, number>)
  store(firstPage({ rows: rows('ab'), next: 2 }, idOf))
  const now = client.getQueryData(['list']) as PagedRows<Row, number>
  expect(addPage(now, before, { rows: rows('cd') }, idOf)).toBe(now)
  expect(idsOf(addPage(now, endOf(now), { rows: rows('cd') }, idOf))).toBe('abcd')
})

test('what looks as before stays the very same object, also behind a new row', () => {
  const before = firstPage({ rows: rows('ab'), next: 2 }, idOf)
  const later = (ids: string) => reuseRows(before, firstPage({ rows: rows(ids), next: 2 }, idOf), idOf).rows
  expect(later('ab')).toBe(before.rows)
  expect(later('cab')[1]).toBe(before.rows[0])
})

/** A server with pages of four. `asked` is where each begins. */
function listOnServer(all: string) {
  const asked: number[] = []
  const load: LoadPage<Row, number> = async (from = 0) => {
    asked.push(from)
    await null
    return { rows: rows(all.slice(from, from + 4)), next: from + 4 < all.length ? from + 4 : undefined }
  }
  return { asked, load }
}

test.each<[string, string, number, string, number, isWhole?: boolean]>([
  ['rows closed: the later ones move up', 'acdefhijklmn', 12, 'acdefhijklmn', 3],
  ['rows opened and rose', 'xjabcdefghik', 12, 'xjabcdefghik', 3],
  ['a new row in front brings no further page', 'xabcdefghijkl', 9, 'xabcdefg', 2],
  ['all were on show: none of the last ones goes', 'xabcdefgh', 9, 'xabcdefgh', 3, true],
  ['nothing was on show', 'abcdefgh', 0, 'abcd', 1],
  ['few are left', 'ab', 12, 'ab', 1],
])('a list that is asked again: %s', async (_name, all, shown, after, pages, isWhole) => {
  const { asked, load } = listOnServer(all)
  const known = firstPage({ rows: rows('abcdefghijkl'.slice(0, shown)), next: isWhole ? undefined : shown }, idOf)
  const list = await loadAnew(load, () => known, idOf, new AbortController().signal)
  expect([idsOf(list), asked.length]).toEqual([after, pages])
})

test('what changes while the list is on its way stays changed, and pages follow by whatever leads to them', async () => {
  const close = (list: string, room: string) => changeRows<Row>([list], (all) => all.filter(({ id }) => id !== room))
  const load: LoadPage<Row, string> = async (cursor, _signal, before) => {
    // A room closes that stands on the first page. What leaves another list stays in this one.
    if (cursor) close('rooms', 'a')
    close('family', 'c')
    const last = before.at(-1)?.id ?? ''
    return cursor === last ? { rows: rows('cd'), next: undefined } : { rows: rows('ab'), next: 'b' }
  }
  const known = firstPage<Row, string>({ rows: rows('abcd') }, idOf)
  const list = await upToDate(['rooms', 'hot'], () => loadAnew(load, () => known, idOf, new AbortController().signal))
  expect(list.rows.map(idOf).join('')).toBe('bcd')
})

test.each<[string, number, string, string[]]>([
  ['one column', 1, '', ['a', 'b', 'c', 'd', 'e']],
  ['two columns', 2, '', ['ab', 'cd', 'e']],
  ['sections start on a line of their own', 2, 'MMMTT', ['# M', 'ab', 'c', '# T', 'de']],
])('lines: %s', (_name, columns, days, expected) => {
  const all = rows('abcde').map((row, i) => ({ ...row, day: days[i] }))
  const lines = toLines(all, idOf, columns, days ? (row) => row.day ?? '' : undefined)
  expect(lines.map((line) => ('heading' in line ? `# ${line.heading}` : line.rows.map(idOf).join('')))).toEqual(
    expected,
  )
})
