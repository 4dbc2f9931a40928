import type { Relationship } from '@protocol/users'
import { AxiosError } from 'axios'
import { expect, test, vi } from 'vitest'
import { apiClient } from '@/core/calls/apiClient'
import { acceptRequest, block, follow, takeRequestBack } from './reachOut'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

test.each<[string, (userId: string) => Promise<unknown>, Relationship, isDone: boolean]>([
  ['a request that was accepted', acceptRequest, { isFriend: true }, true],
  ['a request that still waits', acceptRequest, { hasReceivedFriendRequest: true }, false],
  ['a request taken back', takeRequestBack, { isFriend: false }, true],
  ['a request that was accepted before it could be taken back', takeRequestBack, { isFriend: true }, false],
  ['a follow', (userId) => follow(userId, true), { isFollowing: true }, true],
  ['a follow that never arrived', (userId) => follow(userId, true), {}, false],
  ['a block', block, { isBlocked: true }, true],
])('after a lost answer their profile tells of %s', async (_name, reach, relationship, isDone) => {
  vi.stubGlobal('localStorage', { getItem: () => null, setItem() {} })
  vi.spyOn(console, 'error').mockReturnValue()
  const user = { _id: 'zeynep', relationship }
  const request = vi.spyOn(apiClient, 'request').mockImplementation(async ({ method }) => {
    if (method !== 'get') throw new AxiosError('Network Error', AxiosError.ERR_NETWORK)
    return { status: 200, headers: {}, data: { success: true, data: { user } } }
  })
  request.mockClear()
  const end = await reach('zeynep').then(
    () => true,
    ({ error }) => error,
  )
  expect(end).toBe(isDone || 'NO_ANSWER')
  // Never sent a second time.
  expect(request.mock.calls.map(([{ method }]) => method).filter((method) => method !== 'get')).toHaveLength(1)
})
