import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createVisibleRows } from './visibleRows'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('rows are told once the list rests, and at once when one of them leaves', () => {
  const told: string[] = []
  const { see, onScroll, listen } = createVisibleRows<string>()
  const stop = listen((rows, isAtRest) => told.push(`${rows.join('')}${isAtRest ? '' : ' running'}`))
  const show = (rows: string) => see([...rows].map((key, from) => ({ key, rows: [key], from })))

  show('ab')
  vi.advanceTimersByTime(249)
  expect(told).toEqual([])
  vi.advanceTimersByTime(1)
  expect(told.splice(0)).toEqual(['ab'])

  // Past "c" and on to "d".
  for (const rows of ['abc', 'bc', 'cd', 'd']) {
    show(rows)
    vi.advanceTimersByTime(200)
    onScroll()
  }
  expect(told.splice(0)).toEqual(['b running', ' running'])
  vi.advanceTimersByTime(250)
  expect(told.splice(0)).toEqual(['d'])

  show('e')
  stop()
  vi.advanceTimersByTime(250)
  expect(told).toEqual([' running'])
})
