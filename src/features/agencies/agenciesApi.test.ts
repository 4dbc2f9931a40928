import type { AgencyInvitation, Answer } from '@protocol/agencies'
import { ApiError } from '@protocol/apiError'
import { expect, test, vi } from 'vitest'
import { call, getShared } from '@/core/calls/call'
import { respondToInvitation } from './agenciesApi'

vi.mock('@/core/calls/call', () => ({ call: vi.fn(), getShared: vi.fn() }))

test.each<[Answer, status: string, ending: unknown]>([
  ['accept', 'accepted', true],
  ['reject', 'rejected', true],
  ['accept', 'rejected', 'NO_ANSWER'],
  ['accept', 'pending', 'NO_ANSWER'],
])('no word comes back to "%s", and the invitation is %s', async (answer, userStatus, ending) => {
  vi.mocked(call).mockRejectedValueOnce(new ApiError('network', '', { error: 'NO_ANSWER' }))
  const invitations: AgencyInvitation[] = [
    { _id: 'other', userStatus: 'accepted' },
    { _id: 'mine', userStatus },
  ]
  vi.mocked(getShared).mockResolvedValueOnce({ invitations })
  expect(await respondToInvitation('mine', answer).catch(({ error }) => error)).toBe(ending)
})
