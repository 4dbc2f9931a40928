import type { Post } from '@protocol/feed'
import { expect, test } from 'vitest'
import { firstPage } from '@/ui/lists/pagedRows'
import type { Posts } from '../postList'
import { FEED_PAGE, type FeedPart, loadAfter, renewTop } from './feedPages'

const post = (id: number): Post => ({ _id: String(id) })
const from = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => post(first + i))
const idOf = ({ _id }: Post) => _id

const changes = {
  nothing: (posts: Post[]) => posts,
  'a new post': (posts: Post[]) => [post(0), ...posts],
  'a deletion': (posts: Post[]) => posts.toSpliced(3, 1),
}

/** Scrolls to the end of 65 posts. Each moment is before the answer to one request, or after it. */
async function readOn(moments: readonly (keyof typeof changes)[]) {
  const waiting = [...moments]
  let server = from(1, 65)
  let shown: Posts = server.slice(0, FEED_PAGE)
  let mayLack = false
  const pass = () => {
    server = changes[waiting.shift() ?? 'nothing'](server)
  }
  const load = async (page: number): Promise<FeedPart> => {
    pass()
    const rows = server.slice((page - 1) * FEED_PAGE, page * FEED_PAGE)
    pass()
    return { rows, hasMore: server.length > page * FEED_PAGE }
  }
  for (let more = true; more; ) {
    const { rows, next } = await loadAfter(shown, (posts) => posts, mayLack, load)
    const all = firstPage({ rows: [...shown, ...rows] }, idOf).rows
    const ids = new Set(server.map(idOf))
    shown = [...server.filter((row) => row._id === '0' && !all.includes(row)), ...all.filter((row) => ids.has(row._id))]
    mayLack = all.some((row) => !ids.has(row._id))
    more = next !== undefined || mayLack
  }
  return shown.map(idOf).sort().join() === server.map(idOf).sort().join()
}

test.each<[string, ...(keyof typeof changes)[]]>([
  ['nothing happens'],
  ['somebody posts', 'nothing', 'a new post', 'nothing', 'nothing'],
  ['somebody posts before the answer', 'a new post'],
  ['somebody deletes', 'nothing', 'a deletion', 'nothing', 'a deletion'],
  ['somebody deletes before the answer', 'a deletion'],
  ['somebody deletes before the last answer', 'nothing', 'nothing', 'nothing', 'nothing', 'a deletion'],
])('each post shows once and none is left out while %s', async (_name, ...moments) =>
  expect(await readOn(moments)).toBe(true),
)

test.each<[string, Posts, Posts, Posts | null]>([
  ['what is new stands first, later pages stay', from(3, 30), from(1, 20), from(1, 30)],
  ['what has gone meanwhile goes', from(1, 30), [...from(1, 9), ...from(11, 21)], [...from(1, 9), ...from(11, 30)]],
  [
    'one that moved up takes none along',
    from(1, 30),
    [post(25), ...from(1, 19)],
    [post(25), ...from(1, 24), ...from(26, 30)],
  ],
  ['none is shared', from(30, 50), from(1, 20), null],
])('back in the feed: %s', (_name, posts, first, after) => expect(renewTop(posts, first)).toEqual(after))
