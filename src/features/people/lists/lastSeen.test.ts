import { expect, test, vi } from 'vitest'
import { dayText } from '@/core/times'
import { i18n } from '@/i18n/i18n'
import { formatLastSeen } from './lastSeen'

const now = new Date('2026-12-24T12:00:00Z')
const minute = 60_000

test.each([
  [undefined, 'Last seen recently'],
  ['soon', 'Last seen recently'],
  [0.5, 'Last seen just now'],
  [59, 'Last seen 59m ago'],
  [60, 'Last seen 1h ago'],
  [7 * 24 * 60 - 60, 'Last seen 6d ago'],
  [7 * 24 * 60, `Last seen ${dayText(now.getTime() - 7 * 24 * 60 * minute)}`],
])('%s minutes ago reads "%s"', (ago, text) => {
  vi.useFakeTimers({ now })
  const lastActive = typeof ago === 'number' ? new Date(now.getTime() - ago * minute).toISOString() : ago
  expect(formatLastSeen(lastActive, i18n.bind('screens'))).toBe(text)
  vi.useRealTimers()
})
