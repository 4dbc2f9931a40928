/*
 * Checks how the service's answers become the contest, the ranking and the words on show. Several
 * cases feed in missing or misshapen values, since the readers take unknown data and must give a
 * usable form, or null, without throwing. Words are compared with the English texts, so changing
 * those can fail a case here. Time is passed in as a number, which keeps the results independent
 * of the clock.
 */
import { expect, test } from 'vitest'
import { translator } from '@/i18n/translator'
import { chosenGift, readContest, readRanking, timeUntil } from './contest'
import { rewardChips, tierLabel, upgradeTexts } from './contestWords'

const t = translator('liveRoom', () => 'en')
/**
 * The stars are unknown so that a case can pass text or a figure out of range.
 */
const gift = (giftId: string, stars: unknown = 1) => ({ giftId, stars })

// A row holds a name, an answer and the gift ids expected of both weeks, or null where there is no
// contest to show. One that is off still counts if it has a last week.
test.each([
  ['nothing', undefined, null],
  ['a contest that is off', { enabled: false, gifts: [gift('rose')] }, null],
  [
    'one that is off, after a week that was not',
    { lastWeek: { gifts: [gift('rose')] } },
    { current: [], last: ['rose'] },
  ],
  ['no lists at all', { enabled: true, gifts: 'soon', lastWeek: 7 }, { current: [], last: [] }],
  ['gifts without id', { enabled: true, gifts: [null, gift(''), gift('cake')] }, { current: ['cake'], last: [] }],
])('%s', (_name, answer, gifts) => {
  const contest = readContest(answer)
  const idsOf = (week: 'current' | 'last') => contest?.gifts[week].map(({ giftId }) => giftId)
  // Null passes through the && and is compared as it is.
  expect(contest && { current: idsOf('current'), last: idsOf('last') }).toEqual(gifts)
})

test('odd figures of a contest do no harm', () => {
  // Stars are kept within 0 to 5: -1 becomes 0, the text '3' becomes 3, a billion becomes 5 and
  // 'many' becomes 0.
  const gifts = [gift('a', -1), gift('b', '3'), gift('c', 1e9), gift('d', 'many')]
  const rewards = { charm: null, rich: { super: [{ from: 1, to: 1 }, 'a car'], rising: {} } }
  const contest = readContest({ enabled: true, endsAt: 'soon', gifts, rewards, rewardItems: null })
  expect(contest).toMatchObject({
    endsAt: null,
    gifts: { current: [{ stars: 0 }, { stars: 3 }, { stars: 5 }, { stars: 0 }] },
    rewards: { charm: { super: [], rising: [] }, rich: { super: [{ from: 1, to: 1 }], rising: [] } },
    rewardItems: { charm: [], rich: [] },
  })
  // Midnight at +03:00 is 21:00 UTC of the day before. Date.UTC counts months from 0, so 2 is
  // March.
  expect(readContest({ enabled: true, endsAt: '2026-03-09T00:00:00+03:00' })?.endsAt).toBe(Date.UTC(2026, 2, 8, 21))
})

test('another week keeps the chosen gift, if it has it', () => {
  const gifts = [gift('rose'), gift('cake')].map((one) => ({ ...one, stars: 1 }))
  // No teddy is among the gifts, so the last one, the cake, is taken. An empty week has none to
  // give.
  expect([chosenGift(gifts, 'rose'), chosenGift(gifts, 'teddy'), chosenGift([], 'rose')]).toEqual([
    gifts[0],
    gifts[1],
    undefined,
  ])
})

test('rows that are odd, and people who hide', () => {
  // The null row is dropped before places are counted, so the third item gets rank 2 from its
  // position.
  const { me, rows } = readRanking({
    items: [
      { userId: 'can', nick: 'Can', count: '70', rank: 1 },
      null,
      { nick: 'Hidden User 48213', avatar: 'x.webp' },
    ],
    me: 'first',
  })
  expect(me).toBeNull()
  expect(rows.map(({ count, person, rank }) => [rank, person.id, person.name, count, person.hidden])).toEqual([
    [1, 'can', 'Can', 70, false],
    [2, '', 'Hidden User 48213', 0, true],
  ])
  expect(readRanking(undefined)).toEqual({ rows: [], me: null })
})

// Days aren't padded, the other parts are. A time already past stops at zeros instead of going
// negative.
test.each([
  [3 * 86_400 + 2 * 3600 + 61, ['3', '02', '01', '01']],
  [0, ['0', '00', '00', '00']],
  [-5, ['0', '00', '00', '00']],
])('%i seconds before the end', (left, shown) => expect(timeUntil(left * 1000, 0)).toEqual(shown))

test('what a place wins', () => {
  const first = { from: 1, to: 1, usd: 20, coins: 12_345, vipLevel: 5, vipDays: 7, itemDays: 3 }
  // A VIP level without days makes no chip, and itemDays 0 drops both items, so the coins alone
  // remain.
  const others = { from: 4, to: 10, coins: 500, vipLevel: 3, itemDays: 0 }
  const items = [{ name: 'Halo', imageUrl: 'halo.webp' }, { name: 'Car' }]
  const textsOf = (tier: typeof others) => rewardChips(t, tier, items).map(({ text }) => text)
  expect([tierLabel(t, first), tierLabel(t, others)]).toEqual(['TOP1', 'TOP 4–10'])
  expect(textsOf(first)).toEqual(['$20', '12,345 coins', 'VIP5 · 7 days', 'Halo · 3 days', 'Car · 3 days'])
  expect(textsOf(others)).toEqual(['500 coins'])

  // The higher step stands first here and last in the result. The lower one has dollars and coins,
  // and only the dollars are named.
  const upgrades = [
    { minValue: 1_000_000, coins: 120_000 },
    { minValue: 200_000, usd: 50, coins: 1 },
  ]
  expect(upgradeTexts(t, { ...others, upgrades })).toEqual([
    'If the points reach 200,000 coins: $50',
    'If the points reach 1,000,000 coins: 120,000 coins',
  ])
  expect(upgradeTexts(t, { ...others, upgrades: null })).toEqual([])
})
