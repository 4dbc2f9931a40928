import { ApiError } from '@protocol/apiError'
import type { PublicProfile } from '@protocol/users'
import { QueryObserver } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/core/queryClient'
import { keepRelationship, profileQuery, tellProfiles } from './profileQuery'
import { isFollowedAlready } from './reachOut'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
const answers = vi.hoisted(() => [] as ((user: object) => void)[])
vi.mock('./usersApi', () => ({
  getUserProfile: () => new Promise((resolve) => answers.push((user) => resolve({ user }))),
}))

const zeynep: PublicProfile = { _id: 'zeynep', username: 'Zeynep', relationship: { isFriend: false } }

beforeEach(() => {
  answers.length = 0
})

test('a profile that was asked for before a change does not undo it', async () => {
  const query = profileQuery('zeynep')
  const relationship = () => queryClient.getQueryData<PublicProfile>(query.queryKey)?.relationship
  queryClient.setQueryData(query.queryKey, zeynep, { updatedAt: 0 })
  const close = new QueryObserver(queryClient, query).subscribe(() => {})

  const kept = keepRelationship('zeynep', { hasSentFriendRequest: true })
  answers[0]?.(zeynep)
  await expect.poll(() => answers).toHaveLength(2)
  expect(relationship()).toMatchObject({ hasSentFriendRequest: true })

  // By now the server knows, and more than that.
  answers[1]?.({ ...zeynep, relationship: { isFriend: false, hasSentFriendRequest: true, isBlocked: false } })
  await kept
  expect(relationship()).toMatchObject({ hasSentFriendRequest: true, isBlocked: false })

  tellProfiles({ event: 'friend_request_accepted', accepterId: 'zeynep', requesterId: 'can' }, 'can')
  expect(relationship()).toMatchObject({ hasSentFriendRequest: false, isFriend: true })
  close()
})

test('a page that is opened again asks again, whether or not the first answer ever comes', () => {
  const open = () => new QueryObserver(queryClient, profileQuery('mert')).subscribe(() => {})
  open()()
  const close = open()
  expect(answers).toHaveLength(2)
  close()
})

test.each([
  ['ALREADY_FOLLOWING', 400, true],
  [undefined, 400, true],
  ['USER_BLOCKED', 400, false],
  [undefined, 500, false],
])('a follow refused with %s and %i counts as followed: %s', (error, status, expected) => {
  expect(isFollowedAlready(new ApiError('refused', '', { error, status }))).toBe(expected)
})
