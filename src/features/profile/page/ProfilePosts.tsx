import type { Post } from '@protocol/feed'
import { type RefObject, useEffect, useRef, useState } from 'react'
import type { FlatList } from 'react-native'
import { useSessionUser } from '@/core/session'
import { useReloadOn } from '@/core/useReloadOn'
import { postsKey } from '@/features/feed/knownPosts'
import { getUserPosts } from '@/features/feed/postsApi'
import { keepWishes } from '@/features/feed/toggleLike'
import { usePostNews } from '@/features/feed/usePostNews'
import { useShownProfile } from '@/features/people/ShownProfile'
import { usePagedList } from '@/ui/lists/usePagedList'
import { countPosts } from './countPosts'
import { ProfilePost } from './ProfilePost'

const NEWEST = 20
const MARKED_MS = 3000

/**
 * The posts of the person whose page is around the caller, as `PagedList` takes them (`{rows, query, refresh, …}`),
 * and the `renderItem` for them. `scrollToPost` is marked for a moment, and `scroller` and `drawing` bring it into view.
 */
export function useProfilePosts({ scrollToPost = '' } = {}) {
  const { userId, profile, isSelf } = useShownProfile()
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const list = usePagedList<Post, never>({
    key: postsKey('by', userId),
    // Older ones are never asked for.
    load: async () => ({ rows: keepWishes(await getUserPosts(userId, 1, NEWEST)) }),
    enabled: userId !== '',
  })

  usePostNews({ authorId: userId, viewerId }, (follow) => {
    let more = 0
    list.update((posts) => {
      const next = follow(posts)
      more = next.length - posts.length
      return next
    })
    if (more) countPosts(userId, more)
    // Whom an own one is for, and whether it waits for approval, only the server tells.
    if (more > 0 && isSelf) void list.query.refetch()
  })

  useReloadOn(['requests_updated'], () => isSelf && list.query.refetch())

  const markedId = useMarked(scrollToPost, list.rows, profile !== undefined)
  const renderItem = (post: Post) => (
    <ProfilePost post={post} authorId={userId} isOwn={isSelf} isMarked={post._id === markedId} />
  )
  const scroller = useLeadTo(list.rows.findIndex(({ _id }) => _id === markedId))
  return { ...list, renderItem, scroller, drawing: scrollToPost ? allAtOnce : undefined }
}

/** A list can't lead to what it hasn't drawn. Until then the next attempt waits. */
const allAtOnce = { initialNumToRender: NEWEST, onScrollToIndexFailed() {} }

/** What stands above comes bit by bit, and pushes the row away again. */
const ATTEMPTS_MS = [100, 500, 1200]

function useLeadTo(place: number): RefObject<FlatList | null> {
  const scroller = useRef<FlatList>(null)
  useEffect(() => {
    if (place < 0) return
    const lead = () => scroller.current?.scrollToIndex({ index: place, viewPosition: 0.3 })
    const timers = ATTEMPTS_MS.map((ms) => setTimeout(lead, ms))
    return () => timers.forEach(clearTimeout)
  }, [place])
  return scroller
}

/** The post that a link was about, for a moment after it has come. Later people read on, whatever else changes. */
function useMarked(postId: string, posts: readonly Post[], isReady: boolean): string | null {
  const [markedId, setMarkedId] = useState<string | null>(null)
  const isThere = isReady && posts.some(({ _id }) => _id === postId)
  useEffect(() => {
    if (!isThere) return
    setMarkedId(postId)
    const timer = setTimeout(() => setMarkedId(null), MARKED_MS)
    return () => clearTimeout(timer)
  }, [postId, isThere])
  return markedId
}
