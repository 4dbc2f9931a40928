import { QueryClient } from '@tanstack/react-query'
import { expect, test } from 'vitest'
import { toLines } from './listLines'
import { addPage, firstPage, type PagedRows, type RowsEnd, renewFirstPage, reuseRows } from './pagedRows'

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

test.each([
  ['a new row came in front', 'abcd', { rows: rows('ea'), next: 2 }, 'eabcd', 3],
  ['a row of a later page rose', 'abcd', { rows: rows('da'), next: 2 }, 'dabc', 3],
  ['one rose to its end', 'abcdef', { rows: rows('ae'), next: 2 }, 'aebcdf', 3],
  ['only later rows are left', 'abcd', { rows: rows('cd'), next: 2 }, 'cd', 2],
  ['one may have fallen or gone: later pages are read again', 'abcd', { rows: rows('bc'), next: 2 }, 'bcd', 2],
  ['the two share nothing', 'abcd', { rows: rows('ef'), next: 2 }, 'ef', 2],
  ['nothing follows any more', 'abcd', { rows: rows('a') }, 'a', undefined],
])('a fresh first page when %s', (_name, before, page, after, next) => {
  const list = firstPage({ rows: rows(before), next: 3 }, idOf)
  const renewed = renewFirstPage(list, page, idOf)
  expect([idsOf(renewed), renewed.end?.next]).toEqual([after, next])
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
