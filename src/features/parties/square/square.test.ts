import type { Party, PartyConfig } from '@protocol/parties'
import { expect, test } from 'vitest'
import { translator } from '@/i18n/translator'
import { partyReview } from './partyReview'
import { partyRules } from './partyRules'

const t = translator('liveRoom', () => 'en')

const back = 'The fee has been refunded (10,000 coins).'
test.each<[string, Partial<Party>, string[] | undefined]>([
  ['somebody else’s', { isMine: false }, undefined],
  ['one that goes on', { status: 'live' }, undefined],
  ['one in review says nothing of money', { refunded: true }, [expect.stringContaining('In review'), '10,000']],
  [
    'a rejected one with its reason',
    { status: 'rejected', rejectReason: 'Blurred', refunded: true },
    ['Reason: Blurred', back, '10,000'],
  ],
  ['a rejected one without, free', { status: 'rejected', fee: 0 }, []],
  [
    'a cancelled one, by the service’s own limit',
    { status: 'cancelled', cancelReason: 'low_subscribers', refunded: true },
    [expect.stringContaining('fewer than 12'), back, '10,000'],
  ],
  ['a state that this app doesn’t know', { status: 'toString' as never }, undefined],
])('what a host reads: %s', (_name, fields, said) => {
  const party: Party = { id: 'p', status: 'pending', startAt: 0, isMine: true, fee: 10_000, ...fields }
  const review = partyReview(t, party, { minSubscribers: 12 })
  expect(review && [...review.lines, ...(review.fee ? [review.fee] : [])]).toEqual(said ?? null)
})

test.each<[string, PartyConfig | null, string[]]>([
  ['unknown', null, ['24 h 5 min', '2 / 3 / 4 hours', 'per type: —', 'at most 3', 'fewer than 10']],
  [
    'known',
    { minLeadMinutes: 60, durations: [1, 5], types: [{ key: 'birthday', fee: 1500 }], maxOpen: 1, minSubscribers: 2 },
    ['1 hours', '1 / 5 hours', 'Birthday party: 1,500 coins', 'at most 1', 'fewer than 2'],
  ],
  ['odd', { types: null, durations: 'long' } as never, ['2 / 3 / 4 hours', 'per type: —']],
])('rules with figures that are %s', (_name, config, parts) => {
  const text = partyRules(t, config).flatMap(({ lines }) => lines)
  for (const part of parts) expect(text.join('\n')).toContain(part)
})
