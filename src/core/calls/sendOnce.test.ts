import { ApiError, type ApiErrorKind } from '@protocol/apiError'
import { beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '../buses'
import { send } from './apiClient'
import { call } from './call'
import { endDraft, sendOnce, unsentPart } from './sendOnce'

vi.mock('./apiClient', () => ({ send: vi.fn() }))

let keys: unknown[] = []
let repeats: boolean[] = []
beforeEach(() => {
  authEvents.emit('AUTH_LOGOUT')
  keys = []
  repeats = []
})

async function press(text: string, failure?: ApiErrorKind, name = 'comment'): Promise<void> {
  vi.mocked(send).mockImplementationOnce(async ({ headers }) => {
    keys.push(headers?.['Idempotency-Key'])
    if (failure) throw new ApiError(failure, '')
  })
  const post = (isRepeat: boolean) => {
    repeats.push(isRepeat)
    return call('POST /posts', {}, { content: text, privacy: 'public' })
  }
  await sendOnce(name, post).catch(() => {})
}

test.each<[string, () => Promise<unknown>, isSame: boolean]>([
  ['a letter is corrected after a lost answer', () => press('merhab', 'timeout'), true],
  ['it was called back', () => press('merhaba', 'cancelled'), true],
  ['it had arrived: the same words are another one', () => press('merhaba'), false],
  ['it was refused', () => press('merhaba', 'refused'), false],
  ['another draft was lost', () => press('merhaba', 'timeout', 'elsewhere'), false],
  ['it was given up', () => press('merhaba', 'timeout').then(() => endDraft('comment')), false],
  ['somebody else signs in', () => press('merhaba', 'timeout').then(() => authEvents.emit('AUTH_LOGOUT')), false],
])('%s', async (_name, before, isSame) => {
  await before()
  await press('merhaba')
  expect(keys[0]).toBeDefined()
  expect([keys[1] === keys[0], repeats]).toEqual([isSame, [false, isSame]])
})

test.each([
  ['Evet', 'Evet', ''],
  ['Evet, yarın', 'Evet,', 'yarın'],
  ['Hayır', 'Evet', 'Hayır'],
])('of %j, once %j is sent, %j is left', (text, sent, rest) => expect(unsentPart(text, sent)).toBe(rest))
