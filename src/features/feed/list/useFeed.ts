import type { Post } from '@protocol/feed'
import { useEffect, useRef } from 'react'
import { useSocket } from '@/core/connection/socket'
import { useInFront } from '@/core/pages/useInFront'
import { queryClient } from '@/core/queryClient'
import { useSessionUser } from '@/core/session'
import type { Change } from '@/ui/lists/changeRows'
import { type PagedListState, usePagedList } from '@/ui/lists/usePagedList'
import { postsKey } from '../knownPosts'
import { type Posts, toPosts } from '../postList'
import { getFeed } from '../postsApi'
import { keepWishes } from '../toggleLike'
import { usePostNews } from '../usePostNews'
import { FEED_PAGE, type FeedPart, loadAfter, renewTop } from './feedPages'

const key = postsKey('feed')

export type Feed = PagedListState<Post> & {
  /**
   * Quietly asks for the newest posts and puts them in front. Fails as calls do. True: the newest is a new one of one's own.
   * `mayReplace`: when there are too many, they take the place of all others.
   */
  renew(mayReplace?: boolean): Promise<boolean>
}

/** The posts of everybody, the newest first, kept true by live events. */
export function useFeed(): Feed {
  const viewerId = useSessionUser((user) => user?._id ?? '')
  /** How often posts on show have gone, maybe unseen; and of how many of those times the list has made sure since. */
  const losses = useRef({ count: 0, covered: 0 })

  async function loadOn(before: Posts, now: Change<Post>) {
    const { count, covered } = losses.current
    const { rows, next } = await loadAfter(before, now, count > covered, loadPage)
    losses.current.covered = count
    return { rows, next: next !== undefined || losses.current.count > count || undefined }
  }

  const list = usePagedList<Post, true>({
    key,
    load: (_next, _signal, before, now) => loadOn(before, now),
    // `renew` knows what has gone meanwhile.
    staleTime: Number.POSITIVE_INFINITY,
  })

  const isInFront = useInFront()
  const { isConnected } = useSocket()
  useEffect(() => {
    if (!isConnected) losses.current.count++
  }, [isConnected])

  async function renew(mayReplace = true) {
    const before = known()
    if (before.length === 0) {
      await list.refresh()
      return false
    }
    if (!(await list.merge(() => loadPage(1), renewTop)) && mayReplace) await list.refresh()
    const [newest] = known()
    return newest?.author?._id === viewerId && !before.some(({ _id }) => _id === newest._id)
  }

  usePostNews({ viewerId }, (follow, event) => {
    const posts = known()
    if (follow(posts).length < posts.length) losses.current.count++
    list.update(follow)
    // An own one was left on its way, or written on another device.
    const isOwn = event.event === 'live_post_update' && event.type === 'new_post' && event.userId === viewerId
    if (isOwn && isInFront) renew().catch(() => {})
  })

  return { ...list, renew }
}

async function loadPage(page: number): Promise<FeedPart> {
  const { posts, pagination } = (await getFeed(page, FEED_PAGE)) ?? {}
  const rows = keepWishes(toPosts(posts)).filter(({ author }) => author?._id)
  return { rows, hasMore: pagination?.hasMore === true && (posts?.length ?? 0) > 0 }
}

const known = (): Posts => queryClient.getQueryData<{ rows: Posts }>(key)?.rows ?? []
