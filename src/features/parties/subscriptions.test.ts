import { ApiError } from '@protocol/apiError'
import { beforeEach, expect, test, vi } from 'vitest'
import { clearSession } from '@/core/session'
import { setSubscribed } from './setSubscribed'
import { syncParties, useSubscriptions } from './subscriptions'

type Answer = { resolve: (value: never) => void; reject: (error: unknown) => void }
const waiting = new Map<string, Answer>()
const ask = (name: string) =>
  new Promise<never>((resolve, reject) => {
    waiting.set(name, { resolve, reject })
  })
vi.mock('@/platform/storage/kv', () => ({ kv: { remove: async () => {} } }))
vi.mock('./partiesApi', () => ({ subscribeParty: () => ask('on'), unsubscribeParty: () => ask('off') }))

const settled = () => new Promise((resolve) => setTimeout(resolve))
const party = { id: 'summer', subscribed: false, subscriberCount: 4 }

/** What people and server do, one after the other. Lists say whether the viewer is subscribed, and how many are. */
const steps = {
  'ask A': () =>
    void syncParties(
      () => ask('A'),
      (items) => items,
    ).catch(() => {}),
  'ask B': () =>
    void syncParties(
      () => ask('B'),
      (items) => items,
    ).catch(() => {}),
  'A: no, 4': () => answer('A', [null, party]),
  'B: yes, 5': () => answer('B', [{ ...party, subscribed: true, subscriberCount: 5 }]),
  'B: no, 9': () => answer('B', [{ ...party, subscriberCount: 9 }]),
  'B: nonsense': () => answer('B', 'soon'),
  subscribe: () => void setSubscribed(party, true).catch(() => {}),
  leave: () => void setSubscribed(party, false).catch(() => {}),
  subscribed: () => answer('on', true),
  refused: () => waiting.get('on')?.reject(new ApiError('refused', '')),
  left: () => answer('off', false),
  'sign out': clearSession,
}
const answer = (name: string, value: unknown) => waiting.get(name)?.resolve(value as never)

beforeEach(async () => {
  await clearSession()
  for (const { reject } of waiting.values()) reject(new ApiError('abandoned', ''))
  await settled()
})

test.each<[string, (keyof typeof steps)[], { subscribed: boolean; count: number } | undefined]>([
  ['nothing shows before the answer', ['subscribe'], undefined],
  ['the answer counts once', ['subscribe', 'subscribed'], { subscribed: true, count: 5 }],
  ['a refusal changes nothing', ['subscribe', 'refused'], undefined],
  [
    'a list from before the press comes late',
    ['ask A', 'subscribe', 'subscribed', 'A: no, 4'],
    { subscribed: true, count: 5 },
  ],
  [
    'a list from before the answer comes late',
    ['subscribe', 'ask A', 'subscribed', 'A: no, 4'],
    { subscribed: true, count: 5 },
  ],
  [
    'a list has it before the answer comes',
    ['subscribe', 'ask B', 'B: yes, 5', 'subscribed'],
    { subscribed: true, count: 5 },
  ],
  [
    'a list that was asked for afterwards counts',
    ['subscribe', 'subscribed', 'ask B', 'B: no, 9'],
    { subscribed: false, count: 9 },
  ],
  ['two lists come in the wrong order', ['ask A', 'ask B', 'B: yes, 5', 'A: no, 4'], { subscribed: true, count: 5 }],
  ['a list that is none', ['subscribe', 'subscribed', 'ask B', 'B: nonsense'], { subscribed: true, count: 5 }],
  ['two buttons are pressed', ['subscribe', 'leave', 'subscribed', 'left'], { subscribed: false, count: 4 }],
  ['the next person sees nothing of it', ['subscribe', 'ask B', 'sign out', 'subscribed', 'B: yes, 5'], undefined],
])('%s', async (_name, names, known) => {
  for (const name of names) {
    steps[name]()
    await settled()
  }
  const { summer } = useSubscriptions.getState()
  expect(summer && { subscribed: summer.subscribed, count: summer.count }).toEqual(known)
})
