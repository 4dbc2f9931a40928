import { ApiError } from '@protocol/apiError'
import type { SupportMessage, SupportSession } from '@protocol/support'
import { expect, test, vi } from 'vitest'
import type { PaymentSupportContext } from '@/core/pages/routes'
import { closeSupportChat, connectSupportAgent, getSupportChat, sendSupportMessage } from '../supportApi'
import { createSupportChat } from './supportChat'
import { tellNotSent } from './tellNotSent'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('./tellNotSent', () => ({ tellNotSent: vi.fn() }))
vi.mock('../supportApi')

const context = { kind: 'payment', code: 'VERIFY_FAILED' } as PaymentSupportContext

const lost = new ApiError('network', '', { error: 'NO_ANSWER' })
/** What the service has by the time it is asked. */
const holds = (chat: { session?: SupportSession; messages?: SupportMessage[] }) =>
  vi.mocked(getSupportChat).mockResolvedValue({ session: null, messages: [], hasMore: false, unread: 0, ...chat })

test.each([
  ['arrived isn’t told as failed, and its payment goes along once', true, undefined],
  ['didn’t arrive stays, with its payment, and isn’t sent again by itself', false, context],
])('a message whose answer got lost: what %s', async (_name, hasArrived, left) => {
  vi.mocked(tellNotSent).mockClear()
  vi.mocked(sendSupportMessage)
    .mockClear()
    .mockImplementation(async (text, tempId) => {
      const createdAt = new Date().toISOString()
      if (hasArrived)
        holds({ messages: [{ _id: '1', session: 'a', from: 'user', type: 'text', text, tempId, createdAt }] })
      throw lost
    })
  holds({})
  const { state, thread, attachContext } = createSupportChat()
  thread.open()
  attachContext(context)
  expect(await thread.sendText('My coins')).toBe(hasArrived)
  expect([sendSupportMessage, tellNotSent].map((each) => vi.mocked(each).mock.calls.length)).toEqual([
    1,
    hasArrived ? 0 : 1,
  ])
  expect(state.get().context).toBe(left)
})

test('after a lost answer the chat tells whether a person was asked, and whether it is over', async () => {
  vi.mocked(connectSupportAgent).mockRejectedValue(lost)
  vi.mocked(closeSupportChat).mockRejectedValue(lost)
  const { state, thread, connect, end } = createSupportChat()
  thread.open()
  holds({ session: { _id: 'a', stage: 'bot' } })
  await expect(connect()).rejects.toBe(lost)
  holds({ session: { _id: 'a', stage: 'queue' } })
  await connect()
  await expect(end()).rejects.toBe(lost)
  holds({ session: { _id: 'a', stage: 'closed' } })
  await end()
  expect(state.get().session?.stage).toBe('closed')
})

test('a failed payment comes and goes with the page that brought it', () => {
  const { state, attachContext } = createSupportChat()
  const other = { ...context, code: 'NO_RECEIPT' }
  attachContext(context)
  const close = attachContext(other)
  expect(state.get().context).toBe(other)
  close()
  expect(state.get().context).toBe(context)
})
