/*
 * Checks what a chat does when the answer to a reply is lost. staffSend is mocked to fail with a
 * network error, and the mocked staffGetSession decides whether the reply had arrived. If it is
 * among the loaded messages, the line ends as sent without a notice; if not, as failed with one.
 */
import { ApiError } from '@protocol/apiError'
import { expect, test, vi } from 'vitest'
import { staffFailed } from '../staffNotices'
import { staffGetSession, staffSend } from '../staffSupportApi'
import { createStaffChat } from './staffChat'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('../staffNotices', () => ({ staffFailed: vi.fn() }))
vi.mock('../staffSupportApi', () => ({ staffGetSession: vi.fn(), staffSend: vi.fn() }))

const stored = (text: string) => ({ _id: text, session: 'a', from: 'staff', type: 'text', text }) as const

test.each([
  ['has arrived', [stored('Merhaba')], 'sent', 0],
  ['hasn’t', [], 'failed', 1],
])('the answer to a reply got lost, and it %s', async (_how, messages, status, notices) => {
  // Both cases share the mock, so its calls are counted from zero for each.
  vi.mocked(staffFailed).mockClear()
  vi.mocked(staffSend).mockRejectedValue(new ApiError('network', ''))
  const createdAt = new Date().toISOString()
  const lines = messages.map((line) => ({ ...line, createdAt }))
  // There is no session in this answer, so the chat's state stays empty; the messages are what
  // matters here.
  vi.mocked(staffGetSession).mockResolvedValue({ messages: lines, hasMore: false })
  const { thread } = createStaffChat('a')
  thread.open()
  await thread.sendText('Merhaba')
  expect(thread.state.get().thread.messages.map((line) => line.status)).toEqual([status])
  expect(staffFailed).toHaveBeenCalledTimes(notices)
})
