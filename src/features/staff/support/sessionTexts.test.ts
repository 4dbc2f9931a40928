import type { SupportSession } from '@protocol/support'
import { expect, test } from 'vitest'
import { ago, sessionTexts, tabsWithCounts } from './sessionTexts'

const now = Date.parse('2026-12-24T12:00:00Z')
const before = (minutes: number) => new Date(now - minutes * 60_000).toISOString()

test.each<[string, string | undefined, string]>([
  ['no time', undefined, ''],
  ['no time at all', 'soon', ''],
  ['in the future', before(-2), 'şimdi'],
  ['20 seconds', before(1 / 3), 'şimdi'],
  ['half a minute', before(0.5), '1 dk'],
  ['45 minutes', before(45), '45 dk'],
  ['150 minutes', before(150), '2 sa'],
  ['3000 minutes', before(3000), '2 g'],
])('%s', (_how, time, text) => expect(ago(time, now)).toBe(text))

test.each([
  [{ queue: 3, mine: 2, mineUnread: 1 }, ['Bekleyen (3)', 'Bende (2 · 1 yeni)']],
  [{ queue: 0, mine: 2, mineUnread: 0 }, ['Bekleyen', 'Bende (2)']],
  [{ queue: 0, mine: 0, mineUnread: 1 }, ['Bekleyen', 'Bende']],
])('counts %o', (counts, labels) =>
  expect(tabsWithCounts(counts).map(({ label }) => label)).toEqual([...labels, 'Açık', 'Kapalı', 'Eski biletler']),
)

test.each<[string, Partial<SupportSession>, string]>([
  ['nothing but its id', {}, '— | — | ID — |  |  | Görüşmede'],
  [
    'one that waits',
    {
      stage: 'queue',
      user: { username: 'Can', vipLevel: 3, isBanned: true, playerId: 1000003 },
      lastMsgPreview: 'Coinlerim nerede?',
      queuedAt: before(5),
      lastMsgAt: before(1),
      context: {},
    },
    'Can  VIP3  ⛔ | Coinlerim nerede? | ID 1000003 | 5 dk | 💳 | Sırada',
  ],
  [
    'one that is over',
    {
      stage: 'closed',
      user: { username: 'Can', vipLevel: 0 },
      lastMsgFrom: 'staff',
      lastMsgPreview: '#photo',
      lastMsgAt: before(90),
      assignedTo: { _id: 'elif', username: 'Elif' },
      rating: 4,
      topic: 'payment',
    },
    'Can | Sen/ekip: — | ID — | 1 sa | Elif · ★★★★ · Coin / ödeme | Kapalı',
  ],
  ['from a later server', { stage: 'parked' as never, topic: 'taxes' as never }, '— | — | ID — |  | taxes | parked'],
])('%s', (_which, session, text) =>
  expect(Object.values(sessionTexts({ _id: 's', stage: 'human', ...session }, now)).join(' | ')).toBe(text),
)
