import type { Post } from '@protocol/feed'
import type { QueryKey } from '@tanstack/react-query'
import { queryClient } from '@/core/queryClient'
import type { PagedRows } from '@/ui/lists/pagedRows'
import { changeIn } from './postList'

const POSTS = 'posts'

/** The key of every list of posts begins like this, so that a change shows in all of them. */
export const postsKey = (...list: string[]) => [POSTS, ...list]

/** As some list has it. */
export const knownPost = (postId: string): Post | undefined =>
  queryClient
    .getQueriesData<PagedRows<Post, unknown>>({ queryKey: [POSTS] })
    .flatMap(([, list]) => list?.rows.find(({ _id }) => _id === postId) ?? [])[0]

export function changePost(postId: string, change: (post: Post) => Post): void {
  queryClient.setQueriesData<PagedRows<Post, unknown>>(
    { queryKey: [POSTS] },
    (list) => list && { ...list, rows: changeIn(list.rows, postId, change) },
  )
}

/**
 * After a failure: where only the answer was lost, the server has done it. Lists with further pages would jump,
 * so they learn it when they are next asked for.
 */
export function askForPostAnew(postId: string): void {
  void queryClient.refetchQueries({
    queryKey: [POSTS],
    type: 'active',
    predicate({ state }) {
      const list = state.data as PagedRows<Post, unknown> | undefined
      return list?.end === null && list.rows.some(({ _id }) => _id === postId)
    },
  })
}

/** Takes a post out of all lists, and gives the way back. */
export function removePost(postId: string): () => void {
  const before = queryClient.getQueriesData<PagedRows<Post, unknown>>({ queryKey: [POSTS] })
  const isIt = ({ _id }: Post) => _id === postId
  const change = (key: QueryKey, next: (rows: readonly Post[]) => readonly Post[]) =>
    queryClient.setQueryData<PagedRows<Post, unknown>>(key, (list) => list && { ...list, rows: next(list.rows) })

  const steps = before.flatMap(([key, list]) => {
    const place = list?.rows.findIndex(isIt) ?? -1
    const post = list?.rows[place]
    if (!post) return []
    change(key, (rows) => rows.filter((row) => !isIt(row)))
    return () => change(key, (rows) => (rows.some(isIt) ? rows : [...rows.slice(0, place), post, ...rows.slice(place)]))
  })
  return () => {
    for (const stepBack of steps) stepBack()
  }
}
