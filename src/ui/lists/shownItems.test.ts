import { expect, test, vi } from 'vitest'
import { createShownItems } from './shownItems'

test('what stays before the eyes for a moment is shown, and what flies by is not', () => {
  vi.useFakeTimers()
  const { shown, onViewableItemsChanged } = createShownItems()
  const see = (...keys: string[]) => onViewableItemsChanged({ viewableItems: keys.map((key) => ({ key })) })
  see('a', 'b')
  vi.advanceTimersByTime(100)
  see('b', 'c')
  vi.advanceTimersByTime(100)
  expect([...shown.get()]).toEqual([])
  vi.advanceTimersByTime(100)
  expect([...shown.get()]).toEqual(['b', 'c'])
})
