import type { Relationship } from '@protocol/users'
import { AxiosError } from 'axios'
import { expect, test, vi } from 'vitest'
import { apiClient } from '@/core/calls/apiClient'
import { getUser, setSession } from '@/core/session'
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

test.each<[string, (userId: string) => Promise<unknown>]>([
  ['follows them no longer', (userId) => follow(userId, false)],
  ['has blocked them', block],
])('a follow whose answer comes late turns nothing back for whoever %s since', async (_name, wishNext) => {
  const stored = new Map<string, string>()
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
    removeItem: (key: string) => stored.delete(key),
  })
  await setSession({ tokens: { accessToken: 'ayse' }, user: { _id: 'ayse' } })
  const answers: (() => void)[] = []
  vi.spyOn(apiClient, 'request').mockImplementation(
    () => new Promise((resolve) => answers.push(() => resolve({ status: 200, headers: {}, data: { success: true } }))),
  )
  const wishes = [follow('zeynep', true), wishNext('zeynep')]
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  for (const i of [1, 0]) {
    answers[i]?.()
    await wishes[i]
  }
  expect((await getUser())?.following ?? []).toEqual([])
})
