import type { PartyStarBoard } from '@protocol/parties'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { translator } from '@/i18n/translator'
import { starPeriod } from './starPeriod'
import { starRules } from './starRules'

const t = translator('liveRoom', () => 'en')

beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 10) }))
afterEach(() => void vi.useRealTimers())

const period = { startsAt: new Date(2026, 2, 2).toISOString(), endsAt: new Date(2026, 2, 9).getTime() }
const span = '02.03 00:00 – 08.03 23:59'

test.each<[string, PartyStarBoard, boolean, string]>([
  ['one that goes on', { period, settled: true }, true, span],
  ['one that is over', { period }, false, `${span} · Rewards are given after the period ends.`],
  ['one that has brought its rewards', { period, settled: true }, false, `${span} · Rewards delivered`],
  ['one without an end', { period: { startsAt: 0 } as never, settled: true }, false, 'Rewards delivered'],
])('the period: %s', (_name, board, isCurrent, text) => expect(starPeriod(t, board, isCurrent)).toBe(text))

const coins = { hostCoins: 20_000, fanCoins: 500 }
test.each<[PartyStarBoard['rewards'], string[]]>([
  [null, ['No rewards are set for this period.']],
  [
    [{ from: 1, to: 1, ...coins, vipLevel: 4, vipDays: 7 }, { from: 4, to: 10, ...coins, vipLevel: 4 }, null as never],
    [
      'Rank 1: owner 20,000 coins, gifter 500 coins + VIP4 (7 days)',
      'Ranks 4–10: owner 20,000 coins, gifter 500 coins',
      'Rewards are given after the period ends.',
    ],
  ],
])('what the places bring: %o', (rewards, lines) => expect(starRules(t, rewards)[1]?.lines).toEqual(lines))
