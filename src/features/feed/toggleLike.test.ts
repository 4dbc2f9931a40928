import { ApiError } from '@protocol/apiError'
import type { Post } from '@protocol/feed'
import { QueryObserver } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/core/queryClient'
import type { PagedRows } from '@/ui/lists/pagedRows'
import { postsKey } from './knownPosts'
import { toggleLike } from './toggleLike'

const sent: { what: string; answer: (error?: ApiError) => void }[] = []
const send = (what: string) =>
  new Promise<void>((resolve, reject) => sent.push({ what, answer: (error) => (error ? reject(error) : resolve()) }))
vi.mock('./postsApi', () => ({ likePost: () => send('like'), unlikePost: () => send('unlike') }))

const key = postsKey('by', 'ayse')
const shown = () => {
  const { isLikedByCurrentUser, stats } = queryClient.getQueryData<PagedRows<Post, never>>(key)?.rows[0] ?? {}
  return [isLikedByCurrentUser, stats?.likesCount]
}

beforeEach(() => {
  sent.length = 0
  queryClient.setQueryDefaults(key, { gcTime: Number.POSITIVE_INFINITY })
  const post: Post = { _id: 'a', isLikedByCurrentUser: false, stats: { likesCount: 3 } }
  queryClient.setQueryData<PagedRows<Post, never>>(key, { rows: [post], end: null })
})

test('of quick taps one request leaves at a time, and the last wish wins', async () => {
  const done = toggleLike('a', true)
  for (const wish of [false, true, false]) toggleLike('a', wish)
  expect([shown(), sent.map(({ what }) => what)]).toEqual([[false, 3], ['like']])
  sent[0]?.answer()
  await expect.poll(() => sent.map(({ what }) => what)).toEqual(['like', 'unlike'])
  sent[1]?.answer()
  await done
  expect([shown(), sent.length]).toEqual([[false, 3], 2])
})

test('after a refusal the heart shows what the server knows', async () => {
  const done = toggleLike('a', true)
  expect(shown()).toEqual([true, 4])
  const refusal = new ApiError('refused', '')
  sent[0]?.answer(refusal)
  expect(await done).toBe(refusal)
  expect(shown()).toEqual([false, 3])
})

test('a post that has gone leaves the lists', async () => {
  const done = toggleLike('a', true)
  sent[0]?.answer(new ApiError('refused', '', { status: 404 }))
  await done
  expect(queryClient.getQueryData<PagedRows<Post, never>>(key)?.rows).toEqual([])
})

test('where only the answer was lost, the heart shows what the server has done', async () => {
  const liked: Post = { _id: 'a', isLikedByCurrentUser: true, stats: { likesCount: 4 } }
  const queryFn = async () => ({ rows: [liked], end: null })
  const list = new QueryObserver(queryClient, { queryKey: key, queryFn, staleTime: Number.POSITIVE_INFINITY })
  const close = list.subscribe(() => {})
  const done = toggleLike('a', true)
  sent[0]?.answer(new ApiError('network', ''))
  await done
  await expect.poll(() => shown()).toEqual([true, 4])
  close()
})
