import { ApiError } from '@protocol/apiError'
import type { PublicProfile } from '@protocol/users'
import { expect, test, vi } from 'vitest'
import { queryClient } from '@/core/queryClient'
import { isFollowedAlready } from './reachOut'
import { cardQuery, deriveFollowing, keepRelationship } from './useUserCard'

vi.mock('@/core/navigation', () => ({ navigationRef: { isReady: () => false } }))

const zeynep: PublicProfile = { _id: 'zeynep', username: 'Zeynep' }

test.each<[string, Partial<PublicProfile>]>([
  ['the relationship', { relationship: { isFollowing: true } }],
  ['the profile itself', { isFollowing: true }],
  ['a word', { followStatus: 'following' }],
  ['the friendship', { friendship: { isFollowing: true } }],
])('who is followed says %s, until that ends', async (_name, told) => {
  const { queryKey } = cardQuery('zeynep')
  const isFollowing = () => deriveFollowing(queryClient.getQueryData<PublicProfile>(queryKey) ?? {})
  queryClient.setQueryData(queryKey, { ...zeynep, ...told })
  expect(isFollowing()).toBe(true)
  await keepRelationship('zeynep', { hasSentFriendRequest: true })
  expect(isFollowing()).toBe(true)
  await keepRelationship('zeynep', { isFollowing: false })
  expect(isFollowing()).toBe(false)
})

test('a profile that was asked for before the follow does not undo it', async () => {
  const { queryKey } = cardQuery('zeynep')
  queryClient.setQueryData(queryKey, zeynep)
  let answer = (_profile: PublicProfile) => {}
  const queryFn = () => new Promise<PublicProfile>((resolve) => (answer = resolve))
  const asked = queryClient.fetchQuery({ queryKey, queryFn, staleTime: 0 }).catch(() => {})

  await keepRelationship('zeynep', { isFollowing: true })
  answer(zeynep)
  await asked
  expect(queryClient.getQueryData(queryKey)).toMatchObject({ relationship: { isFollowing: true } })
})

test.each([
  ['ALREADY_FOLLOWING', 400, true],
  [undefined, 400, true],
  ['USER_BLOCKED', 400, false],
  [undefined, 500, false],
])('a follow refused with %s and %i counts as followed: %s', (error, status, expected) => {
  expect(isFollowedAlready(new ApiError('refused', '', { error, status }))).toBe(expected)
})
