import type { Post } from '@protocol/feed'
import type { Change } from '@/ui/lists/changeRows'
import { nextNewPage, type Page } from '@/ui/lists/pagedRows'
import type { Posts } from '../postList'

/** So many posts come at a time. */
export const FEED_PAGE = 20

export type FeedPart = { rows: Posts; hasMore: boolean }

/**
 * The posts after those of `before`. Each new post has moved them on, and each deletion back, so the page follows from how
 * many there are `now`. `mayLack`: some went unseen or while a page was on its way, and one behind them may have slipped
 * through.
 */
export const loadAfter = (
  before: Posts,
  now: Change<Post>,
  mayLack: boolean,
  load: (page: number) => Promise<FeedPart>,
): Promise<Page<Post, number>> =>
  nextNewPage(before, () => Math.max(1, Math.floor(now(before).length / FEED_PAGE) + (mayLack ? 0 : 1)), load)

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
