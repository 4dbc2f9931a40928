import type { SupportSession, SupportStage } from '@protocol/support'
import { expect, test } from 'vitest'
import { nextSession } from './nextSession'

const chat = (_id: string, stage: SupportStage, more: Partial<SupportSession> = {}): SupportSession => ({
  ...{ _id, stage },
  ...more,
})

test.each<[string, SupportSession | null, SupportSession, 'answer' | 'news', boolean, string]>([
  ['the first chat', null, chat('a', 'bot'), 'answer', false, 'a bot'],
  ['an answer moves it on', chat('a', 'bot'), chat('a', 'queue'), 'answer', false, 'a queue'],
  ['a late answer finds somebody there', chat('a', 'human'), chat('a', 'queue'), 'answer', false, 'a human'],
  ['an event may put it back', chat('a', 'human'), chat('a', 'queue'), 'news', false, 'a queue'],
  ['a new chat after an ended one', chat('a', 'closed'), chat('b', 'bot'), 'answer', false, 'b bot'],
  ['an ended one never opens again', chat('a', 'closed'), chat('a', 'human'), 'news', true, 'a closed'],
  ['a late end of another one', chat('b', 'bot'), chat('a', 'closed'), 'news', false, 'b bot'],
  ['rated in another window', chat('a', 'closed'), chat('a', 'closed', { rating: 4 }), 'news', true, 'a closed 4'],
])('%s', (_name, now, told, way, hasEnded, expected) => {
  const { _id, stage, rating } = nextSession(now, told, way, hasEnded) ?? {}
  expect([_id, stage, rating].filter(Boolean).join(' ')).toBe(expected)
})
