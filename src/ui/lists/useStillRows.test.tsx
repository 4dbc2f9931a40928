import { act, create } from 'react-test-renderer'
import { expect, test, vi } from 'vitest'
import { useStillRows } from './useStillRows'

let seen: readonly string[] = []
function Page({ list, rows }: { list: string; rows: readonly string[] }) {
  seen = useStillRows(rows, (row) => row, list)
  return null
}

test('in a swarm, new rows come every two seconds; what goes does so at once, and another list is there as a whole', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  vi.useFakeTimers()
  const page = await act(async () => create(<Page list="all" rows={[]} />))
  for (const [list, rows, shown] of [
    ['all', 'cd', 'cd'],
    ['all', 'bcd', 'bcd'],
    ['all', 'abcd', 'bcd'],
    ['all', 'abd', 'bd'],
    ['all', 'abde', 'abde'],
    ['all', 'xabde', 'abde'],
    ['unread', 'd', 'd'],
    ['all', 'xabde', 'xabde'],
  ] as const) {
    await act(async () => page.update(<Page list={list} rows={[...rows]} />))
    expect(seen.join('')).toBe(shown)
    await act(async () => vi.advanceTimersByTime(700))
  }
})
