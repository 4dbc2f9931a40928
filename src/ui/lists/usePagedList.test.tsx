import { QueryClientProvider } from '@tanstack/react-query'
import { act, create } from 'react-test-renderer'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/core/queryClient'
import { type LoadPage, nextNewPage } from './pagedRows'
import { type PagedListState, usePagedList } from './usePagedList'

type Row = { _id: string }
const rows = (ids: string): Row[] => [...ids].map((_id) => ({ _id }))
const idsOf = (all: readonly Row[]) => all.map(({ _id }) => _id).join('')

const load = vi.fn<LoadPage<Row, number>>()
let list!: PagedListState<Row>

function Page() {
  list = usePagedList<Row>({ key: ['list'], load })
  return null
}

const settle = (step: () => unknown) =>
  act(async () => {
    step()
    await new Promise((resolve) => setTimeout(resolve, 5))
  })

beforeEach(() => void vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true))

let close = () => {}
afterEach(async () => {
  await settle(() => close())
  queryClient.clear()
})

async function open() {
  await settle(() => {
    const page = create(
      <QueryClientProvider client={queryClient}>
        <Page />
      </QueryClientProvider>,
    )
    close = () => page.unmount()
  })
  // Effects run at the end of the first step: only now it asks.
  await settle(() => {})
}

const merge = (ask: () => Promise<{ rows: Row[] }>) => list.merge(ask, (_shown, answer) => answer)

test.each<[string, (ask: () => Promise<{ rows: Row[] }>) => unknown]>([
  ['merged', merge],
  ['the whole list', (ask) => load.mockImplementationOnce(ask) && list.query.refetch()],
])('an answer that a later one has overtaken changes nothing: %s', async (_name, askBy) => {
  load.mockResolvedValue({ rows: rows('ab') })
  await open()
  let arrive = () => {}
  const late = new Promise<{ rows: Row[] }>((resolve) => {
    arrive = () => resolve({ rows: rows('ab') })
  })
  await settle(() => void askBy(() => late))
  await settle(() => merge(async () => ({ rows: rows('cab') })))
  await settle(arrive)
  expect(idsOf(list.rows)).toBe('cab')
})

test('loaded anew, a list goes on after the rows that are left, though the service still lists the others', async () => {
  const asked: number[] = []
  const ask = async (page: number) => {
    if (asked.push(page) > 9) throw new Error('It asks on and on')
    return { rows: rows(page === 1 ? 'ab' : 'cd'), hasMore: true }
  }
  load.mockImplementation((_next, _signal, before, now) =>
    nextNewPage(before, () => Math.floor(now(before).length / 2) + 1, ask),
  )
  await open()
  await settle(() => list.more())
  load.mockImplementationOnce(async () => {
    list.update((all) => all.filter(({ _id }) => _id !== 'a'))
    return { rows: rows('ab'), next: 2 }
  })
  await settle(() => list.query.refetch())
  expect([idsOf(list.rows), asked]).toEqual(['bcd', [1, 2, 1, 2]])
})

test('loaded anew, a list keeps what has come by scrolling meanwhile', async () => {
  const all = 'abcdefgh'
  const answer = async (from = 0) => ({ rows: rows(all.slice(from, from + 2)), next: from + 2 })
  load.mockImplementation(answer)
  await open()
  await settle(() => list.more())
  let arrive = () => {}
  load.mockImplementationOnce(async () => {
    await new Promise<void>((resolve) => {
      arrive = resolve
    })
    return answer()
  })
  await settle(() => void list.query.refetch())
  await settle(() => list.more())
  await settle(() => arrive())
  expect(idsOf(list.rows)).toBe('abcdef')
})
