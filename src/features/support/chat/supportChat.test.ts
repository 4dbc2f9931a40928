import { ApiError } from '@protocol/apiError'
import { expect, test, vi } from 'vitest'
import type { PaymentSupportContext } from '@/core/pages/routes'
import { sendSupportMessage } from '../supportApi'
import { createSupportChat } from './supportChat'
import { tellNotSent } from './tellNotSent'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('./tellNotSent', () => ({ tellNotSent: vi.fn() }))
vi.mock('../supportApi')

const context = { kind: 'payment', code: 'VERIFY_FAILED' } as PaymentSupportContext

test('a message that arrived isn’t told as failed, and its payment goes along once', async () => {
  const names: string[] = []
  vi.mocked(sendSupportMessage).mockImplementation(async (text, tempId) => {
    names.push(tempId)
    if (names.length === 1) throw new ApiError('refused', '', { status: 502 })
    const createdAt = new Date().toISOString()
    const messages = [{ _id: '1', session: 'a', from: 'user', type: 'text', text, tempId, createdAt } as const]
    return { messages, session: undefined }
  })
  const { state, thread, attachContext } = createSupportChat()
  thread.open()
  attachContext(context)
  expect(await thread.sendText('My coins')).toBe(true)
  expect(names).toEqual([names[0], names[0]])
  expect(tellNotSent).not.toHaveBeenCalled()
  expect(state.get().context).toBeUndefined()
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
