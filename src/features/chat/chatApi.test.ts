import { ApiError } from '@protocol/apiError'
import { expect, test, vi } from 'vitest'
import { call } from '@/core/calls/call'
import { getConversations } from './chatApi'

vi.mock('@/core/calls/call', () => ({ call: vi.fn() }))

test('damaged conversations are left out, and an answer without a list is a failure', async () => {
  const can = { friend: { _id: 'can' } }
  vi.mocked(call).mockResolvedValue({ conversations: [null, {}, { friend: null }, can], hasNext: true })
  expect(await getConversations()).toEqual({ conversations: [can], hasNext: true })

  vi.mocked(call).mockResolvedValue({ conversations: null })
  expect(await getConversations()).toEqual({ conversations: [] })

  vi.mocked(call).mockResolvedValue({ conversations: 'none' })
  await expect(getConversations()).rejects.toThrow(ApiError)
})
