import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { changePosts, type PostEvent, type PostReaders, type Posts } from './postList'
import { keepWishes } from './toggleLike'

/** Live events about a list of posts. `follow(posts)` is the list after the event. */
export function usePostNews(readers: PostReaders, hear: (follow: (posts: Posts) => Posts, event: PostEvent) => void) {
  const listen = (event: PostEvent) => hear((posts) => keepWishes(changePosts(posts, event, readers)), event)
  useSocketEvents({
    live_post_update: (data) => listen({ event: 'live_post_update', ...data }),
    comment_replied: (data) => listen({ event: 'comment_replied', ...data }),
    comment_deleted: (data) => listen({ event: 'comment_deleted', ...data }),
  })
}
