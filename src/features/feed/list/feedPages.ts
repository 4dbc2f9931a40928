import type { Post } from '@protocol/feed'
import { nextNewPage, type Page } from '@/ui/lists/pagedRows'
import type { Posts } from '../postList'

/** So many posts come at a time. */
export const FEED_PAGE = 20

export type FeedPart = { rows: Posts; hasMore: boolean }

/**
 * The posts after the known ones. Each new post has moved them on, and each deletion back, so the page follows from how
 * many there are. `mayLack`: some went unseen or while a page was on its way, and one behind them may have slipped through.
 */
export const loadAfter = (
  known: Posts,
  mayLack: boolean,
  load: (page: number) => Promise<FeedPart>,
): Promise<Page<Post, number>> => {
  const ids = idsOf(known)
  const full = Math.floor(known.length / FEED_PAGE)
  return nextNewPage(Math.max(1, full + (mayLack ? 0 : 1)), load, ({ _id }) => ids.has(_id))
}

/** A fresh first page in place of what stood there. Null when the two share none: then posts between them are missing. */
export function renewTop(posts: Posts, first: Posts): Posts | null {
  const known = idsOf(posts)
  const lastKnown = first.findLast(({ _id }) => known.has(_id))
  if (!lastKnown) return null
  const fresh = idsOf(first)
  const below = posts.slice(posts.findIndex(({ _id }) => _id === lastKnown._id) + 1)
  return [...first, ...below.filter(({ _id }) => !fresh.has(_id))]
}

const idsOf = (posts: Posts): ReadonlySet<string> => new Set(posts.map(({ _id }) => _id))
