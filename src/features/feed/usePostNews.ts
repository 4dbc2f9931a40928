import type { Post } from '@protocol/feed'
import { useState } from 'react'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { createMeanwhile } from '@/core/meanwhile'
import { changePosts, type PostEvent, type PostReaders, type Posts, toPosts } from './postList'
import { keepWishes } from './toggleLike'

type Answer = readonly (Post | null)[] | null | undefined

/**
 * Live events about a list of posts. An answer may be older than those that came while it was on its way, so each goes
 * through `upToDate(ask)` → posts. `follow(posts, event)` is the list after an event.
 */
export function usePostNews(readers: PostReaders, hear: (event: PostEvent) => void) {
  const [meanwhile] = useState(createMeanwhile<PostEvent>)
  const follow = (posts: Posts, event: PostEvent): Posts => keepWishes(changePosts(posts, event, readers))

  const listen = (event: PostEvent) => {
    meanwhile.hear(event)
    hear(event)
  }
  useSocketEvents({
    live_post_update: (data) => listen({ event: 'live_post_update', ...data }),
    comment_replied: (data) => listen({ event: 'comment_replied', ...data }),
    comment_deleted: (data) => listen({ event: 'comment_deleted', ...data }),
  })

  const upToDate = async (ask: () => Promise<Answer>): Promise<Posts> => {
    const { answer, heard } = await meanwhile.during(ask)
    return heard.reduce(follow, keepWishes(toPosts(answer)))
  }
  return { follow, upToDate }
}
