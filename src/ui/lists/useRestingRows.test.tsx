import { act, create } from 'react-test-renderer'
import { expect, test, vi } from 'vitest'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { useRestingRows } from './useRestingRows'

let shown = ''
function List({ keys }: { keys: string }) {
  shown = useRestingRows([...keys], (key) => key, true).join('')
  return null
}

test('what comes in front while people are elsewhere waits until the page is there again', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  vi.useFakeTimers()
  const page = (isAway: boolean, keys: string) => (
    <ArePagesCovered value={isAway}>
      <List keys={keys} />
    </ArePagesCovered>
  )
  const list = await act(async () => create(page(false, 'cd')))
  await act(async () => list.update(page(false, 'bcd')))
  expect(shown).toBe('bcd')

  await act(async () => list.update(page(true, 'bcd')))
  await act(async () => list.update(page(true, 'abce')))
  expect(shown).toBe('bce')
  // The first one is deleted.
  await act(async () => list.update(page(true, 'ace')))
  expect(shown).toBe('ce')
  await act(async () => list.update(page(false, 'ace')))
  expect(shown).toBe('ce')
  await act(async () => vi.advanceTimersByTime(500))
  expect(shown).toBe('ace')
})
